import { standIns } from '../specimens/stand-ins';
import type { World } from '../world';

export function seedCheckIns(world: World) {
  standIns(world, [
    'CHECKINS_REQUEST',
    'CHECKINS_REVERTED',
    'CHECK_IN_REJECTED_EVENT',
    'CHECK_IN_REJECTED_BY_USER_EVENT',
    'CHECKINS_REVIEW',
    'CHECKINS_REVIEW_BY_EMP',
    'CHECKINS_REVIEW_PUBLISHED',
  ]);
}
