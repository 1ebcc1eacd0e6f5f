import { sameName } from '@core/career/career.rules';
import type { Identity } from '@core/clients/profileinfo.rules';
import { escapeMarkup } from '@core/display/escape';
import type { JobAssessment, JobDetails, JobStatus } from '@core/records/jobs';
import type { JobBody, ParsedJob } from '../jobs.operations';
import { descriptionText } from '../jobs.rules';

/** `parser` is a row of the form without a value. */
export type JobDraft = ReturnType<typeof draftOf> & { parser?: never };

const numberIn = (end: number | '' | null | undefined) => (end || end === 0 ? Number(end) : undefined);

/** The form as it starts: empty but for the user's address, or with the job that is edited. */
export const draftOf = (job: JobDetails | undefined, ownEmail?: string) => ({
  jobDescription: descriptionText(job?.JobDescription),
  jobTitle: job?.jobTitle ?? '',
  companyName: job?.companyName ?? '',
  companyURL: job?.companyURL ?? '',
  jobType: job?.jobType ?? '',
  emailId: '',
  featured: job ? !!job.featured : true,
  YOEmin: numberIn(job?.yearsOfExperience?.min),
  YOEmax: numberIn(job?.yearsOfExperience?.max),
  min: numberIn(job?.salary?.min),
  max: numberIn(job?.salary?.max),
  currency: job?.salary?.currency ?? '',
  location: job?.location ?? '',
  assessmentMandatory: job?.assessmentMandatory?.toLowerCase() ?? '',
  emails: job ? (job.emailIds ?? []) : ownEmail ? [ownEmail] : [],
  owners: job?.selectedOwners ?? [],
  skills: job?.skills ?? [],
  suggestedSkills: [] as { skill: string }[],
  assessmentslist: job?.assessments ?? [],
});

export const isSalaryUpsideDown = ({ min = 0, max = 0 }: Pick<JobDraft, 'min' | 'max'>) => max < min;

/** A day that the next month lacks runs over into the one after. */
export function oneMonthLater(moment: Date): Date {
  const later = new Date(moment);
  later.setMonth(later.getMonth() + 1);
  return later;
}

/** `of` is the job that is edited, or the user who makes a new one. */
export function jobBody(draft: JobDraft, status: JobStatus, of: JobDetails | Identity, now: Date): JobBody {
  const isAsStored = '_id' in of && descriptionText(of.JobDescription) === draft.jobDescription;
  return {
    jobTitle: draft.jobTitle,
    companyName: draft.companyName,
    location: draft.location,
    companyURL: draft.companyURL,
    jobDescription: '',
    jobType: draft.jobType,
    skills: draft.skills,
    ID: '_id' in of ? of._id : undefined,
    userID: of.userID,
    tenantUniqueKey: of.tenantUniqueKey,
    tenantName: of.tenantName,
    applicants: 0,
    salary: { min: draft.min ?? '', max: draft.max ?? '', currency: draft.currency },
    yearsOfExperience: { min: draft.YOEmin ?? '', max: draft.YOEmax ?? '' },
    emailId: status === 'Saved' ? draft.emailId : draft.emails[0],
    emailIds: draft.emails,
    selectedOwners: draft.owners,
    featured: draft.featured,
    JobDescription: isAsStored ? of.JobDescription : draft.jobDescription,
    postedOn: now.toISOString(),
    closedOn: oneMonthLater(now).toISOString(),
    status,
    postedJob: status === 'Active',
    assessments: draft.assessmentslist,
    assessmentMandatory: draft.assessmentMandatory,
  };
}

/**
 * What the parser has found, as far as it costs the user nothing: an empty field is filled, and so is one that holds what
 * was `given` and not typed. Skills take the place of those that were given, beside the user's own.
 */
export function parsedFields(parsed: ParsedJob, draft: JobDraft, given: Partial<JobDraft>): Partial<JobDraft> {
  const { job_titles, jobDescription, location, requiredSkills, expectedSkills } = parsed;
  const place = typeof location === 'string' ? location : location?.[0]?.city;
  const found = Object.entries({ jobTitle: job_titles, location: place, jobDescription }) as [Written, string | undefined][];
  const isFree = (field: Written) => !draft[field].trim() || draft[field] === given[field];
  const ownSkills = draft.skills.filter(one => !hasSkill(given.skills ?? [], one));
  return {
    ...Object.fromEntries(found.filter(([field, text]) => text && isFree(field))),
    skills: requiredSkills?.length ? withSkills(ownSkills, requiredSkills) : draft.skills,
    suggestedSkills: expectedSkills ?? [],
  };
}

type Written = 'jobTitle' | 'location' | 'jobDescription';

const hasSkill = (skills: { skillName: string }[], { skillName }: { skillName: string }) =>
  skills.some(one => sameName(one.skillName, skillName));

export const withSkills = <Skill extends { skillName: string }>(skills: Skill[], more: Skill[]) => [
  ...skills,
  ...more.filter(one => !hasSkill(skills, one)),
];

export function isPortalLink(link: string, portalHost: string): boolean {
  if (!URL.canParse(link)) return false;
  const { protocol, hostname } = new URL(link);
  return protocol === 'https:' && `.${hostname}`.endsWith(`.${portalHost}`);
}

/** All that can be ticked. What is chosen stays among them, also when it is not offered any more. */
export function assessmentChoices(offered: JobAssessment[], chosen: JobAssessment[]) {
  const marked = (one: JobAssessment) => ({ ...one, val: one.val ?? (one.name ?? '').replace('Qorv Pemb - ', '') });
  const [all, ticked] = [offered.map(marked), chosen.map(marked)];
  const isIn = (list: JobAssessment[], val: string) => list.some(one => one.val === val);
  return [...all, ...ticked.filter(({ val }) => !isIn(all, val))].map(one => ({ ...one, isChecked: isIn(ticked, one.val) }));
}

export const ownerMail = (jobTitle: string) => ({
  body:
    `Hi,<br/><p> You have been added as Owner for the below job title: <p/> <ul> <li>${escapeMarkup(jobTitle)}</li></ul>` +
    "Please log into the application to view the applicant's details and status. <br/> <br/>  Regards,<br/>Support Team " +
    '<br/> <br/> This is an auto generated mail. Please do not respond to this mail.',
  subject: `You have been added as an Owner for ${jobTitle}`,
});
