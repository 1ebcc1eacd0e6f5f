import { sameName } from '@core/career/career.rules';
import { lowestLevel } from '@core/career/proficiency';
import type { CareerSkill, LearningCourse, LearningSkill, TenantPreference } from '@core/records/career';

/** A skill to learn, with the courses that the user takes for it. */
export type LearningEntry = LearningSkill & { enrolledCourses: LearningCourse[]; enrolledCount: number };

export interface Learnings {
  entries: LearningEntry[];
  /** Courses that serve none of the entries. */
  others: LearningCourse[];
}

type Mode = TenantPreference['learningRecommendation'];

export const isRunning = ({ currentLearningStatus }: LearningCourse) => currentLearningStatus === 'InProgress';

/** Per cent still to do. The service sends some as texts; a course that has none gives NaN, which passes no comparison. */
export const remaining = ({ remainingDurationToComplete }: LearningCourse) => parseFloat(String(remainingDurationToComplete));

export const isFinished = (course: LearningCourse) => remaining(course) === 0;

/** Whole per cent done. */
export const progressOf = (course: LearningCourse) => (isNaN(remaining(course)) ? 0 : 100 - Math.trunc(remaining(course)));

/** The courses that have a row among those being taken: not started, or under way. */
export const openCourses = (courses: LearningCourse[] | undefined) =>
  (courses ?? []).filter(course => isRunning(course) && remaining(course) > 0 && remaining(course) <= 100);

/** A course that somebody takes may come without its address, which is then that of the same course on offer. */
export const linkOf = ({ course, link }: LearningCourse, { availableCourses }: LearningSkill) =>
  link || availableCourses?.find(offered => sameName(offered.course, course))?.link;

/** Text key. */
export const moduleCount = (total: number | null | undefined) =>
  total === undefined || total === null ? '' : total > 1 ? 'manyModules' : 'oneModule';

function serves(course: LearningCourse, { skillName, availableCourses }: LearningSkill, mode: Mode): boolean {
  const name = skillName?.toLowerCase();
  if (mode === 'roleBased') return !!course.roles?.includes(name);
  const isTagged = !!name && !!course.tags?.some(tag => tag?.includes(name));
  return isTagged || !!availableCourses?.some(available => available.course?.toLowerCase() === course.course);
}

/** The service may have listed the course there already. */
const lists = ({ enrolledCourses }: LearningSkill, { course }: LearningCourse) =>
  !!enrolledCourses?.some(listed => listed.course === course);

export function attachCourses(skills: LearningSkill[], courses: LearningCourse[], mode: Mode): Learnings {
  const entries = skills.map((skill): LearningEntry => {
    const others = courses.filter(course => !lists(skill, course) && serves(course, skill, mode));
    const enrolledCourses = [...(skill.enrolledCourses ?? []), ...others];
    return { ...skill, enrolledCourses, enrolledCount: enrolledCourses.filter(isRunning).length };
  });
  const belongs = (course: LearningCourse) => skills.some(skill => lists(skill, course) || serves(course, skill, mode));
  return { entries, others: courses.filter(course => !belongs(course)) };
}

export const ofRoleType = ({ entries }: Pick<Learnings, 'entries'>, roleType: LearningSkill['roleType']) =>
  entries.filter(entry => entry.roleType === roleType);

const entryOfItsOwn = (course: LearningCourse): LearningEntry => ({
  skillName: course.displayname || course.course,
  roleType: 'otherRole',
  recommendedLevel: 0,
  myLevel: 0,
  addedToLearn: false,
  availableCourses: [],
  enrolledCourses: [course],
  enrolledCount: 0,
});

const isActive = (course: LearningCourse) => isRunning(course) && progressOf(course) !== 100;
const isCounted = (course: LearningCourse) => isActive(course) || course.currentLearningStatus === 'Completed';
const hasModuleDone = ({ totalModules, pendingModules }: LearningCourse) => totalModules !== pendingModules;

/** The learning plan: every course under some entry, the two counts, and the lists of the pages behind them. */
export function planOf(learnings: Learnings) {
  const entries = [...learnings.entries, ...learnings.others.map(entryOfItsOwn)].map(entry => ({
    ...entry,
    enrolledCount: entry.enrolledCourses.filter(isCounted).length,
  }));
  const courses = entries.flatMap(({ enrolledCourses }) => enrolledCourses);
  const onlyWith = (belongs: (course: LearningCourse) => boolean): LearningEntry[] =>
    entries
      .filter(({ enrolledCourses }) => enrolledCourses.length)
      .map(entry => ({ ...entry, enrolledCourses: entry.enrolledCourses.filter(belongs) }));
  const isLeft = (course: LearningCourse) => isRunning(course) && !isFinished(course);
  return {
    entries,
    activeLearningCount: new Set(courses.filter(isActive).map(({ course }) => course)).size,
    learningHistoryCount: courses.filter(isFinished).length,
    learningHistoryCourseList: onlyWith(isFinished),
    learningContinueLearningList: onlyWith(course => isLeft(course) && hasModuleDone(course)),
    learningNeedToLearnList: onlyWith(course => isLeft(course) && !hasModuleDone(course)),
  };
}

/** A row for each course of each entry that passes. */
export const courseRows = (entries: LearningSkill[] | undefined, passes: (course: LearningCourse) => boolean) =>
  (entries ?? []).flatMap(entry => (entry.enrolledCourses ?? []).filter(passes).map(course => ({ entry, course })));

/** The skills behind these entries, once each: first those that the user has, then new ones. */
export function skillsToAssess(entries: LearningSkill[], own: CareerSkill[]): CareerSkill[] {
  const once = entries.filter(entry => entries.find(({ skillName }) => sameName(skillName, entry.skillName)) === entry);
  const stored = ({ skillName }: LearningSkill) => own.find(({ text }) => sameName(text, skillName));
  const learned = once
    .filter(entry => !stored(entry))
    .map(({ skillName, addedToLearn }) => ({
      addToLearning: addedToLearn,
      text: skillName,
      isSkillNew: true,
      score: lowestLevel,
    }));
  return [...once.flatMap(entry => stored(entry) ?? []), ...learned];
}
