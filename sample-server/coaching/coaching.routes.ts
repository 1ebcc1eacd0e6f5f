export function coachingRoutes() {
  // Nothing yet.
}
