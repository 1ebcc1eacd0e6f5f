/*
 * Runs the career seeders on one world: skills, then jobs, then roles.
 */
import type { World } from '../world';
import { seedJobs } from './jobs.seed';
import { seedRoles } from './roles.seed';
import { seedSkills } from './skills.seed';

export function seedCareer(world: World) {
  seedSkills(world);
  seedJobs(world);
  seedRoles(world);
}
