import type { LazyPage } from '@core/navigation/page-register';

/** Pages that others already open and that are still to be built. A feature that brings one takes its name away here. */
const names = [] as const;

const notYet: LazyPage = () => import('./not-yet.page').then(m => m.NotYetPage);

export const notYetPages = Object.fromEntries(names.map(name => [name, notYet])) as Record<(typeof names)[number], LazyPage>;

type Names = typeof notYetPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}
