import type { TodoRow } from '@ui/cards/card-rows';
import { feedbackRows } from './feedback.rows';
import { goalRows } from './goals.rows';
import { otherRows } from './other.rows';
import { reviewRows } from './reviews.rows';

/** Everything that the hub can ask somebody to do. */
export const todoRows: TodoRow[] = [...goalRows, ...reviewRows, ...feedbackRows, ...otherRows];
