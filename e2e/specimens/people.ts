/*
 * Seeds the hub with news about people: one set for the whole company, then one for each circle of
 * a person, their lead and four colleagues. The helpers run a step of a feature or tell a thread
 * directly, and most hand the thread back so that it can be passed on afterwards. All threads
 * gather in a separate collector and are copied to the caller's list at the end, where the seed
 * for comments finds them. Answers for jobs and uploaded reviews are registered along the way.
 */
import { answer, newTalk, report } from '../../sample-server/coaching/coaching.state';
import { hub } from '../../sample-server/hub/hub.state';
import { announce } from '../../sample-server/kudos/kudos.state';
import { pdf } from '../../sample-server/shared/pdf';
import { card, type SamplePerson } from '../../sample-server/shared/people';
import { day, hour } from '../../sample-server/shared/time';
import type { World } from '../../sample-server/shared/world';
import { knowTypes as types } from '../../src/app/core/records/type-codes';
import { jobPaths } from '../../src/app/features/jobs/jobs.paths';
import { performancePaths } from '../../src/app/features/reviews/performance.paths';
import { picture, Specimens } from './specimens';

const firstHalf = { programName: 'Growth 2026', startDate: '01-Jan-2026', endDate: '30-Jun-2026' };
const lastYear = { programName: 'Growth 2025', startDate: '01-Jan-2025', endDate: '31-Dec-2025' };

/** Kudos and talks are made by the steps of their features, since their cards read the records behind them. */
class PeopleNews extends Specimens {
  /**
   * The length of the text decides banner and likes, so they vary between cards but stay the same
   * on each run. A text of 21 characters gets banner 1 + 21 % 4 = 2 and 2 + 21 % 17 = 6 likes.
   * Banners run from 1 to 4, likes from 2 to 18.
   */
  kudos(from: string, to: string[], badge: keyof typeof badges, ago: number, content: string, more: Partial<Praise> = {}) {
    const { world } = this;
    const praise = {
      id: world.newId(),
      badge: { code: badge, description: badges[badge] },
      banner: { code: `KUDOS_BANNER${1 + (content.length % 4)}` },
      content,
      competencyTitle: more.competency,
      from: world.who(from),
      to: to.map(name => world.who(name)),
    };
    // The mission goes with the thread, the competency with the praise. Both are undefined when
    // `more` is left out.
    const thread = { likeCount: 2 + (content.length % 17), reference: more.mission };
    return this.make(ago, () => announce(world, praise, world.people, thread));
  }

  /**
   * Pictures are taken out of the notes and turned into paths, while the other notes go on
   * unchanged as `data`. People in `copies` are kept apart from those in `with`.
   */
  talk(coach: string, coached: string[], ago: number, { pictures = [], ...data }: Notes, copies: SamplePerson[] = []) {
    const { world } = this;
    const talk = {
      by: world.who(coach),
      with: coached.map(name => world.who(name)),
      copies,
      data,
      pictures: pictures.map(picture),
    };
    return this.make(ago, () => report(world, newTalk(world, talk)));
  }

  /** All who were invited have said yes. */
  accepted(by: SamplePerson, invited: SamplePerson[], asksForIt: boolean, ago: number) {
    const { world } = this;
    this.make(ago, () => {
      const talk = newTalk(world, { by, with: invited, asksForIt, data: { title: 'Planning a quarter' } });
      // Each invited person answers, since `map` runs to its end before `[0]` is read. `make`
      // takes a single id, so the first answer stands for all, and `invited` must hold at least
      // one person.
      return invited.map(person => answer(world, person, talk, { group: 'accepted', reason: null }))[0];
    });
  }

  /**
   * Makes up a job and returns its id for use in a description. Each call adds one more answer to
   * the same path, which replies only if the `job_id` asked for is its own. Otherwise it gives
   * false, and the request goes on to the next answer and in the end to the route.
   */
  job(jobTitle: string) {
    const _id = `job-${this.world.newId()}`;
    this.answer(jobPaths.job, (_, { body }) => (body as { job_id: string }).job_id === _id && { _id, jobTitle });
    return _id;
  }
}

