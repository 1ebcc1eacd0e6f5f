import type { Locator } from '@playwright/test';
import { expect } from '../app';

/** More than a page has, with the tab bar. */
const mostTabs = 200;

/** Presses Tab until this control has the focus, and fails if it never does. */
export async function tabTo(control: Locator, key: 'Tab' | 'Shift+Tab' = 'Tab') {
  await expect(control).toBeEnabled();
  for (let presses = 0; presses < mostTabs; presses++) {
    if (await control.evaluate(element => element.matches(':focus'))) return;
    await control.page().keyboard.press(key);
  }
  throw new Error(`No key leads to ${control}`);
}

/** Tabs to a control, and presses these keys there. */
export async function press(control: Locator, ...keys: string[]) {
  await tabTo(control);
  for (const key of keys) await control.page().keyboard.press(key);
}

export async function type(control: Locator, text: string) {
  await tabTo(control);
  await control.page().keyboard.type(text);
}
