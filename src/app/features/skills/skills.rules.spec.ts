import type { CareerSkill, RoleSkill } from '@core/records/career';
import {
  bandColour,
  intervalColour,
  listedSkills,
  rankedOver,
  rankingChanges,
  refreshedRole,
  toRank,
  withCurrent,
} from './of-roles/role-skills.rules';
import { applyEdits, isAnswered, suggestions, withEdit, withNames } from './skills.rules';

describe('edits', () => {
  it('leave alone what has happened to the list elsewhere', () => {
    let edits = withEdit({}, 'a', { score: 4 });
    edits = withEdit(withEdit(edits, 'a', { userComments: 'mine' }), 'b', 'removed');
    const stored: CareerSkill[] = [
      { text: 'new', score: 2 },
      { text: 'a', score: 2, userReviewStatus: 'Approved' },
      { text: 'b', score: 2 },
    ];
    expect(applyEdits(stored, edits)).toEqual([stored[0], { ...stored[1], score: 4, userComments: 'mine' }]);
  });
});

describe('hub cards', () => {
  it.each([
    ['Anna Berg', 'Ann', 'Anna Berg ,Ann'],
    ['Anna ,Ann', 'Ann', 'Anna ,Ann'],
    ['Berg, Anna ,Tom', 'Berg, Anna', 'Berg, Anna ,Tom'],
    ['', 'Ann', 'Ann'],
  ])('"%s" with %s reads "%s"', (description, name, now) => expect(withNames(description, [name], ' ,')).toBe(now));

  it('are answered when every skill they name is sent or gone', () => {
    const sent: CareerSkill = { text: 'C', score: 2, userReviewStatus: 'Pending' };
    const open: CareerSkill = { text: 'C++', score: 2, userReviewStatus: 'ReferredBack' };
    const added: CareerSkill = { text: 'New', score: 2 };
    expect([isAnswered('C,C++', [sent, open]), isAnswered('C,Gone', [sent, open])]).toEqual([false, true]);
    expect([isAnswered(undefined, [sent, open]), isAnswered(undefined, [sent, added])]).toEqual([false, true]);
  });
});

it.each([
  [undefined, ['Leadership']],
  ['skillmasteronly', ['Leadership', 'Team lead']],
  ['Both', ['Leadership', 'leadership', 'team lead']],
])('suggests in the mode %s', async (mode, names) => {
  const catalogue = ['Leadership', 'Payroll', 'Team lead'].map(skillName => ({ skillName }));
  expect(await suggestions('LEAD', mode, catalogue, async () => ['Leadership'])).toEqual(names);
});

describe('skills of a role', () => {
  const asked = (skill: string, more: Partial<RoleSkill> = {}): RoleSkill => ({
    skill,
    skillType: '',
    score: 4,
    availableStatus: 0,
    ...more,
  });

  it('are coloured by band or by interval', () => {
    expect([1, 2, 3, 4, 5.5].map(bandColour)).toEqual(['danger', 'warning', 'success', 'primary', 'danger']);
    expect([2, 3, 3.5, 5, 6].map(intervalColour)).toEqual(['danger', 'warning', 'success', 'primary', 'danger']);
  });

  it('show the level of the profile in the colour of the role', () => {
    const [listed] = listedSkills([asked('C', { rankedScore: 3 })], [{ text: 'c', score: 5 }], []);
    expect(listed).toMatchObject({ rankedScore: 5, rankedScoreColor: 'success' });
  });

  it('are ranked from the lowest level up, and sent with their names', () => {
    const [high, low] = toRank([asked('low', { rankedScore: 1 }), asked('high', { rankedScore: 6 })]);
    expect(rankingChanges([high], [low])).toMatchObject({
      editSkills: [{ skill: 'high', rankedScore: 6, level: 'Master' }],
      deleteSkills: [{ skill: 'low', rankedScore: 2 }],
    });
  });

  it('are ranked over what has been stored meanwhile', () => {
    const levels = { moved: 3, left: 3, unranked: 4, gone: 5 };
    const opened = toRank(Object.entries(levels).map(([name, rankedScore]) => asked(name, { rankedScore })));
    const edited = opened.map(skill => (skill.skill === 'moved' ? { ...skill, rankedScore: 2 } : skill));
    const stored = [asked('Moved', { rankedScore: 4 }), asked('left', { rankedScore: 5 }), asked('unranked'), asked('new')];
    const now = rankedOver(stored, opened, edited).map(({ skill, rankedScore }) => [skill, rankedScore]);
    expect(Object.fromEntries(now)).toEqual({ moved: 2, left: 5, unranked: 4 });
  });

  it.each([
    ['writer', ['Diver', 'Writer*']],
    ['Pilot', ['Diver*', 'Writer']],
  ])('change in the role "%s", and in no other', (title, changed) => {
    const roles = [{ title: 'Diver' }, { title: 'Writer' }];
    const now = withCurrent(roles, title, role => ({ title: `${role.title}*` }));
    expect(now.map(role => role.title)).toEqual(changed);
  });

  it('keep their ranking when the role is described anew', () => {
    const stored = { title: 'r', startDate: '2020', skills: [asked('c', { rankedScore: 5 })] };
    expect(refreshedRole({ title: 'R', skills: [asked('C'), asked('D')] }, stored)).toMatchObject({
      startDate: '2020',
      endDate: 'Present',
      skills: [{ rankedScore: 5 }, { skill: 'D', rankedScore: 2 }],
    });
  });
});
