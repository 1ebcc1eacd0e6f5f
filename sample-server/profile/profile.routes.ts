export function profileRoutes() {
  // Nothing yet.
}
