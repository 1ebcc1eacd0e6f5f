import { between } from '@core/values/numbers';

/** How a picture lies in its frame: size, and how far its middle is from that of the frame. */
export interface View {
  scale: number;
  x: number;
  y: number;
}

export interface Point {
  x: number;
  y: number;
}

export const whole: View = { scale: 1, x: 0, y: 0 };
const largest = 4;

const within = (value: number, limit: number) => between(value, -limit, limit) || 0;

/** The picture never leaves an edge of its frame open. */
export const moved = ({ scale, x, y }: View, by: Point, frame: DOMRectReadOnly): View => ({
  scale,
  x: within(x + by.x, ((scale - 1) * frame.width) / 2),
  y: within(y + by.y, ((scale - 1) * frame.height) / 2),
});

/** Makes the picture larger or smaller; what lies under the point stays there. */
export function zoomed(view: View, factor: number, at: Point, frame: DOMRectReadOnly): View {
  const scale = between(view.scale * factor, 1, largest);
  const grown = scale / view.scale;
  const fromMiddle = { x: at.x - frame.x - frame.width / 2, y: at.y - frame.y - frame.height / 2 };
  const by = { x: (fromMiddle.x - view.x) * (1 - grown), y: (fromMiddle.y - view.y) * (1 - grown) };
  return moved({ ...view, scale }, by, frame);
}
