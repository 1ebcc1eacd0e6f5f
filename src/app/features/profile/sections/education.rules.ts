import { sameName } from '@core/career/career.rules';
import { latestDay } from '@core/dates/days';
import type { Education } from '@core/records/career';
import { type EntryKind, joined, months, periodFields, periodRefusal, texted, textField } from './entry-kind';

type Draft = Record<'degree' | 'university' | 'major' | 'location' | 'startDate' | 'endDate', string>;

const isSame = ({ degree, university, major }: Education, draft: Draft) =>
  sameName(degree?.text, draft.degree) &&
  sameName(university?.text, draft.university) &&
  sameName(major?.[0]?.text, draft.major);

export const education: EntryKind<Education, Draft> = {
  section: 'education',
  lock: 'myEducation',
  texts: {
    name: 'education',
    add: 'addEducation',
    edit: 'editEducation',
    added: 'saveEducation',
    saved: 'saveEducation',
    deleted: 'deleteEducation',
  },
  lines: ({ degree, major, university, location, startDate, endDate }) => ({
    title: joined(degree?.text, major?.[0]?.text),
    second: joined(university?.text, location?.text),
    days: months(startDate?.text, endDate?.text),
  }),
  draftOf: entry => ({
    degree: entry?.degree?.text ?? '',
    university: entry?.university?.text ?? '',
    major: entry?.major?.[0]?.text ?? '',
    location: entry?.location?.text ?? '',
    startDate: entry?.startDate?.text ?? '',
    endDate: entry?.endDate?.text ?? '',
  }),
  fields({ startDate }, today) {
    const [start, end] = periodFields(startDate, today);
    return [
      textField('degree', 'degree'),
      textField('university', 'university', { suggests: 'universities' }),
      textField('major', 'specialization'),
      textField('location', 'location', { suggests: 'places' }),
      { ...start, isMandatory: true, days: { ...start.days, max: latestDay(today) } },
      // Whoever still studies has no end to tell yet, or one to come.
      { ...end, isDisabled: !startDate, days: { ...end.days, max: latestDay(today) } },
    ];
  },
  entryOf: (draft, before) => ({
    ...before,
    degree: texted(draft.degree),
    university: texted(draft.university),
    major: [texted(draft.major), ...(before?.major?.slice(1) ?? [])],
    location: texted(draft.location),
    startDate: texted(draft.startDate),
    endDate: texted(draft.endDate),
  }),
  refusal: (draft, list, index) =>
    list.some((other, place) => place !== index && isSame(other, draft)) ? 'already exist' : periodRefusal(draft),
};
