import type { World } from '../world';
import { seedJobs } from './jobs.seed';
import { seedSkills } from './skills.seed';

export function seedCareer(world: World) {
  seedSkills(world);
  seedJobs(world);
}