interface Praise {
  competency: string;
  mission: { missionId: number; missionName: string };
}

interface Notes {
  title: string;
  description?: string;
  objective?: string;
  challenges?: string;
  nextAction?: string;
  willAndWay?: string;
  location?: string;
  pictures?: string[];
}

/**
 * The key is the code of a badge, the value its description. `kudos` takes its type from the keys,
 * so a badge that is not listed here does not compile.
 */
const badges = {
  TEAM_PLAYER: 'Team player',
  BRIGHT_IDEA: 'Bright idea',
  EXTRA_MILE: 'The extra mile',
  CUSTOMER_HERO: 'Customer hero',
} as const;

const missions = {
  harbour: { missionId: 501, missionName: 'Clean harbour day', missionImage: picture('harbour') },
  mentors: { missionId: 502, missionName: 'Mentors for newcomers', missionImage: picture('team') },
  paper: { missionId: 503, missionName: 'An office without paper' },
};

/** News that reached the whole company. */
function companyNews(news: PeopleNews, world: World) {
  const { harbour, mentors, paper } = missions;
  const founded: [string, object, number][] = [
    ['Astrid Nakamura', harbour, 5 * hour],
    ['Wei Zhang', mentors, 9 * day],
    ['Bruno Keller', paper, 31 * day],
  ];
  for (const [name, reference, ago] of founded) {
    const founder = world.who(name);
    // The founder is named twice, by card and by id in the reference. The mission is spread into a
    // new object, so the shared constant never gets an `employeeId`.
    news.tell(world.people, ago, {
      type: types.MISSION_GLOBAL_INFO,
      employee: card(founder),
      reference: { ...reference, employeeId: founder.id },
      likeCount: 11,
    });
  }

  news.kudos(
    'Maren Oduya',
    ['Jonas Felber', 'Aiko Morita', 'Kofi Mensah'],
    'TEAM_PLAYER',
    hour,
    'The new check-out was designed, written and running in <b>nine days</b>. I have never seen three people enjoy a deadline so much.',
    { competency: 'Working together' },
  );
  news.kudos(
    'Rafael Costa',
    ['Maren Oduya'],
    'EXTRA_MILE',
    7 * hour,
    'You took the night train to show our customer in Lyon the road map in person. They signed on the way to lunch.',
  );
  news.kudos(
    'Astrid Nakamura',
    ['Helena Brandt', 'Omar Khalil'],
    'BRIGHT_IDEA',
    1.2 * day,
    'Interviews over breakfast: twice the answers, half the nerves. Please never stop having ideas like that.',
    { competency: 'Thinking ahead' },
  );
  news.kudos('Fatima Zahra', ['Arjun Mehta'], 'CUSTOMER_HERO', 2 * day, 'Twelve tickets before eight in the morning. Twelve!');
  news.kudos(
    'Ingrid Solheim',
    ['Bruno Keller', 'Elif Demir', 'Noah Bennett', 'Chanya Suk'],
    'TEAM_PLAYER',
    4 * day,
    'Forty kilos of rubbish out of the harbour on a Saturday, and still smiling.',
    { mission: harbour },
  );
  news.kudos('Priya Raman', ['Lena Okafor'], 'BRIGHT_IDEA', 6 * day, 'One chart in place of our eleven. Everybody got it.');
  news.kudos('Zanele Dube', ['Ines Moreau', 'Daniel Kim'], 'EXTRA_MILE', 8 * day, 'Three pitches in three cities in two days.');
  news.kudos(
    'Helena Brandt',
    ['Camille Perrin'],
    'CUSTOMER_HERO',
    11 * day,
    'Every payslip right, and every question answered.',
  );
  news.kudos('Kofi Mensah', ['Tomasz Wilk'], 'BRIGHT_IDEA', 14 * day, 'You asked the one question that saved us a quarter.');
  news.kudos(
    'Jonas Felber',
    ['Sanna Virtanen'],
    'TEAM_PLAYER',
    19 * day,
    'Thank you for sketching with me until it was simple.',
  );
  news.kudos('Omar Khalil', ['Grace Lindqvist'], 'EXTRA_MILE', 24 * day, 'Four new colleagues in a month, each of them a joy.');
  news.kudos('Marko Jović', ['Paul Weaver'], 'CUSTOMER_HERO', 29 * day, 'You remembered the name of their dog. It mattered.');
  news.kudos('Elif Demir', ['Nurul Hassan'], 'EXTRA_MILE', 38 * day, 'Our app now reads itself aloud, in eight languages.', {
    competency: 'Care for details',
  });
}

