import { InjectionToken, type Type } from '@angular/core';

/** Loads a page when it is first opened. */
export type LazyPage = () => Promise<Type<unknown>>;

/**
 * Every page name of the app. A feature adds its own beside its list of pages, so that a name nobody has registered
 * does not compile.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface PageNames {}

export type PageName = keyof PageNames;

export const PAGES = new InjectionToken<Record<string, LazyPage>>('PAGES');
