import { standIns } from '../specimens/stand-ins';
import type { World } from '../world';

export function seedTasks(world: World) {
  standIns(world, ['TASK_ASSIGNED']);
}
