/*
 * Gives tests shared ways to find buttons, checkboxes and toasts, to start a new entry, and to
 * reach a hub card.
 */
import { expect, type TestApp } from './app';

export const button = (app: TestApp, name: string | RegExp) => app.front.getByRole('button', { name, exact: true });
export const box = (app: TestApp, name: string) => app.front.getByRole('checkbox', { name });
export const toast = (app: TestApp, text: string) => app.page.locator('ion-toast', { hasText: text });

export async function create(app: TestApp, entry: string) {
  await app.page.locator('#createTab').click();
  await app.page.getByRole('button', { name: entry }).click();
}

/** The card with this text in the hub of whoever has the phone. */
export async function hubCard(app: TestApp, text: string) {
  // The card is not looked up yet: that happens in the scroll, once the hub is visible.
  const card = app.page.locator('page-home thread-card', { hasText: text }).first();
  await expect(app.page.locator('page-home')).toBeVisible();
  await app.scrollTo(card);
  return card;
}
