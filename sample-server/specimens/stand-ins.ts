import type { knowTypes, todoTypes } from '../../src/app/core/records/type-codes';
import { state, type World } from '../world';
import { commentSpecimens } from './comments';
import { peopleSpecimens } from './people';
import { Specimens } from './specimens';
import { todoSpecimens } from './todos';
import { workSpecimens } from './work';

function seedSpecimens(world: World, wants: (type: string) => boolean) {
  const specimens = new Specimens(world, wants);
  for (const seed of [peopleSpecimens, workSpecimens, todoSpecimens, commentSpecimens]) seed(specimens);
}

/** A card of every type for each of the three sign-ins, and nothing else: what the hub is tested and measured with. */
export const seedEveryCard = (world: World) => seedSpecimens(world, () => true);

const wanted = state(() => new Set<string>());

/** Borrows the specimens of these types, with their shares, for a feature that has no records behind them yet. */
export function standIns(world: World, types: (keyof typeof knowTypes | keyof typeof todoTypes)[]) {
  for (const type of types) wanted(world).add(type);
}

export const seedStandIns = (world: World) => seedSpecimens(world, type => wanted(world).has(type));
