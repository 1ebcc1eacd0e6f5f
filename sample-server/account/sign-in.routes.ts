export function signInRoutes() {
  // Nothing yet.
}
