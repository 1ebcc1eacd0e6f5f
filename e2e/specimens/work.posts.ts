/*
 * Holds the content of posts as plain lists: announcements, meetings, calls and news of missions.
 * Nothing runs here but the spreads that build the lists when the module is loaded. Each entry has
 * a sender and an age, and the entries differ in which optional fields they fill. Taking one out
 * can therefore remove the sole example of a case, such as the one announcement with a video.
 */
import { knowTypes as types } from '../../src/app/core/records/type-codes';

/**
 * The age is a bare number, so 40 means one day and 16 hours. The helpers for news about people
 * get theirs already multiplied by `hour` or `day`.
 */
interface Post {
  from: string;
  /** Hours. */
  ago: number;
  pictures?: string[];
}

interface Announcement extends Post {
  title: string;
  /**
   * Holds markup, while `title` is plain text.
   */
  text: string;
  files?: string[];
  videoURL?: string[];
  linkURL?: string[];
  /**
   * Left out where it does not apply, so it is then undefined and not false.
   */
  isHRCreated?: boolean;
  /**
   * The one pinned entry stands first although it is 40 hours old. The others go from new to old,
   * 3 to 150 hours.
   */
  isPinned?: boolean;
}

/** What the people of Harbour & Vale told each other lately. */
export const announcements: Announcement[] = [
  {
    from: 'Helena Brandt',
    isHRCreated: true,
    isPinned: true,
    ago: 40,
    title: 'Holidays: what is new',
    text: '<p>From January you can take <b>ten days</b> along into the next year.</p><ul><li>Plan them with your team</li><li>Enter them before the end of March</li></ul>',
    files: ['holiday-rules.pdf', 'QUESTIONS.PDF'],
  },
  {
    from: 'Astrid Nakamura',
    ago: 3,
    title: 'Our best quarter so far',
    text: '<p>Forty-one new customers, and not one who left. Thank you, all of you!</p>',
    pictures: ['harbour-1', 'team-2', 'board-3'],
  },
  {
    from: 'Bruno Keller',
    ago: 9,
    title: 'Summer party on the pier',
    text: '<p>Boats leave at <b>17:00</b>. Bring a jacket, and somebody you like.</p>',
    pictures: ['harbour-0', 'hills-2', 'team-1', 'office-2', 'harbour-3'],
  },
  {
    from: 'Arjun Mehta',
    ago: 16,
    title: 'Short break on Saturday',
    text: '<p>Mail and files rest from 8 to 10 in the morning.</p>',
    linkURL: ['https://status.harbourvale.example/saturday'],
  },
  {
    from: 'Nurul Hassan',
    ago: 34,
    title: 'Everybody can use our app',
    text: '<p>See how Siti works with it, without looking at the screen.</p>',
    videoURL: ['https://www.youtube.com/embed/harbourVale'],
  },
  {
    from: 'Rafael Costa',
    ago: 58,
    title: 'Northwind stays with us',
    text: '<p>Three more years! Ines and Marko tell how they did it, <i>Thursday at noon</i>.</p>',
    pictures: ['office-1'],
  },
  {
    from: 'Wei Zhang',
    isHRCreated: true,
    ago: 80,
    title: 'Learn something in March',
    text: '<p>Twelve courses, half a day each. Ask <a href="mailto:wei.zhang@harbourvale.example">Wei</a> for a place.</p>',
    files: ['courses.pdf'],
  },
  {
    from: 'Elif Demir',
    ago: 110,
    title: 'Audit passed',
    text: '<p>No remarks at all. The cake is in the kitchen on the second floor.</p>',
    pictures: ['board-1', 'team-0'],
  },
  { from: 'Ingrid Solheim', ago: 150, title: 'The lift runs again', text: '<p>Sorry for all those stairs.</p>' },
];

/**
 * Place and coordinates belong together and are spread in as one. Meetings that write their own
 * `location` have no coordinates.
 */
const atTheOffice = { location: 'Harbour Street 12', latitude: 53.5436, longitude: 9.9887 };

/**
 * Beyond the fields of `Post` any name is allowed with a value of unknown type, so the compiler
 * does not notice a misspelt one. One entry has the text 'null' as its `logDescription`, a string
 * of four letters that counts as true in a condition.
 */
