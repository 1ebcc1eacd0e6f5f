import { standIns } from '../specimens/stand-ins';
import type { World } from '../world';

export function seedCareer(world: World) {
  standIns(world, [
    'CAREER_SKILLS_TODO',
    'CAREER_SKILLS_REFER_BACK',
    'CAREER_MI_REFRESH_TODO',
    'CAREER_SKILLS_INFO',
    'CAREER_MATCHMAKER_INFO',
    'CAREER_MATCHMAKER_APPLIED_INFO',
    'CAREER_MATCHMAKER_OWNER_INFO',
    'JOB_STATUS_UPDATE',
  ]);
}
