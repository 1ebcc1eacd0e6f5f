import { readFileSync } from 'node:fs';
import type { Locator } from '@playwright/test';
import { dayIn } from '../sample-server/shared/time';
import { expect, test, type TestApp } from './app';
import { card, field, missionOf } from './support/missions';
import { tab, tap } from './support/steps';

/** Signs in somebody who has chosen this language, and gives its texts. */
async function signInWith(app: TestApp, locale: string, username: string): Promise<Record<string, string>> {
  app.server.world.byUsername(username)!.localeName = locale;
  await app.signIn(username);
  await expect(app.page.locator('html')).toHaveAttribute('lang', locale.replace('_', '-'));
  return JSON.parse(readFileSync(new URL(`../src/texts/${locale}.json`, import.meta.url), 'utf8'));
}

/** Where the first and the last sign of a text are drawn, counted from the right edge of its box. */
const endsOf = (text: Locator) =>
  text.evaluate(element => {
    const words = document.createTreeWalker(element, NodeFilter.SHOW_TEXT).nextNode() as Text;
    const [first, last] = [words.data.search(/\S/), words.data.trimEnd().length - 1].map(at => {
      const sign = new Range();
      sign.setStart(words, at);
      sign.setEnd(words, at + 1);
      return element.getBoundingClientRect().right - sign.getBoundingClientRect().right;
    });
    return { first, last };
  });

test('in Arabic, an English question stands on the right and keeps its mark at its end', async ({ app }) => {
  await signInWith(app, 'ar_AE', 'employee');
  await app.openTodo('SUVEY_FEEDBACK');
  const question = app.page.locator('survey-feedback-details').getByText('How do we work together?');
  await expect(question).toBeVisible();
  const { first, last } = await endsOf(question);
  expect(last).toBeCloseTo(0, 0);
  expect(first).toBeGreaterThan(100);
});

test('in Japanese a day is read in Japanese, and reaches the server as in any language', async ({ app }) => {
  app.needsBrowser();
  const day = dayIn(app.server.world, 7);
  const [year, month, date] = day.split('-').map(Number);
  const fetched: string[] = [];
  const texts = await signInWith(app, 'ja_JP', 'manager');
  app.page.on('request', request => fetched.push(...(request.url().match(/\w+(?=\.json$)/) ?? [])));
  await app.page.reload();
  await app.page.locator('#hubTodoTab').click();
  await expect(
    app.page.locator('task-card', { hasText: /\d{4}\u2060年\u2060\d+\u2060月\u2060\d+\u2060日/ }).first(),
  ).toBeVisible();

  await app.page.locator('#moreTab').click();
  await tap(app, texts['missionBoard']);
  await card(app, 'Spring release party').click();
  await tab(app, texts['stages']).click();
  await app.front.locator('stage-list').getByRole('button').click();
  await field(app, texts['stageName']).fill('Find a boat');
  await field(app, texts['description']).fill('For thirty people.');
  await field(app, texts['enddate']).fill(day);
  await expect(app.front.locator('date-field').last()).toHaveText(`${year}年${month}月${date}日`);
  await tap(app, texts['addStageToList']);
  await tap(app, texts['save']);

  await expect.poll(() => missionOf(app, 'Spring release party').stages).toMatchObject([{ endDate: day }]);
  expect(fetched.filter(name => /^[a-z]{2}_[A-Z]{2}$/.test(name))).toEqual(['ja_JP']);
});
