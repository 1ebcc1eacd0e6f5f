/*
 * Fills the sample news with announcements, meeting logs, call logs and missions told to
 * everybody, then gives each sign-in a set of scorecard and review items of their own. The threads
 * of the first three kinds are kept because one of each is shared again with every sign-in, so the
 * common posts have to be told first. The share step pairs threads with words by position.
 */
import { card } from '../../sample-server/shared/people';
import { hour } from '../../sample-server/shared/time';
import { knowTypes as types } from '../../src/app/core/records/type-codes';
import type { Specimens } from './specimens';
import { picture } from './specimens';
import { announcements, calls, meetings, missions } from './work.posts';

export function workSpecimens(news: Specimens) {
  const { world } = news;
  const everybody = world.people;

  // Pictures and plain files end up in the one imageURL list, pictures first. The like count
  // follows from the length of the title and lies between 3 and 21: a title of 25 characters gives
  // 3 + 25 % 19 = 9. Spreading the rest last lets an entry override what is set above it.
  const posted = announcements.map(({ from, ago, title, text, pictures = [], files = [], videoURL, linkURL, ...more }) =>
    news.tell(everybody, ago * hour, {
      type: types.ANNOUNCEMENT_NOTIFICATION,
      employee: card(world.who(from)),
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
    news.tell(everybody, ago * hour, {
      type: types.MEETING_LOGS_NOTIFICATION,
      employee: card(world.who(from)),
      reference: { employeeId: world.who(from).id, contentData: pictures.map(picture), ...log },
    }),
  );
  const called = calls.map(({ from, ago, ...log }) =>
    news.tell(everybody, ago * hour, {
      type: types.CALL_LOGS_NOTIFICATION,
      employee: card(world.who(from)),
      reference: { employeeId: world.who(from).id, ...log },
    }),
  );
  for (const { type, from, ago, people = 1, missionId, missionName, image } of missions)
    news.tell(everybody, ago * hour, {
      type,
      employee: card(world.who(from)),
      participantsCount: people,
      reference: { missionId, missionName, missionImage: image && picture(image), employeeId: world.who(from).id },
    });

  for (const me of Object.values(world.signIns)) {
    const boss = world.person(me.supervisorId!);
    // Both are left out by identity. The sharing below needs three such colleagues; with fewer,
    // the missing ones are undefined.
    const [peer, other, third] = everybody.filter(one => one.department === me.department && ![me, boss].includes(one));
    const about = { employeeName: me.displayName, scorecardId: 600 + me.id };
    const own = [
      news.tell([me], 4 * hour, { type: types.SCORECARD_PUBLISHED, employee: card(boss), reference: about }),
      news.tell([me], 30 * hour, { type: types.APPROVE_SCORECARD_EMPINFO, employee: card(boss), reference: about }),
      news.tell([me], 22 * hour, {
        type: types.VERIFY_SCORECARD_EMPINFO,
        employee: card(world.who('Omar Khalil')),
        reference: { ...about, employeeName: boss.displayName },
      }),
      news.tell([me], 55 * hour, {
        type: types.APPROVE_REVIEW_EMPINFO,
        employee: card(me),
        subEmployee: card(boss),
        reference: about,
      }),
      news.tell([me], 50 * hour, {
        type: types.VERIFY_REVIEW_EMPINFO,
        employee: card(me),
        subEmployee: card(world.who('Omar Khalil')),
        reference: about,
      }),
      posted[2],
      met[1],
      called[1],
    ];
    news.tell([me], 11 * hour, { type: types.EMPLOYEE_KPI_REVIEW_FEEDBACK, employee: card(peer), referenceId: 900 + me.id });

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
    // Eight threads meet eight texts here, so a thread added above needs a text at the same place.
    // The ages run 3, 12, 21 and so on up to 66 hours, and for the five personal threads they stay
    // below the thread's own: the second is told at 30 hours and shared at 12.
    own.forEach((thread, index) => {
      const to = index % 2 ? [me] : [me, third, other];
      news.share(thread, index % 3 ? peer : other, to, (3 + index * 9) * hour, words[index]);
    });
  }
}
