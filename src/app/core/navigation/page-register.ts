import { InjectionToken, reflectComponentType, type Type } from '@angular/core';

/** Lazy loading: a page comes when it is first opened. */
type LazyPage = () => Promise<Type<unknown>>;

/**
 * Every page name of the app. A feature adds its own beside its list of pages, so that a name nobody has registered
 * does not compile.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface PageNames {}

export type PageName = keyof PageNames;

type PageOf<N extends PageName> = PageNames[N] extends () => Promise<Type<infer Page>> ? Page : never;

/** What a page takes: the type of its input `params`. */
export type ParamsOf<N extends PageName> = PageOf<N> extends { params: () => infer Params } ? Params : undefined;

/** What a modal or popover answers: that which its `closeWith` takes. */
export type ResultOf<N extends PageName> =
  PageOf<N> extends { closeWith: (result?: infer Result) => unknown } ? Result : undefined;

type NeedsParams<N extends PageName> =
  undefined extends ParamsOf<N> ? false : Record<never, never> extends ParamsOf<N> ? false : true;

/** The parameters of a page as an argument, which can be left out when the page can do without. */
export type ParamsArgument<N extends PageName, Rest extends unknown[] = []> =
  NeedsParams<N> extends true ? [params: ParamsOf<N>, ...Rest] : [params?: ParamsOf<N>, ...Rest];

/** A page that opens by its name alone. */
export type PlainPage = { [N in PageName]: NeedsParams<N> extends true ? never : N }[PageName];

/** A page together with what it takes, for tables and rules that say where something leads. */
export type Target<Names extends PageName = PageName> = {
  [N in Names]: NeedsParams<N> extends true ? { page: N; params: ParamsOf<N> } : { page: N; params?: ParamsOf<N> };
}[Names];

export const PAGES = new InjectionToken<Record<string, LazyPage>>('PAGES');

/** A notification adds to the parameters of whichever page it opens, also of one that takes none. */
export function inputsFor(component: Type<unknown>, params: unknown) {
  const takesParams = reflectComponentType(component)?.inputs.some(({ templateName }) => templateName === 'params');
  return params && takesParams ? { params } : undefined;
}
