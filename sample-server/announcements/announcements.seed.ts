import { standIns } from '../specimens/stand-ins';
import type { World } from '../world';

export function seedAnnouncements(world: World) {
  standIns(world, ['ANNOUNCEMENT_NOTIFICATION']);
}
