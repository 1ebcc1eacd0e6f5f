/*
 * Steps through the kudos wizard with one colleague and 'Fast learner' chosen, leaves the audience
 * as it is, and stops after the last Next.
 */
import { expect, type TestApp } from '../app';
import { arrive, box, create, tap } from './steps';

/** As far as the words. */
export async function thank(app: TestApp, name: string) {
  await create(app, 'Give kudos');
  await expect(app.front).toContainText('Thank a colleague');
  await tap(app, 'Next');
  await box(app, name).check();
  await tap(app, 'Next');
  await arrive(app, 'Who should see it?');
  await tap(app, 'Next');
  await app.front.getByRole('radio', { name: 'Fast learner' }).check();
  await tap(app, 'Next');
}
