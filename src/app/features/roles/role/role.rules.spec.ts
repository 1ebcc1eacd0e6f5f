import type { RoleSkill } from '@core/records/career';
import { periodOf, type RoleKind, splitSkills } from './role.rules';

const skills: RoleSkill[] = [
  { skill: 'held', skillType: 'Technical', score: 3, availableStatus: 1 },
  { skill: 'untyped', skillType: '', score: 3, availableStatus: true },
  { skill: 'lacking', skillType: '', score: 3, availableStatus: 0 },
  { skill: 'added', skillType: 'Technical', score: 3, availableStatus: 0, addSkillStatus: true },
];

describe('a role', () => {
  it.each<[RoleKind, string[], string, string]>([
    ['current', [], 'held,untyped', 'lacking,added'],
    ['current', ['Others'], 'untyped', ''],
    ['recommended', ['Others'], '', ''],
    ['recommended', ['Technical'], 'held', 'added'],
    ['moonshot', ['Technical Skills'], 'held', ''],
  ])('that is %s and filtered by %j has "%s" and lacks "%s"', (kind, types, has, lacks) => {
    const { held, expected } = splitSkills({ title: 'Role', skills }, types, kind);
    expect([held, expected].map(list => list.map(({ skill }) => skill).join())).toEqual([has, lacks]);
  });

  it.each([
    ['2020-03-01', '2022-12-31', 'Mar 2020 - Dec 2022'],
    ['2020-03-01', 'Present', 'Mar 2020 - now'],
    ['', 'Present', ''],
  ])('held from "%s" to "%s" says "%s"', (startDate, endDate, text) =>
    expect(periodOf({ title: 'Role', startDate, endDate }, 'now')).toBe(text),
  );
});