/** Somebody with the lead who reviews them and four colleagues who have news for them. */
interface Circle {
  person: string;
  lead: string;
  /**
   * The order counts: talks and the shared kudos pick colleagues by index.
   */
  colleagues: [string, string, string, string];
  skills: string;
  role: string;
  /** Of the person with their lead, of a colleague that is passed on, and one that the person only gets a copy of. */
  talks: [Notes, Notes, Notes];
}

const circles: Circle[] = [
  {
    person: 'Jonas Felber',
    lead: 'Maren Oduya',
    colleagues: ['Priya Raman', 'Aiko Morita', 'Tomasz Wilk', 'Kofi Mensah'],
    skills: 'Interaction design,Prototyping,Facilitation',
    role: 'Lead Product Designer',
    talks: [
      {
        title: 'How to say no, kindly',
        description: 'We looked at three requests of last week and answered each of them again, this time with a reason.',
        objective: 'Fewer promises, all of them kept',
        nextAction: 'Each of us says no once this week and tells the others how it went.',
        location: 'Pier 4, Hamburg',
        pictures: ['board', 'team', 'harbour', 'hills'],
      },
      {
        title: 'Asking for help early',
        description: 'A question on Monday is cheaper than a surprise on Friday.',
        willAndWay: 'The best questions of the month get cake.',
        location: 'Kitchen, 2nd floor',
        pictures: ['team'],
      },
      {
        title: 'First talk in front of customers',
        description: 'Slow down after each picture. Nobody minds the silence but you.',
        challenges: 'Speaking too fast',
        pictures: ['hills'],
      },
    ],
  },
  {
    person: 'Maren Oduya',
    lead: 'Astrid Nakamura',
    colleagues: ['Ingrid Solheim', 'Priya Raman', 'Mateo Ruiz', 'Lena Okafor'],
    skills: 'Product strategy,Coaching',
    role: 'Chief Product Officer',
    talks: [
      {
        title: 'Leading without being in the room',
        description: 'Two weeks away, and what has to be clear before: who decides, by when, and what may go wrong.',
        objective: 'A team that does not wait',
        nextAction: 'Write down the five decisions that nobody needs me for.',
        location: 'Harbour walk',
        pictures: ['harbour', 'hills'],
      },
      {
        title: 'Reading numbers together',
        description: 'One hour, one chart, no slides. Everybody said what they see before anybody said what it means.',
        pictures: ['board', 'team', 'hills'],
      },
      {
        title: 'From maker to mentor',
        description: 'It is fine to miss the making. Keep one morning a week for it.',
        challenges: 'Letting go of the details',
      },
    ],
  },
  {
    person: 'Helena Brandt',
    lead: 'Astrid Nakamura',
    colleagues: ['Omar Khalil', 'Grace Lindqvist', 'Wei Zhang', 'Camille Perrin'],
    skills: 'Labour law,Conflict resolution',
    role: 'Chief People Officer',
    talks: [
      {
        title: 'When two good people disagree',
        description: 'First what each of them needs, then what they want, and only then who is right.',
        objective: 'An agreement that both would sign again',
        nextAction: 'Meet the two of them on Thursday, separately first.',
        location: 'Room Lighthouse',
        pictures: ['team', 'board'],
      },
      {
        title: 'Better first days',
        description: 'A desk, a name on the door and somebody to have lunch with. The rest can wait until Tuesday.',
        pictures: ['hills'],
      },
      { title: 'Writing a job advertisement that sounds like us', challenges: 'Thirty adjectives, none of them true' },
    ],
  },
];

