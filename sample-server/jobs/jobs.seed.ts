/*
 * Gives the sample jobs a past: an owner is named, people apply and are invited, ranks are set,
 * and two posters get jobs that are not active. Applications and decisions go through the same
 * steps as requests do, so the seeded state follows the same rules. The order counts, as an
 * application must be there before the decision on it.
 */
import { toDoCard } from '../../src/app/core/career/career.rules';
import { knowTypes } from '../../src/app/core/records/type-codes';
import { type Offer, offerThread } from '../../src/app/features/jobs/managing/candidates.rules';
import { files } from '../shared/files';
import { pdf } from '../shared/pdf';
import { card, type SamplePerson } from '../shared/people';
import { day } from '../shared/time';
import type { World } from '../shared/world';
import { createCard } from '../shared/career/cards';
import { keyOf } from '../shared/career/career.state';
import { type Job, jobs, type Letter } from './jobs.state';
import { apply, decide, setRank, storeJob } from './jobs.steps';

/**
 * The CV is stored first, since the letter needs the name and URL that come back.
 */
function letterOf(world: World, { displayName, designation }: SamplePerson): Letter {
  const { docName, url } = files(world).keep({ docName: `CV ${displayName}.pdf`, document: pdf([displayName, designation]) });
  return {
    consentText: `<p>I have been our <b>${designation}</b> for some time, and I am ready for the next step.</p>`,
    resumeAttached: [{ fileName: docName, fileUrl: url }],
  };
}

export function seedJobs(world: World) {
  const { employee, manager, hr } = world.signIns;
  // Takes the first internal job of that title that HR posted. One must exist, as the `!` hides a
  // miss.
  const titled = (title: string) =>
    jobs(world).find(job => job.jobTitle === title && job.sourceType === 'Internal' && job.userID === keyOf(hr))!;
  const tell = (job: { description: string; type: string }, to: SamplePerson) =>
    createCard(world, hr, toDoCard({ actionType: 'INFO', ...job }, [keyOf(to)], keyOf(hr)));
  // The job changes first, then a card tells the person of it.
  const offer = (kind: Offer, job: Job, to: SamplePerson) => {
    if (kind === 'invite') job.invitedUsers.push(keyOf(to));
    else apply(world, to, job);
    tell(offerThread(kind, job), to);
  };

  const [senior, service, research] = ['Senior Product Designer', 'Service Designer', 'Research Lead'].map(titled);
  world.earlier(9 * day, () => {
    senior.selectedOwners = [{ ...card(manager), employeeUniqueKey: keyOf(manager) }];
    const description = `You have been added as an owner of a job.||${senior._id}`;
    tell({ description, type: knowTypes.CAREER_MATCHMAKER_OWNER_INFO }, manager);
  });
  const applicants = ['Sanna Virtanen', 'Kofi Mensah', 'Tomasz Wilk'].map(name => world.who(name));
  // The second job of the list is the manager's, as 1 % 12 is 1, so both the manager and HR have
  // applicants: six applications in all.
  for (const job of [senior, jobs(world)[1]])
    for (const person of applicants) apply(world, person, job, letterOf(world, person));
  setRank(senior, keyOf(applicants[0]), 1);

  world.earlier(6 * day, () => offer('apply', service, employee));
  world.earlier(4 * day, () => decide(world, hr, service, employee, 'underReview'));
  world.earlier(2 * day, () => offer('invite', senior, employee));
  setRank(service, keyOf(employee), 1);
  research.savedBy.push(keyOf(employee));

  for (const poster of [manager, hr]) {
    // Spread after the copied job, this puts the poster's own address in place of HR's. Each
    // poster gets one draft and one inactive job.
    const mine = { emailId: poster.email, emailIds: [poster.email], postedJob: false };
    storeJob(world, poster, { ...titled('UX Writer'), ...mine, status: 'Saved' });
    storeJob(world, poster, { ...titled('Data Analyst'), ...mine, status: 'InActive' });
  }
}
