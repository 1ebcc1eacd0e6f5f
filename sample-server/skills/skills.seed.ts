/*
 * Gives a fresh world a history of assessments, submissions and decisions. It goes through the
 * same steps as the routes, so the seeded data obeys the same rules, and raises the matching cards
 * itself. The events run from oldest to newest inside `world.earlier`, which sets their times
 * back. A decision needs its submission before it, since `decide` refuses a skill that is not
 * pending.
 */
import { levelStyle } from '../../src/app/core/career/proficiency';
import type { CareerSkill } from '../../src/app/core/records/career';
import { knowTypes, todoTypes } from '../../src/app/core/records/type-codes';
import { files } from '../shared/files';
import { pdf } from '../shared/pdf';
import type { SamplePerson } from '../shared/people';
import { hrOf, supervisorOf } from '../shared/rights';
import { day, hour } from '../shared/time';
import type { World } from '../shared/world';
import { finish, invite } from './assessments.state';
import { openCards, raiseCard } from '../shared/career/cards';
import { careerOf, skillOf } from '../shared/career/career.state';
import { skillType } from '../shared/career/catalogue';
import { decide, keepSkills, sendForApproval } from './skills.steps';

/**
 * The skills must already be in the profile, and the sender needs a supervisor. Comments and files
 * are written first; sending clears just the review fields, so they survive.
 */
function send(world: World, from: SamplePerson, skills: (Partial<CareerSkill> & { text: string })[]) {
  for (const skill of skills) Object.assign(skillOf(careerOf(world, from), skill.text)!, skill);
  sendForApproval(world, from, skills);
  const to = supervisorOf(world, from)!;
  const type = todoTypes.CAREER_SKILLS_TODO;
  // One open to-do per sender is enough, however many skills or submissions it stands for.
  if (!openCards(world, to, type).some(card => card.from === from))
    raiseCard(world, { type, actionType: 'TASK', description: from.displayName, from, to, about: from });
}

function answer(world: World, to: SamplePerson, text: string, decision: Partial<CareerSkill>) {
  // The stored skill is copied under the decision because `decide` expects a whole skill.
  decide(world, to, [{ ...skillOf(careerOf(world, to), text)!, ...decision }]);
  const from = supervisorOf(world, to)!;
  const card = { description: text, from, to };
  // An approval is mere news about the employee; a skill sent back becomes a task for them.
  if (decision.managerReview === 'Approved')
    raiseCard(world, { ...card, type: knowTypes.CAREER_SKILLS_INFO, actionType: 'INFO', about: to });
  else raiseCard(world, { ...card, type: todoTypes.CAREER_SKILLS_REFER_BACK, actionType: 'TASK', about: from });
}

/** The service has found a skill in somebody's work, and asks them to look at it. */
function identify(world: World, to: SamplePerson, text: string) {
  const { skills } = careerOf(world, to).professionalQualification;
  // The card must come after this call: `keepSkills` closes open cards of this type, and would
  // close the new one at once.
  keepSkills(world, to, [...skills, { text, score: 2, ...levelStyle(2), skillType: skillType(text) }]);
  const from = hrOf(world, to);
  raiseCard(world, { type: todoTypes.CAREER_MI_REFRESH_TODO, actionType: 'TASK', description: text, from, to, about: to });
}

/**
 * The result is spread into a skill, which then carries the stored file as its attachment.
 */
function evidence(world: World, docName: string, ...lines: string[]) {
  const { url } = files(world).keep({ docName, document: pdf(lines) });
  return { attachFiles: [{ fileName: docName, fileUrl: url }], attachFilesVal: true };
}

export function seedSkills(world: World) {
  const { employee, manager, hr } = world.signIns;
  // Inside `earlier` the invitation sends no mail.
  world.earlier(20 * day, () => finish(world, invite(world, employee, 'structured-thinking')));
  world.earlier(15 * day, () => finish(world, invite(world, employee, 'working-with-others')));

  world.earlier(9 * day, () => {
    send(world, employee, [
      { text: 'Prototyping', userComments: 'I built the prototypes for the new booking flow.' },
      { text: 'Interaction design' },
    ]);
    send(world, manager, [{ text: 'Road mapping' }]);
  });
  world.earlier(6 * day, () => {
    answer(world, manager, 'Road mapping', { managerReview: 'Approved' });
    // Interaction design is still pending after this answer, so the manager's to-do stays open
    // until the next one.
    answer(world, employee, 'Prototyping', { managerReview: 'Approved', comments: 'The booking flow showed it.' });
    // The rating of 3 is recorded but leaves the skill's score alone, as the skill is not
    // approved.
    answer(world, employee, 'Interaction design', {
      managerReview: 'ReferredBack',
      managerRating: 3,
      managerReviewLevel: 'Intermediate',
      reason: 'Evidence is missing',
      comment: 'Please attach a piece of work that you led.',
    });
  });
  world.earlier(4 * day, () => identify(world, hr, 'Data analysis'));

  world.earlier(3 * day, () => {
    const guide = evidence(world, 'Writing guide.pdf', 'How Harbour & Vale writes', 'By Aiko Morita');
    send(world, world.who('Aiko Morita'), [
      { text: 'Technical writing', userComments: 'I wrote our writing guide this spring.', ...guide },
      { text: 'Communication' },
    ]);
  });
  world.earlier(26 * hour, () => {
    send(world, world.who('Kofi Mensah'), [{ text: 'Prototyping' }, { text: 'Interaction design' }]);
    send(world, world.who('Omar Khalil'), [{ text: 'Interviewing', userComments: 'Forty interviews this year.' }]);
  });
}
