import { sameName } from '@core/career/career.rules';
import type { WorkExperience } from '@core/records/career';
import { type EntryKind, joined, months, periodFields, periodRefusal, texted, textField } from './entry-kind';

interface Draft extends Record<'jobTitle' | 'companyName' | 'description' | 'location' | 'startDate' | 'endDate', string> {
  currentRole: boolean;
}

export const isCurrent = (job?: WorkExperience) => job?.currentStatus === 'Working';

/** The service writes "Present" for an end that has not come. */
const endOf = (job?: WorkExperience) => (job?.endDate?.text === 'Present' ? '' : (job?.endDate?.text ?? ''));

export const experience: EntryKind<WorkExperience, Draft> = {
  section: 'experience',
  lock: 'workExperience',
  texts: {
    name: 'workExperience',
    add: 'addWorkExperience',
    edit: 'editWorkExperience',
    added: 'saveWorkExp',
    saved: 'saveWorkExp',
    deleted: 'deleteWorkExp',
  },
  lines: job => ({
    title: job.jobTitle?.text,
    second: joined(job.company?.text, job.location?.text),
    days: months(job.startDate?.text, endOf(job)),
    lasts: isCurrent(job) && !endOf(job),
    text: job.description?.text,
  }),
  draftOf: job => ({
    jobTitle: job?.jobTitle?.text ?? '',
    companyName: job?.company?.text ?? '',
    description: job?.description?.text ?? '',
    location: job?.location?.text ?? '',
    startDate: job?.startDate?.text ?? '',
    endDate: endOf(job),
    currentRole: isCurrent(job),
  }),
  fields: ({ startDate }, today) => [
    textField('jobTitle', 'jobTitle', { suggests: 'positions' }),
    textField('companyName', 'companyName', { suggests: 'companies' }),
    { fieldName: 'description', fieldType: 'textarea', maxLength: 3000 },
    textField('location', 'location', { suggests: 'places', isMandatory: false }),
    ...periodFields(startDate, today),
    { fieldName: 'currentRole', title: 'currentWorkRole', fieldType: 'checkbox' },
  ],
  entryOf: (draft, before) => ({
    ...before,
    jobTitle: texted(draft.jobTitle),
    company: texted(draft.companyName),
    description: texted(draft.description),
    location: texted(draft.location),
    startDate: texted(draft.startDate),
    endDate: texted(draft.endDate),
    currentStatus: draft.currentRole ? 'Working' : 'Worked',
  }),
  refusal: (draft, list, index) =>
    index < 0 && list.some(job => sameName(job.jobTitle?.text, draft.jobTitle)) ? ' already exist' : periodRefusal(draft),
  single: {
    field: 'currentRole',
    question: 'primaryJobTitleAlreadyExist',
    has: isCurrent,
    without: job => (isCurrent(job) ? { ...job, endDate: texted(endOf(job)), currentStatus: 'Worked' } : job),
  },
};