/** One of everything that a person can hear about reviews, coaching and careers. */
function personalNews(news: PeopleNews, world: World, { person, lead, colleagues, skills, role, talks }: Circle) {
  const me = world.who(person);
  // The short names are places in the list, not people: ann is `colleagues[0]` of whichever circle
  // is being seeded.
  const [publisher, [ann, ben, cem, dee]] = [world.who(lead), colleagues.map(name => world.who(name))];
  const published = { employee: card(publisher), subEmployee: card(publisher) };
  const program = { programId: 40 };

  // Results, and the same from colleagues who are proud of theirs.
  const review = { ...published, ...program, type: types.PUBLISHED_SCORECARD_REVIEW, reference: firstHalf, likeCount: 3 };
  // The first argument says who gets the thread, so the same object serves for a person's own
  // result and for that of a colleague. `tell` spreads it into a new thread each time.
  news.tell([me], 0.1 * hour, review);
  // A share needs its source, so the colleague is told first and further back: 3 days against 3
  // hours. `me` leads the receivers because the share names the first of them. The participants
  // are two receivers and the sharer, 3 in all.
  news.share(news.tell([ann], 3 * day, review), ann, [me, cem], 3 * hour, 'What a half-year! Thank you for all your help.');
  const competency = { ...published, ...program, type: types.PUBLISHED_COMPETENCY, reference: firstHalf };
  news.tell([me], 26 * hour, competency);
  news.share(news.tell([ben], 4 * day, competency), ben, [me], 2.5 * day, 'Shall we compare notes over coffee?');
  const checkIn = { ...published, type: types.CHECKINS_REVIEW_PUBLISHED };
  // Without a frequency the spread adds nothing, so such a check-in has no dates either.
  const checkIns = (checkinsId: number, frequency?: string) => ({
    checkinsId,
    programName: 'Growth 2026',
    ...(frequency && { frequency, startDate: '01-Jun-2026', endDate: '30-Jun-2026' }),
  });
  // The check-in ids are worked out from people. For a person with the id 7 these two get 70 and
  // 71.
  news.tell([me], 4 * hour, { ...checkIn, reference: checkIns(me.id * 10, 'monthly') });
  news.tell([me], 13 * day, { ...checkIn, reference: checkIns(me.id * 10 + 1) });
  // A colleague with the id 12 and a person with the id 7 give 12 * 10 + 7 = 127, so the same
  // colleague would get another id in another circle.
  const theirs = news.tell([cem], 5 * day, { ...checkIn, reference: checkIns(cem.id * 10 + me.id, 'monthly') });
  news.share(theirs, cem, [me, ben, dee], 3.5 * day, 'The part about the <i>workshops</i> is worth a read.');
  // The score is kept in the reference, where the answer for uploaded reviews reads it again. The
  // `employee` is left to the caller.
  const uploaded = (score: string, colour: string) => ({
    type: types.REVIEW_PDF_THREAD_INFO,
    programId: 32,
    reference: { ...lastYear, reviewScore: score, reviewScoreColor: colour },
  });
  news.tell([me], 10 * day, { ...uploaded('4.2', '#40C956'), employee: card(world.who('Helena Brandt')) });
  // Kept in a constant because setting `reference` below replaces the whole object. Dates and
  // score have to be spread in again beside `empCodeProgram`, or they would be lost.
  const ofDee = uploaded('3.6', '#F5A623');
  const document = news.tell([dee], 21 * day, {
    ...ofDee,
    employee: card(world.who('Helena Brandt')),
    reference: { ...ofDee.reference, empCodeProgram: `${dee.displayName}, ${dee.employeeCode}` },
  });
  news.share(document, dee, [me], 16 * day, 'This is what I was told last year. Can you help me get better at planning?');

  // Coaching
  news.talk(lead, [person, colleagues[0], colleagues[2]], 2 * hour, talks[0]);
  // The coach is ann under another name, and the thread is kept so that she can pass it on a day
  // and a half later.
  const talk = news.talk(colleagues[0], [colleagues[1], colleagues[3]], 3 * day, talks[1]);
  news.share(talk, ann, [me], 1.5 * day, 'I keep coming back to this one.');
  news.talk(colleagues[1], [colleagues[3]], 7 * day, talks[2], [me]);
  news.accepted(me, [ben], true, 6 * hour);
  news.accepted(me, [cem, ann, dee], false, 12 * day);

  // Goals and reviews of others
  const steps: [string, SamplePerson, number, Record<string, unknown>][] = [
    [types.SCORECARD_REJECTED_INFO, publisher, 8 * hour, { scorecardId: 7001, scorecardName: 'Goals for autumn' }],
    [types.SCORECARD_ACKNOWLEDGED_INFO, ann, 1.1 * day, firstHalf],
    [types.THIRD_LEVEL_REVIEW_EMPINFO, cem, 2.2 * day, firstHalf],
    [types.COMPETENCY_FEEDBACK_PROVIDED, dee, 5 * day, firstHalf],
  ];
  for (const [type, from, ago, reference] of steps)
    news.tell([me], ago, { type, employee: card(from), subEmployee: card(from), ...program, reference });

  // Career
  const job = news.job(role);
  // The name fits two of the circles. In the third another colleague takes this part, so the text
  // below uses `displayName` and not a written name.
  const grace = world.who(person === 'Helena Brandt' ? 'Omar Khalil' : 'Grace Lindqvist');
  // Where a note leads to a job, the id follows the text after `||`. It comes from `news.job`, so
  // a request for that job meets the answer registered there.
  const notes: [string, SamplePerson | undefined, number, string][] = [
    [types.CAREER_SKILLS_INFO, me, 9 * hour, skills],
    [
      types.CAREER_MATCHMAKER_INFO,
      grace,
      1.3 * day,
      `You have been invited to apply to the role of ${role}. Click to view the role details & apply.||${job}`,
    ],
    [
      types.CAREER_MATCHMAKER_APPLIED_INFO,
      grace,
      6 * day,
      `This is to inform you that ${grace.displayName} has applied on your behalf for the role of ${role}.||${job}`,
    ],
    [types.CAREER_MATCHMAKER_OWNER_INFO, grace, 15 * day, `You are now an owner of the job ${role}.||${job}`],
    [types.JOB_STATUS_UPDATE, undefined, 20 * day, `${role}: the job is open for applications again.`],
  ];
  // A note without a sender leaves `subEmployee` undefined instead of calling `card` with nothing.
  for (const [type, from, ago, description] of notes)
    news.tell([me], ago, { type, subEmployee: from && card(from), groupThreadId: world.newId(), description });
}

