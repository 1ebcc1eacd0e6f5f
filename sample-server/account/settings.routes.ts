export function settingsRoutes() {
  // Nothing yet.
}
