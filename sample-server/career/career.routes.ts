export function careerRoutes() {
  // Nothing yet.
}
