import { standIns } from '../specimens/stand-ins';
import type { World } from '../world';
import { seedSkills } from './skills.seed';

export function seedCareer(world: World) {
  seedSkills(world);
  standIns(world, [
    'CAREER_MATCHMAKER_INFO',
    'CAREER_MATCHMAKER_APPLIED_INFO',
    'CAREER_MATCHMAKER_OWNER_INFO',
    'JOB_STATUS_UPDATE',
  ]);
}
