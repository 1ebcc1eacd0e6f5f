/*
 * Works the feedback pages by taps and reads the resulting networks and invitations from the
 * sample server's state. The question helper opens a card and hands back a finder for one person's
 * row in it, which is how a whole set of answers is filled in.
 */
import { networks } from '../../sample-server/feedback/feedback.state';
import { expect, type TestApp } from '../app';
import { tap } from './steps';

export const path = (operation: string) => `/epms/v1/mobileApp/competency/op/${operation}`;
export const failOnce = (app: TestApp, operation: string) => app.fault({ path: path(operation), status: 500, times: 1 });

export const row = (app: TestApp, name: string) => app.front.locator('person-row', { hasText: name });

/** Reads a message and takes it away, so that it covers nothing. */
export async function told({ page }: TestApp, text: string) {
  const toast = page.locator('ion-toast', { hasText: text }).first();
  await expect(toast).toBeVisible();
  // Dismissed through the element's own method, so the message needs no button for it.
  await toast.evaluate(element => (element as unknown as { dismiss(): Promise<boolean> }).dismiss());
}

export const networkOf = (app: TestApp, name: string, program: string) =>
  networks(app.server.world).findLast(
    ({ owner, round }) => owner.displayName === name && round.programName.startsWith(program),
  )!;

/**
 * Keyed by display name for colleagues and by external name for outsiders, who have no reviewer.
 * Two with the same name would leave only the later status.
 */
export const statusesOf = (app: TestApp, name: string, program: string) =>
  Object.fromEntries(
    networkOf(app, name, program).invitations.map(one => [one.reviewer?.displayName ?? one.outsider!.externalName, one.status]),
  );

export async function choose(app: TestApp, verb: 'Invite' | 'Suggest', name: string) {
  await tap(app, `${verb} ${name}`);
  await expect(row(app, name)).toContainText(verb === 'Invite' ? 'Pending' : 'Suggested');
}

export async function question(app: TestApp, heading: string) {
  const card = app.front.locator('question-card', { hasText: heading });
  const head = card.getByRole('button').first();
  // Only a collapsed card is clicked, since another click on an open one could close it again.
  if ((await head.getAttribute('aria-expanded')) === 'false') await head.click();
  return (name: string) => card.locator('answer-row', { hasText: name });
}

export async function answerAll(app: TestApp, name: string) {
  for (const heading of ['Listens before', 'Explains things', 'Learns from'])
    await (await question(app, heading))(name).getByRole('radio', { name: 'Always', exact: true }).check();
  // The star ids count from zero, so this is the fourth star.
  for (const heading of ['Helps others', 'Disagrees openly'])
    await (await question(app, heading))(name).locator('#starBar_3').click();
  await (await question(app, 'Disagrees openly'))(name).getByLabel('Give an example').fill('Questioned the road map.');
  await (await question(app, 'Delivers what'))(name).getByRole('textbox').fill('4.25');
}
