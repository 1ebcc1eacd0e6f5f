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
  await toast.evaluate(element => (element as unknown as { dismiss(): Promise<boolean> }).dismiss());
}

export const networkOf = (app: TestApp, name: string, program: string) =>
  networks(app.server.world).findLast(
    ({ owner, round }) => owner.displayName === name && round.programName.startsWith(program),
  )!;

export const statusesOf = (app: TestApp, name: string, program: string) =>
  Object.fromEntries(
    networkOf(app, name, program).invitations.map(one => [one.reviewer?.displayName ?? one.outsider!.externalName, one.status]),
  );

export async function choose(app: TestApp, verb: 'Invite' | 'Suggest', name: string) {
  await tap(app, `${verb} ${name}`);
  await expect(row(app, name)).toContainText(verb === 'Invite' ? 'Pending' : 'Suggested');
}
