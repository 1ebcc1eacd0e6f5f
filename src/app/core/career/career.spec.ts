import { trustedAddress } from '../clients/profileinfo.rules';
import type { RoleTitle, WorkExperience } from '../records/career';
import { currentJob, renewedRole, sameSkillType, withRankedLevels } from './career.rules';
import { levelName, levelNumber, rankedColour } from './proficiency';
import { sectionOf } from './sections';

describe('levels', () => {
  it.each([
    [6, 6, 'Master'],
    [6, 5, 'Beginner'],
    [5, 4, 'Beginner'],
    [5, 7, 'Expert'],
    [3.5, 6, 'Beginner'],
    ['5' as never, 5, 'Expert'],
  ])('%s on a scale up to %s is %s', (value, top, name) => expect(levelName(value, top)).toBe(name));

  it('reads percentages and numbers alike', () => {
    expect(['80%', 4, 'NaN%', '', undefined].map(levelNumber)).toEqual([4, 4, undefined, undefined, undefined]);
  });

  it('colours an own level by what is missing', () => {
    const colours = [5, 4, 3, 2, undefined].map(own => rankedColour(4, own));
    expect(colours).toEqual(['primary', 'success', 'warning', 'danger', 'danger']);
  });
});

describe('the current role', () => {
  const job = (title: string, end: string, currentStatus = 'Worked') =>
    ({ jobTitle: { text: title }, endDate: { text: end }, currentStatus }) as WorkExperience;

  it('comes from the first job that lasts, else the one left last', () => {
    const past = [job('a', '2019-05-01'), job('b', '2021-01-01'), job('c', '2021-01-01'), job('d', '')];
    expect(currentJob(past)).toEqual({ title: 'b', startDate: '', endDate: '2021-01-01' });
    expect(currentJob([...past, job('e', '', 'Working'), job('f', '', 'Working')])).toMatchObject({
      title: 'e',
      endDate: 'Present',
    });
    expect(currentJob([job('d', '')])).toBeUndefined();
  });

  it('takes levels from the skills: all, or those it lacks', () => {
    const role = { title: 'r', skills: [{ skill: 'C++', skillType: '', score: 4, rankedScore: 2, availableStatus: true }] };
    const ranked = (which: 'all' | 'missing') => withRankedLevels(role, [{ text: 'c++', score: 5 }], which).skills![0];
    expect(ranked('all')).toMatchObject({ rankedScore: 5, rankedScoreColor: 'bg-primary progress-bar' });
    expect(ranked('missing').rankedScore).toBe(2);
  });

  it('keeps what its owner has made of it, and only that', () => {
    const skill = (name: string, rankedScore: number | undefined, availableStatus: 0 | 1) => ({
      ...{ skill: name, skillType: '', score: 4, rankedScore },
      availableStatus,
    });
    const fresh = {
      title: 'Writer',
      score: 0.9,
      skills: [skill('C++', 2, 1), skill('Payroll', 2, 1), skill('Coaching', 0, 1)],
    };
    const own = { title: 'writer', score: 0.5, skills: [skill('c++', 4, 1), skill('Coaching', undefined, 0)] };
    const skills = [
      { text: 'C++', score: 2 },
      { text: 'Coaching', score: 3 },
    ];
    const levels = (stored: RoleTitle, keepsRanking = true) =>
      renewedRole(fresh, stored, skills, keepsRanking).skills?.map(one => [one.skill, one.rankedScore, one.availableStatus]);
    expect(levels(own)).toEqual([
      ['c++', 4, 1],
      ['Coaching', 3, 1],
    ]);
    const given = { ...own, skills: [...own.skills, skill('Payroll', 5, 1)] };
    expect(levels(given, false), 'a level of a skill that they have no more goes, too').toEqual([
      ['c++', 2, 1],
      ['Coaching', 3, 1],
      ['Payroll', 2, 1],
    ]);
    expect(levels({ ...own, title: 'Editor' })).toEqual([
      ['C++', 2, 1],
      ['Payroll', 2, 1],
      ['Coaching', 3, 1],
    ]);
  });

  it('asks for what the company asks for by now', () => {
    const role = (...skills: [string, number, number][]) =>
      ({
        title: 'Developer',
        skills: skills.map(([skill, score, availableStatus]) => ({ skill, score, availableStatus })),
      }) as RoleTitle;
    const renewed = renewedRole(role(['C++', 5, 1], ['Figma', 4, 0], ['Taken out', 3, 1]), role(['C++', 4, 1]), [], true);
    expect(renewed.skills?.map(({ skill, score }) => [skill, score])).toEqual([
      ['C++', 5],
      ['Figma', 4],
    ]);
  });

  it('is none when its entry is empty', () => {
    expect(sectionOf(JSON.parse('{"currentRoleTitles":[{},null]}'), 'currentRoles')).toEqual([]);
  });
});

it('knows a skill type by both of its names', () => {
  expect([sameSkillType('Behavioral', 'Behavioral Skills'), sameSkillType('Technical', 'Others')]).toEqual([true, false]);
});

it.each([
  ['https://files.example/a.pdf', 'https://files.example/a.pdf'],
  ['/files/a.pdf', 'http://localhost:3000/files/a.pdf'],
  ['http://files.example/a.pdf', undefined],
  ['file:///etc/passwd', undefined],
  ['', undefined],
])('fetches %s from %s', (address, trusted) => expect(trustedAddress(address, 'http://localhost:3000/epms')).toBe(trusted));
