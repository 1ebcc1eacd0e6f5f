import { expect, type Locator, type Page } from '@playwright/test';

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

interface Typing {
  /** So many characters from the start, or at the end. Otherwise the text takes the place of what is there. */
  at?: number | 'end';
  /** By a keyboard that underlines a word until Enter confirms it, as those for Japanese do. */
  composed?: boolean;
}

/** As a person does: taps the field, and types key by key. */
export async function typeInto(field: Locator, text: string, { at, composed }: Typing = {}) {
  const { keyboard } = field.page();
  // Whoever is in the field already has no need to tap it.
  if (!(await field.evaluate(element => element.matches(':focus')))) await field.click();
  await field.press(at === undefined ? 'ControlOrMeta+a' : at === 'end' ? 'ControlOrMeta+End' : 'ControlOrMeta+Home');
  for (let place = 0; place < Number(at); place++) await keyboard.press('ArrowRight');
  if (!text) await keyboard.press('Delete');
  else if (composed) await compose(field.page(), text);
  else await keyboard.type(text);
}

/** In one piece, from the clipboard or from what the keyboard suggests. */
export async function paste(field: Locator, text: string) {
  await field.selectText();
  await field.page().keyboard.insertText(text);
}

/** A text that is put in while the field becomes one of days would be lost. */
export async function chooseDay(field: Locator, day: string) {
  await expect(field).toHaveAttribute('type', 'date');
  await field.fill(day);
}

async function compose(page: Page, text: string) {
  const browser = await page.context().newCDPSession(page);
  for (let end = 1; end <= text.length; end++)
    await browser.send('Input.imeSetComposition', { text: text.slice(0, end), selectionStart: end, selectionEnd: end });
  const enter = { key: 'Enter', code: 'Enter', windowsVirtualKeyCode: 229 };
  await browser.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', ...enter });
  await browser.send('Input.insertText', { text });
  await browser.send('Input.dispatchKeyEvent', { type: 'keyUp', ...enter });
  await browser.detach();
}

/** A date field is plain text until the phone is idle, and takes the keys of its own picker afterwards. */
const written = 'textarea, [contenteditable], input:not([type=date], [type=time], [type=range], [type=number], date-field *)';

/** From now on, `fill` types. */
export function fillWithKeys(page: Page) {
  const locator: Locator = Object.getPrototypeOf(page.locator('*'));
  const { fill } = locator;
  if (fill.name === 'fillWithKeys') return;
  locator.fill = async function fillWithKeys(this: Locator, text, options) {
    if (!(await this.evaluate((element, written) => element.matches(written), written))) return fill.call(this, text, options);
    // A toast may lie above it.
    await this.focus();
    await typeInto(this, text);
  };
}
