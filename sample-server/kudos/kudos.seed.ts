import { standIns } from '../specimens/stand-ins';
import type { World } from '../world';

export function seedKudos(world: World) {
  standIns(world, ['KUDOS_INFO']);
}
