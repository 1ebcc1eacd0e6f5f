import type { LearningCourse, LearningSkill } from '@core/records/career';
import { attachCourses, linkOf, moduleCount, openCourses, planOf, progressOf, skillsToAssess } from './learning.rules';

const skill = (skillName: string, more: Partial<LearningSkill> = {}): LearningSkill => ({
  skillName,
  roleType: 'currentRole',
  recommendedLevel: 3,
  myLevel: 2,
  ...more,
});
const course = (more: Partial<LearningCourse>): LearningCourse => ({
  course: 'basics',
  currentLearningStatus: 'InProgress',
  totalModules: 4,
  pendingModules: 2,
  progress: 50,
  ...more,
});

describe('learning', () => {
  it.each<['roleBased' | 'skillBased', Partial<LearningCourse>, number]>([
    ['roleBased', { roles: ['c++'] }, 1],
    ['roleBased', { roles: ['C++'], tags: ['c++'] }, 0],
    ['skillBased', { course: 'other', tags: ['modern c++'] }, 1],
    ['skillBased', { course: 'other', tags: ['cc'], roles: ['c++'] }, 0],
    ['skillBased', {}, 1],
    ['skillBased', { tags: ['c++'] }, 1],
  ])('%s attaches %j to C++ %i times', (mode, fields, times) => {
    const entry = skill('C++', { availableCourses: [{ course: 'Basics', totalModules: 4, link: '' }] });
    const { entries, others } = attachCourses([entry], [course(fields)], mode);
    expect([entries[0].enrolledCount, others.length]).toEqual([times, 1 - times]);
  });

  it('adds no course that the service lists already', () => {
    const listed = course({ course: 'listed' });
    const skills = [skill('A', { enrolledCourses: [listed] }), skill('B')];
    const { entries, others } = attachCourses(skills, [listed, course({ course: 'new', roles: ['a', 'b'] })], 'roleBased');
    expect(entries.map(({ enrolledCourses }) => enrolledCourses.map(one => one.course))).toEqual([['listed', 'new'], ['new']]);
    expect(others).toEqual([]);
  });

  it.each([
    [40, 60, true],
    [37.5, 63, true],
    [100, 0, true],
    [0, 100, false],
    [undefined, 0, false],
  ])('a course with %s left is at %i', (remainingDurationToComplete, progress, hasRow) => {
    const taken = course({ remainingDurationToComplete });
    expect([progressOf(taken), openCourses([taken]).length > 0]).toEqual([progress, hasRow]);
  });

  it('counts a course of two skills once while it runs and twice when it is finished', () => {
    const roles = ['a', 'b'];
    const courses = [
      course({ course: 'running', roles, remainingDurationToComplete: 50 }),
      course({ course: 'finished', roles, remainingDurationToComplete: 0 }),
      course({ course: 'given up', roles, currentLearningStatus: 'Completed', remainingDurationToComplete: 20 }),
      course({ course: 'waiting', displayname: 'First aid', pendingModules: 4 }),
    ];
    const plan = planOf(attachCourses([skill('A'), skill('B'), skill('C')], courses, 'roleBased'));
    const names = (list: typeof plan.entries) => list.map(entry => entry.enrolledCourses.map(one => one.course).join());
    expect(plan).toMatchObject({ activeLearningCount: 2, learningHistoryCount: 2 });
    expect(plan.entries.map(({ enrolledCount }) => enrolledCount)).toEqual([2, 2, 0, 1]);
    expect(plan.entries[3]).toMatchObject({ skillName: 'First aid', roleType: 'otherRole' });
    expect(names(plan.learningHistoryCourseList)).toEqual(['finished', 'finished', '']);
    expect(names(plan.learningContinueLearningList)).toEqual(['running', 'running', '']);
    expect(names(plan.learningNeedToLearnList)).toEqual(['', '', 'waiting']);
  });

  it('offers each skill once for rating, as it is stored where the user has it', () => {
    const stored = { text: 'sql', score: 4 };
    const skills = skillsToAssess([skill('Go'), skill('SQL'), skill('go'), skill('Sql')], [stored]);
    expect(skills).toMatchObject([stored, { text: 'Go', isSkillNew: true }]);
  });

  it.each([
    [{ link: 'https://own' }, 'https://own'],
    [{}, 'https://offered'],
    [{ course: 'another' }, undefined],
  ])('goes on with a course %j at %s', (fields, link) => {
    const availableCourses = [{ course: 'Basics', totalModules: 4, link: 'https://offered' }];
    expect(linkOf(course(fields), skill('A', { availableCourses }))).toBe(link);
  });

  it('counts modules', () =>
    expect([0, 1, 12, undefined].map(moduleCount)).toEqual(['oneModule', 'oneModule', 'manyModules', '']));
});
