export function homeRoutes() {
  // Nothing yet.
}
