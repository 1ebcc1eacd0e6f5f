export function commentsRoutes() {
  // Nothing yet.
}
