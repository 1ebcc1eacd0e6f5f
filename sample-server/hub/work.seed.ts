/*
 * Fills the hub's feeds with past posts, then with personal notices for the people who sign in.
 * Posts go out to everybody first, and the threads that come back are kept, since later shares
 * point to their ids and quote their content. Everything goes through Reporter, which turns an age
 * in hours into a time counted back from the world's clock.
 */
import type { HubThread } from '../../src/app/core/records/hub';
import { knowTypes as types } from '../../src/app/core/records/type-codes';
import { card, type SamplePerson } from '../people';
import { type Hub, seedHub } from './hub.state';
import { announcements, calls, meetings, missions } from './work.posts';
import type { World } from '../world';

const hour = 60 * 60 * 1000;
const signIns = ['employee', 'manager', 'hr'];
/**
 * The path has to match the picture route in work.routes.ts.
 */
const picture = (name: string) => `/epms/noAuth/hub/pictures/${name}.svg`;

/** Writes into the feeds what happened a number of hours ago. */
class Reporter {
  constructor(
    private readonly hub: Hub,
    private readonly world: World,
  ) {}

  /**
   * Names must equal a displayName exactly: an unknown one gives undefined, which the `!` hides
   * from the type checker.
   */
  who(name: string): SamplePerson {
    return this.world.people.find(person => person.displayName === name)!;
  }

  /**
   * The news is spread last, so it can replace any default. A thread aged 22 hours starts unread,
   * one aged 30 hours read. It is returned so that share can build on it.
   */
  tell(to: SamplePerson[], ago: number, news: Omit<HubThread, 'id' | 'createdOn'>): HubThread {
    const thread: HubThread = {
      id: this.world.newId(),
      createdOn: this.world.now() - ago * hour,
      actionList: ['LIKE', 'COMMENT', 'SHARE'],
      canComment: true,
      isUnread: ago < 24,
      isRemovable: true,
      ...news,
    };
    this.hub.tell(to, thread);
    return thread;
  }

  /** A colleague passes a thread on to several people, the first of whom the card names. */
  share(source: HubThread, by: SamplePerson, to: SamplePerson[], ago: number, words: string) {
    const { employee, createdOn, isHRCreated } = source;
    // Passed on to three people, the count is 4, as the sharer is included. The source's own
    // reference is spread last, so a title in it wins over the description.
    this.tell(to, ago, {
      type: `${source.type}_SHARE`,
      employee: card(by),
      subEmployee: card(to[0]),
      participantsCount: to.length + 1,
      description: words,
      rootParentId: source.id,
      reference: {
        title: source.description,
        createdBy: employee?.displayName,
        createdByImageUrl: employee?.imageUrl,
        employeeId: employee?.employeeId,
        createdOn,
        isHRCreated,
        ...source.reference,
      },
    });
  }
}

seedHub((hub, world) => {
  const reporter = new Reporter(hub, world);
  const everybody = world.people;

  // Likes follow from the title's length, so they stay the same on each start: 20 characters give
  // 3 + 1 = 4. Pictures and files end up in one imageURL list.
  const posted = announcements.map(({ from, ago, title, text, pictures = [], files = [], videoURL, linkURL, ...more }) =>
    reporter.tell(everybody, ago, {
      type: types.ANNOUNCEMENT_NOTIFICATION,
      employee: card(reporter.who(from)),
      description: title,
      likeCount: 3 + (title.length % 19),
      reference: {
        contentData: {
          text,
          imageURL: [...pictures.map(picture), ...files.map(file => `/epms/noAuth/hub/files/${file}`)],
          videoURL,
          linkURL,
        },
      },
      ...more,
    }),
  );
  const met = meetings.map(({ from, ago, pictures = [], ...log }) =>
    reporter.tell(everybody, ago, {
      type: types.MEETING_LOGS_NOTIFICATION,
      employee: card(reporter.who(from)),
      reference: { employeeId: reporter.who(from).id, contentData: pictures.map(picture), ...log },
    }),
  );
  const called = calls.map(({ from, ago, ...log }) =>
    reporter.tell(everybody, ago, {
      type: types.CALL_LOGS_NOTIFICATION,
      employee: card(reporter.who(from)),
      reference: { employeeId: reporter.who(from).id, ...log },
    }),
  );
  for (const { type, from, ago, people = 1, missionId, missionName, image } of missions)
    reporter.tell(everybody, ago, {
      type,
      employee: card(reporter.who(from)),
      participantsCount: people,
      reference: { missionId, missionName, missionImage: image && picture(image), employeeId: reporter.who(from).id },
    });

  for (const me of everybody.filter(({ username }) => signIns.includes(username))) {
    const boss = world.person(me.supervisorId!);
    // Takes the first three others of the department in list order; the notices and shares below
    // rely on there being that many.
    const [peer, other, third] = everybody.filter(one => one.department === me.department && ![me, boss].includes(one));
    const about = { employeeName: me.displayName, scorecardId: 600 + me.id };
    const own = [
      reporter.tell([me], 4, { type: types.SCORECARD_PUBLISHED, employee: card(boss), reference: about }),
      reporter.tell([me], 30, { type: types.APPROVE_SCORECARD_EMPINFO, employee: card(boss), reference: about }),
      reporter.tell([me], 22, {
        type: types.VERIFY_SCORECARD_EMPINFO,
        employee: card(reporter.who('Omar Khalil')),
        reference: { ...about, employeeName: boss.displayName },
      }),
      reporter.tell([me], 55, { type: types.APPROVE_REVIEW_EMPINFO, employee: card(boss), reference: about }),
      reporter.tell([me], 50, {
        type: types.VERIFY_REVIEW_EMPINFO,
        employee: card(reporter.who('Omar Khalil')),
        reference: about,
      }),
      posted[2],
      met[1],
      called[1],
    ];
    reporter.tell([me], 11, { type: types.EMPLOYEE_KPI_REVIEW_FEEDBACK, employee: card(peer), referenceId: 900 + me.id });

    const words = [
      'Something to look forward to.',
      'This is how <b>good goals</b> read.',
      'In case you wonder how far we are.',
      'Have a look before we talk on Monday.',
      'For your files.',
      'Worth a read!',
      'Could this be one for us?',
      'You asked about them last week.',
    ];
    // Threads and words are paired by position, so both lists must keep the same length and order.
    // Thread 0 is passed on by other to three people 3 hours ago, thread 1 by peer to me alone 12
    // hours ago, and the last, 7, 66 hours ago.
    own.forEach((thread, index) => {
      const to = index % 2 ? [me] : [me, third, other];
      reporter.share(thread, index % 3 ? peer : other, to, 3 + index * 9, words[index]);
    });
  }
});
