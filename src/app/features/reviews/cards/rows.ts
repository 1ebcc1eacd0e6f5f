/*
 * Joins the two tables of news into one and sets the to-dos beside it.
 */
import type { CardTables } from '@ui/cards/card-rows';
import { reviewRows } from './reviews.rows';
import { scorecardRows } from './scorecards.rows';
import { todoRows } from './todo.rows';

export const reviewCards: CardTables = { know: [...reviewRows, ...scorecardRows], todo: todoRows };