export function peopleSpecimens({ world, told }: Specimens) {
  // A collector of its own lets the answer below tell these threads from those of other seeds.
  // Answers are kept by world and not by collector, so they are found all the same.
  const news = new PeopleNews(world);
  companyNews(news, world);
  circles.forEach(circle => personalNews(news, world, circle));
  const praise = news.kudos('Sanna Virtanen', ['Priya Raman', 'Mateo Ruiz'], 'BRIGHT_IDEA', 3 * day, 'A road map with room.');
  for (const { person, colleagues } of circles)
    news.share(praise, world.who(colleagues[2]), [world.who(person)], 1.8 * day, 'We should do the same!');
  // Has to come after the last share and before the seed for comments, which walks through the
  // caller's list. Threads told through `news` later on would be missing there.
  told.push(...news.told);

  news.answer(performancePaths.uploadedReview, (threadId, { user }, reply) => {
    const { id, rootParentId = id, reference } = hub(world).thread(user, threadId);
    // Undefined leaves the request to the next answer or its route. The root is compared and not
    // the thread asked for, so a share can be traced to a source told here. A thread without a
    // root counts as its own.
    if (!news.told.some(thread => thread.id === rootParentId)) return undefined;
    const { programName, startDate, endDate, reviewScore } = reference as Record<string, string>;
    reply.type('application/pdf').header('content-disposition', `attachment; filename="${programName} review.pdf"`);
    // For the reviews of last year the lines read 'Growth 2025', '01-Jan-2025 to 31-Dec-2025' and
    // 'Overall score: 4.2', or 3.6 for the colleague's.
    return pdf([programName, `${startDate} to ${endDate}`, `Overall score: ${reviewScore}`]);
  });
}
