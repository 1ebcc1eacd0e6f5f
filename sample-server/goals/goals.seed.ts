import { standIns } from '../specimens/stand-ins';
import type { World } from '../world';

export function seedGoals(world: World) {
  standIns(world, [
    'UPDATE_SCORECARD',
    'UPDATE_REJECTED_SCORECARD',
    'HR_REVERT_UPDATE_SCORECARD',
    'APPROVE_SCORECARD',
    'HR_REVERT_APPROVE_SCORECARD',
    'VERIFIER_REJECTED_TO_APPROVER',
    'VERIFY_SCORECARD',
    'HR_REVERT_VERIFY_SCORECARD',
    'UPDATE_PERFORMANCE',
    'PUSH_KPI_WIDGET',
    'SCORECARD_PUBLISHED',
    'SCORECARD_REJECTED_INFO',
    'APPROVE_SCORECARD_EMPINFO',
    'VERIFY_SCORECARD_EMPINFO',
  ]);
}
