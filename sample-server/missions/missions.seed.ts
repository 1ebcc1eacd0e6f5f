import { standIns } from '../specimens/stand-ins';
import type { World } from '../world';

export function seedMissions(world: World) {
  standIns(world, [
    'JOIN_A_MISSION',
    'ACCEPT_MISSION_APPLICATIONS',
    'MISSION_GLOBAL_INFO',
    'MISSION_INVITATION_INFO',
    'MISSION_MEMBERS_INFO',
    'MISSION_OWNERS_INFO',
    'MISSION_APPLICATION_DECLINED',
  ]);
}
