import type { CardTables } from '@ui/cards/card-rows';
import { peopleRows } from './people/people.rows';
import { todoRows } from './todo/todo.rows';
import { workRows } from './work/work.rows';

export const hubCards: CardTables = { know: [...peopleRows, ...workRows], todo: todoRows };
