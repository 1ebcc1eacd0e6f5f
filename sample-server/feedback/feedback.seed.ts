import { standIns } from '../specimens/stand-ins';
import type { World } from '../world';

export function seedFeedback(world: World) {
  standIns(world, [
    'INVITE_FEEDBACK',
    'INVITE_FEEDBACK_SELF',
    'INVITE_FEEDBACK_PARTIAL',
    'PROVIDE_FEEDBACK',
    'PROVIDE_FEEDBACK_MANDATORY',
    'PUBLISHED_COMPETENCY',
    'COMPETENCY_FEEDBACK_PROVIDED',
  ]);
}
