/*
 * Reaches the job pages by link or hub card, and gives tests the server's job records to check
 * against.
 */
import { type Job, jobs } from '../../sample-server/jobs/jobs.state';
import { expect, type TestApp } from '../app';
import { followLink, hubCard } from './steps';

export const cards = (app: TestApp, text?: string) => app.front.locator('job-card', { hasText: text });
/**
 * Several cards may contain the text; the first is opened.
 */
export const open = (app: TestApp, text: string) => cards(app, text).first().getByRole('button').click();
export const allJobs = (app: TestApp) => jobs(app.server.world);
export const openOnes = (app: TestApp) => allJobs(app).filter(({ status }) => status === 'Active');

/** By the link of a mail, with nobody signed in. */
export async function openJobs(app: TestApp, username: string) {
  await followLink(app, '/my-jobs', username);
  await expect(cards(app).first()).toBeVisible({ timeout: 20_000 });
}

export async function openCard(app: TestApp, text: string) {
  await (await hubCard(app, text)).locator('card-tile button').click();
}

/** Gives a job a title that no other has. */
export function rename(job: Job, jobTitle: string) {
  // Changes the given object in place and returns that same object, not a copy.
  return Object.assign(job, { jobTitle });
}
