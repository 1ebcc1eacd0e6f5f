import { sectionOf } from '@core/career/sections';
import type { CareerProfile, CareerSkill, ProfileSection } from '@core/records/career';
import { type Editor, type EditorPage, editors } from '../sections/editors';
import type { Lists } from '../sections/entry-kind';

const entriesShown = 3;
const skillsShown = 5;

const all = Object.entries(editors) as [EditorPage, Editor][];

export const listsOf = (profile?: CareerProfile): Lists =>
  Object.fromEntries(all.flatMap(([, { kinds }]) => kinds.map(({ section }) => [section, sectionOf(profile, section)])));

/** The first entries of each section that has an editor, work experience first. */
export const previewsOf = (profile: CareerProfile | undefined, canEdit: (section: ProfileSection) => boolean) =>
  all.map(([page, { title: heading, kinds }]) => {
    const lists = kinds.map(kind => sectionOf(profile, kind.section).map(entry => kind.lines(entry)));
    return {
      page,
      heading,
      rows: lists.flatMap(list => list.slice(0, entriesShown)),
      hasMore: lists.some(list => list.length > entriesShown || list.some(({ second, text }) => isLong(text ?? second ?? ''))),
      canEdit: kinds.some(({ lock }) => canEdit(lock)),
    };
  });

export function bestSkills(skills: CareerSkill[]) {
  const named = skills.filter(({ text }) => text).sort((a, b) => (b.score ?? 0) - (a.score ?? 0));
  return { rows: named.slice(0, skillsShown), hasMore: named.length > skillsShown };
}

/** More than fits into a few lines of a phone. */
export const isLong = (text: string) => text.length > 200 || text.split('\n').length > 4;
