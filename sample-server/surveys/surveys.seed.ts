import { standIns } from '../specimens/stand-ins';
import type { World } from '../world';

export function seedSurveys(world: World) {
  standIns(world, ['SUVEY_FEEDBACK', 'POLL_FEEDBACK']);
}
