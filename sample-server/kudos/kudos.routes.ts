export function kudosRoutes() {
  // Nothing yet.
}
