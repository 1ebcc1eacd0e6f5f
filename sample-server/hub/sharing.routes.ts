export function sharingRoutes() {
  // Nothing yet.
}
