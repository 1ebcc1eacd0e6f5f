import { hubOf, thread, todosOpen } from '../../../../test/cards';
import { skillCards } from './rows';

todosOpen(skillCards, [
  ['CAREER_SKILLS_TODO', 'MyApprovalsPage', undefined, 'offline'],
  ['CAREER_SKILLS_REFER_BACK', 'SkillsAssessPage', undefined, 'offline'],
  ['CAREER_MI_REFRESH_TODO', 'SkillsAssessPage'],
]);

it('opens the own skills once they are approved', () => {
  expect(hubOf(skillCards).open(thread('CAREER_SKILLS_INFO'))).toEqual({ page: 'SkillsAssessPage' });
});
