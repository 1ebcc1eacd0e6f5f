import type { CardTables } from './ui/cards/card-rows';

/** The hub's cards. Each feature that has some brings its own rows. */
export const loadCards = async (): Promise<CardTables> => {
  const tables = await Promise.all([
    import('./features/hub/cards/rows').then(m => m.hubCards),
    import('./features/analytics/insights/insight.rows').then(m => m.analyticsCards),
  ]);
  return { know: tables.flatMap(table => table.know), todo: tables.flatMap(table => table.todo) };
};
