import type { HubTask, HubThread } from '../src/app/core/records/hub';
import { expect, test, type TestApp } from './app';

/** Gives a hub list as one page: all its items, or what the test makes of them. */
async function inOnePage<T extends HubTask | HubThread>(
  app: TestApp,
  list: 'allInfos' | 'allTasks',
  change: (items: T[]) => T[] = items => items,
) {
  await app.page.route(`**/${list}?*`, async route => {
    const items: T[] = [];
    for (let page = 0, more = true; more; page++) {
      const url = route
        .request()
        .url()
        .replace(/page=\d+/, `page=${page}`);
      const answer = await (await route.fetch({ url })).json();
      items.push(...answer.tasks);
      more = answer.hasNextPage;
    }
    await route.fulfill({ json: { tasks: change(items), hasNextPage: false, totalCount: items.length } });
  });
}

test('look', async ({ app }) => {
  await inOnePage(app, 'allTasks');
  await app.signIn('manager');
  await app.page.locator('#hubTodoTab').click();
  await expect(app.page.locator('task-card').first()).toBeVisible();
  await app.page.addStyleTag({ content: 'ion-content{--offset-bottom:0}' });
  for (let i = 0; i < 12; i++) {
    await app.look(`todo-${String(i).padStart(2, '0')}`);
    await app.page.evaluate(async () => {
      const s = await (document.querySelector('page-home ion-content') as any).getScrollElement();
      s.scrollTop += 640;
    });
  }
});
