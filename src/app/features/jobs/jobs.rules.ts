import type { Identity } from '@core/clients/profileinfo.rules';
import { formatMoment } from '@core/dates/moments';
import type { ApplicationState, JobApplication, JobCandidate, JobDetails, NamedSkill } from '@core/records/jobs';
import { numberFormat } from '@core/texts/language';
import { isSame, sameAsAny } from '@core/values/likeness';
import { listOf } from '@core/values/lists';

export const jobTypes = ['Full-Time', 'Part-Time', 'Gig', 'Internship', 'Remote', 'Job Rotation'];

const isTyped = (text: string | null | undefined) => !/<(p|div|br|ul|ol|li|table|h\d)\b/i.test(text ?? '');

/**
 * Stored texts have "\n" in two letters, and behind a tag some have lost its backslash. One that was typed without any tag
 * for its paragraphs has plain line breaks.
 */
export function descriptionMarkup(text: string | null | undefined): string {
  const markup = (text ?? '').replaceAll('>n', '>').replaceAll('\\n', '<br>');
  return isTyped(text) ? markup.replace(/\r?\n/g, '<br>') : markup;
}

/** A stored description as a field shows it: line breaks that were typed are such there, too. */
export const descriptionText = (text: string | null | undefined) =>
  isTyped(text) ? (text ?? '').replaceAll('\\n', '\n') : descriptionMarkup(text);

const states: Record<ApplicationState, { label: string; kind: string }> = {
  '': { label: 'Applied', kind: '' },
  underReview: { label: 'Under Review', kind: 'warning' },
  select: { label: 'Selected', kind: 'good' },
  reject: { label: 'Rejected', kind: 'bad' },
  withdrawn: { label: 'Withdrawn', kind: 'plain' },
};

/** Word and kind of `chip`. Nothing for a state that the app does not know. */
export const stateOf = ({ profileStatus }: Pick<JobApplication, 'profileStatus'>) =>
  states[profileStatus ?? ''] as { label: string; kind: string } | undefined;

/** An application that was made on somebody's behalf may lack their address, an old one their key. */
export function ownApplication(job: JobDetails | undefined, { userID, email }: Partial<Identity>) {
  const all = job?.usersApplied ?? [];
  return all.findLast(one => isSame(one.userID, userID)) ?? all.findLast(one => !!email && one.emailId === email);
}

const isClosed = ({ profileStatus }: JobApplication) => profileStatus === 'withdrawn' || profileStatus === 'reject';

/** Whoever has withdrawn or was turned down can apply anew. */
export const canApply = (application: JobApplication | undefined) => !application || isClosed(application);

/** Whose application stands. */
export const applicantsOf = (job: JobDetails | undefined) =>
  listOf(job?.usersApplied).flatMap(one => (isClosed(one) ? [] : one.userID));

/** Has everybody come to the job who was to? */
export const holdsPeople = (stored: JobDetails | undefined, sent: JobDetails) =>
  !!stored &&
  applicantsOf(sent).every(sameAsAny(applicantsOf(stored))) &&
  listOf(sent.invitedUsers).every(sameAsAny(listOf(stored.invitedUsers)));

export const canWithdraw = (application: JobApplication | undefined) =>
  !!application && (!application.profileStatus || application.profileStatus === 'underReview');

/** From 1 to 10; 0 is none. */
export const rankOf = (job: JobDetails, userID: string | undefined) =>
  Number(job.userPreferences?.find(one => isSame(one.userID, userID))?.jobpreferences) || 0;

export const nameOf = ({ fullName, firstName, lastName }: JobCandidate) =>
  fullName || [firstName, lastName].filter(Boolean).join(' ');

/** As the profile page wants to know somebody: of an applicant the service tells neither the whole name nor the tenant. */
export const profileOf = (person: JobCandidate, { tenantUniqueKey }: Pick<JobDetails, 'tenantUniqueKey'>): JobCandidate => ({
  tenantUniqueKey,
  ...person,
  fullName: nameOf(person) || undefined,
});

export function salaryText({ salary }: JobDetails): string {
  const ends = [salary?.min, salary?.max].filter(end => end || end === 0).map(end => numberFormat().format(Number(end)));
  return ends.length ? `${ends.join(' - ')} ${salary?.currency ?? ''}`.trim() : '';
}

export const postedDay = ({ postedOn }: JobDetails) => formatMoment(postedOn, 'DD MMMM YYYY');

export const skillsOf = (names: string[]) => names.map(skillName => ({ skillName }));

export const skillNames = (skills: NamedSkill[] | null | undefined): string[] =>
  (skills ?? []).map(one => (typeof one === 'string' ? one : (one?.skillName ?? one?.skill ?? '')));