export const meetings: (Post & Record<string, unknown>)[] = [
  {
    from: 'Ines Moreau',
    ago: 6,
    clientName: 'Northwind Logistics',
    contactNumber: '+49 40 555 0142',
    purposeOfMeeting: 'Plan for the new warehouse',
    product: 'Vale Planner',
    ...atTheOffice,
    logDescription:
      'They want to start with two teams in May and bring the others in over the summer. Marko sends them the plan on Friday, and we see each other again in two weeks.',
    pictures: ['board-2', 'team-3'],
  },
  {
    from: 'Daniel Kim',
    ago: 26,
    clientName: 'Lindgren & Sons',
    contactNumber: '+46 8 555 0199',
    purposeOfMeeting: 'First visit',
    product: 'Vale Reviews',
    location: 'Stockholm',
    logDescription: 'A warm welcome, and many questions.',
    pictures: ['office-3'],
  },
  { from: 'Zanele Dube', ago: 62, clientName: 'Cape Textiles', product: 'Vale Planner', logDescription: 'null' },
  {
    from: 'Paul Weaver',
    ago: 98,
    clientName: 'Baltic Ferries',
    purposeOfMeeting: 'Yearly talk',
    location: 'Kiel',
    logDescription: 'Happy with the support, less so with the reports. Lena looks into it.',
    pictures: ['harbour-2', 'harbour-3', 'team-1', 'board-0'],
  },
];

/**
 * Typed as loosely as the meetings. One call has neither a purpose nor a description, two have no
 * `product`, and none has pictures.
 */
export const calls: (Post & Record<string, unknown>)[] = [
  {
    from: 'Siti Rahayu',
    ago: 2,
    contactName: 'Eva Lund, Lindgren & Sons',
    contactNumber: '+46 8 555 0123',
    purposeOfCall: 'Offer for forty people',
    product: 'Vale Reviews',
    logDescription: 'She decides next week.',
  },
  {
    from: 'Marko Jović',
    ago: 20,
    contactName: 'Tom Hale',
    contactNumber: '+44 20 7946 0958',
    purposeOfCall: 'New partner in Leeds',
    logDescription:
      'Tom knows three companies that look for something like ours. He wants to see the app first, so I invited him to the demonstration on the 14th.',
  },
  {
    from: 'Ines Moreau',
    ago: 74,
    contactName: 'Northwind Logistics',
    contactNumber: '+49 40 555 0142',
    product: 'Vale Planner',
  },
  {
    from: 'Daniel Kim',
    ago: 120,
    contactName: 'Cape Textiles',
    contactNumber: '',
    logDescription: 'Nobody there. Again on Monday.',
  },
];

interface MissionNews extends Post {
  type: string;
  missionId: number;
  missionName: string;
  image?: string;
  /** Whom the news is about, `from` included. */
  people?: number;
}

/**
 * Spread into the news so that entries about one mission agree on id, name and image. The tasks of
 * the specimens write the ids 301 and 302 with the same names, so a change here has to be made
 * there too.
 */
const paperless = { missionId: 301, missionName: 'Paperless office', image: 'office-0' };
const answers = { missionId: 302, missionName: 'Faster first answers', image: 'board-1' };
const welcome = { missionId: 303, missionName: 'A better first day' };

/**
 * Grouped by type and not by age. Invitations, members and owners come twice each, once with
 * `people` and once without. The declined application has a mission of its own, written out in
 * place.
 */
export const missions: MissionNews[] = [
  { type: types.MISSION_INVITATION_INFO, from: 'Priya Raman', ago: 5, ...paperless },
  { type: types.MISSION_INVITATION_INFO, from: 'Grace Lindqvist', ago: 86, people: 3, ...welcome },
  { type: types.MISSION_MEMBERS_INFO, from: 'Kofi Mensah', ago: 13, people: 3, ...answers },
  { type: types.MISSION_MEMBERS_INFO, from: 'Chanya Suk', ago: 92, ...paperless },
  { type: types.MISSION_OWNERS_INFO, from: 'Fatima Zahra', ago: 28, ...answers },
  { type: types.MISSION_OWNERS_INFO, from: 'Camille Perrin', ago: 130, people: 2, ...welcome },
  {
    type: types.MISSION_APPLICATION_DECLINED,
    from: 'Noah Bennett',
    ago: 46,
    missionId: 304,
    missionName: 'Green server room',
    image: 'hills-1',
  },
];
