import type { World } from '../../sample-server/shared/world';
import { commentSpecimens } from './comments';
import { peopleSpecimens } from './people';
import { Specimens } from './specimens';
import { todoSpecimens } from './todos';
import { workSpecimens } from './work';

/** A card of every type for each of the three sign-ins, and nothing else: what the hub is tested and measured with. */
export function seedEveryCard(world: World) {
  const specimens = new Specimens(world);
  for (const seed of [peopleSpecimens, workSpecimens, todoSpecimens, commentSpecimens]) seed(specimens);
}
