import { standIns } from '../specimens/stand-ins';
import type { World } from '../world';

export function seedTeam(world: World) {
  standIns(world, ['SP_INVITE']);
}
