import type { JobApplication, JobCandidate, JobDetails } from '@core/records/jobs';
import { contains, isSame } from '@core/values/likeness';
import { listOf } from '@core/values/lists';
import { isApplicant } from '../jobs.rules';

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
export const notApplied = (job: JobDetails, candidates: JobCandidate[]) =>
  candidates.filter(candidate => !isApplicant(job, candidate));

/** The job with these candidates among its people, nobody twice. What somebody wrote for an earlier application stays. */
export function withCandidates(job: JobDetails, offer: Offer, candidates: JobCandidate[]): JobDetails {
  if (offer === 'invite')
    return { ...job, invitedUsers: [...new Set([...(job.invitedUsers ?? []), ...candidates.map(({ userID }) => userID)])] };
  const usersApplied = listOf(job.usersApplied);
  const fresh = notApplied(job, candidates).map((candidate): JobApplication => {
    const earlier = usersApplied.find(({ userID }) => isSame(userID, candidate.userID));
    return { ...earlier, ...candidate, profileStatus: '' };
  });
  const others = usersApplied.filter(({ userID }) => !fresh.some(one => isSame(one.userID, userID)));
  return { ...job, usersApplied: [...others, ...fresh] };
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
