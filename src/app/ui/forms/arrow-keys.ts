const directions: Record<string, { x: number; y: number } | undefined> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
};

/** Where on the screen an arrow key points. It then no longer scrolls the page; other keys are left alone. */
export function takeArrow(event: KeyboardEvent) {
  const direction = directions[event.key];
  if (direction) event.preventDefault();
  return direction;
}
