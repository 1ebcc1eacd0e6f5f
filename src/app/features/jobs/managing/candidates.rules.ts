import type { JobApplication, JobCandidate, JobDetails } from '@core/records/jobs';
import { contains, sameAsAny } from '@core/values/likeness';
import { listOf } from '@core/values/lists';
import { applicantsOf } from '../jobs.rules';

/** What a poster can do with candidates: ask them to apply, or apply for them. */
export type Offer = 'invite' | 'apply';

const matchOf = ({ jobMatchPercentage }: JobCandidate) => Number(jobMatchPercentage ?? -1) || 0;

/** The best first, and those without a match last. */
export const byMatch = (candidates: JobCandidate[]) => candidates.filter(Boolean).sort((a, b) => matchOf(b) - matchOf(a));

export const holding = (candidates: JobCandidate[], text: string) =>
  candidates.filter(({ fullName, skills }) =>
    contains([fullName ?? '', ...(skills ?? []).map(skill => skill.text)].join(' '), text),
  );

/** Those who are no applicants yet. */
export function notApplied(job: JobDetails, candidates: JobCandidate[]) {
  const isApplicant = sameAsAny(applicantsOf(job));
  return candidates.filter(({ userID }) => !isApplicant(userID));
}

/** The job with these candidates among its people, nobody twice. What somebody wrote for an earlier application stays. */
export function withCandidates(job: JobDetails, offer: Offer, candidates: JobCandidate[]): JobDetails {
  if (offer === 'invite')
    return { ...job, invitedUsers: [...new Set([...(job.invitedUsers ?? []), ...candidates.map(({ userID }) => userID)])] };
  const usersApplied = listOf(job.usersApplied);
  const earlier = new Map(usersApplied.map(one => [String(one.userID), one]));
  const fresh = notApplied(job, candidates).map((candidate): JobApplication => ({
    ...earlier.get(String(candidate.userID)),
    ...candidate,
    profileStatus: '',
  }));
  const isFresh = sameAsAny(fresh.map(({ userID }) => userID));
  return { ...job, usersApplied: [...usersApplied.filter(({ userID }) => !isFresh(userID)), ...fresh] };
}

/** The candidates' hub card. It finds the job's id behind "||", so the title must not hold that. */
export function offerThread(offer: Offer, { _id, jobTitle }: JobDetails) {
  const title = jobTitle.replace(/\|{2,}/g, '|');
  return offer === 'invite'
    ? {
        description: `You have been invited to apply to the role of ${title}. Click to view the role details & apply.||${_id}`,
        type: 'CAREER_MATCHMAKER_INFO',
      }
    : {
        description: `This is to inform you that Qorv Pemb has applied on your behalf for the role of ${title}.||${_id}`,
        type: 'CAREER_MATCHMAKER_APPLIED_INFO',
      };
}
