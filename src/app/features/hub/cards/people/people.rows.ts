import type { KnowRow } from '@ui/cards/card-rows';
import { careerRows } from './career.rows';
import { coachingRows } from './coaching.rows';
import { kudosRows } from './kudos.rows';
import { reviewRows } from './reviews.rows';

/** News of people: reviews, feedback, coaching, kudos, careers. */
export const peopleRows: KnowRow[] = [...reviewRows, ...coachingRows, ...kudosRows, ...careerRows];
