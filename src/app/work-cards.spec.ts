import { EMPTY } from 'rxjs';
import type { HubThread } from '@core/records/hub';
import type { CardTools } from '@ui/cards/card-rows';
import { announcementOf } from './features/announcements/cards/announcement.rules';
import { isLong, logDetails, ownWords } from './features/coaching/cards/log.rules';
import { cards } from './cards';

const hr = { displayName: 'Company HR' };
const ana = { id: 1, displayName: 'Ana' };
const ben = { id: 2, displayName: 'Ben' };

/** Texts as key and values, so that a case shows which of them a card takes. */
const told = (key: string, values: object = {}) =>
  [key, ...Object.entries(values).map(([name, value]) => `${name}=${value}`)].join(' ');

const tools: CardTools = {
  text: told,
  variantText: (key, values) => `.${told(key, values)}`,
  user: {},
  sender: (isHRCreated, otherwise) => (isHRCreated ? hr : (otherwise ?? { displayName: 'HR' })),
  ask: () => Promise.reject(new Error('Nothing is asked here')),
  read: () => EMPTY,
};

const thread = (type: string, more: Partial<HubThread> = {}): HubThread => ({ id: 5, type, createdOn: 100, ...more });

const rowOf = ({ type }: HubThread) => cards.know.find(({ codes, shared = [] }) => [...codes, ...shared].includes(type))!;

describe('head of a card about work', () => {
  const head = (item: HubThread) => rowOf(item).head(item, tools, 'hub');
  const byCem = { createdBy: 'Cem', createdOn: 50 };
  const cem = { displayName: 'Cem' };

  it.each<[string, HubThread, object]>([
    [
      'an announcement of a colleague, whose name is no markup',
      thread('ANNOUNCEMENT_NOTIFICATION', { employee: { displayName: '<i>Ana</i>' } }),
      { message: '<b>&lt;i&gt;Ana&lt;/i&gt;</b> hasShared', date: 100 },
    ],
    [
      'an announcement of HR, whoever typed it',
      thread('ANNOUNCEMENT_NOTIFICATION', { employee: ana, isHRCreated: true }),
      { message: '<b>Company HR</b> hasShared', person: hr },
    ],
    [
      'an announcement without an author',
      thread('ANNOUNCEMENT_NOTIFICATION', { description: 'News' }),
      { message: 'News', person: { displayName: 'HR' } },
    ],
    [
      'a shared announcement of HR, without the date that nobody tells',
      thread('ANNOUNCEMENT_NOTIFICATION_SHARE', { employee: ana, reference: { createdBy: 'Cem', isHRCreated: true } }),
      { message: '<b>Company HR</b> hasShared', person: hr, date: '' },
    ],
    [
      'a shared meeting, with its own author and date',
      thread('MEETING_LOGS_NOTIFICATION_SHARE', { employee: ana, reference: { ...byCem, clientName: 'X', location: 'Kiel' } }),
      { message: '.meetingLogCardTitleMsg empName=Cem clientName=X location=Kiel', person: cem, date: 50, location: 'Kiel' },
    ],
    [
      'a shared call that does not tell its date',
      thread('CALL_LOGS_NOTIFICATION_SHARE', { employee: ana, reference: { createdBy: 'Cem', contactName: 'X' } }),
      { message: 'callLogCardTitleMsg contactor=Cem contacted=X', date: 100 },
    ],
    [
      'approved goals',
      thread('APPROVE_SCORECARD_EMPINFO', { employee: ana, subEmployee: ben }),
      { message: 'approve_scorecard_info employeeName=Ben supervisorName=Ana', person: ana },
    ],
    [
      'verified goals inside a share: the one whom it was shared with has no part in them',
      thread('VERIFY_SCORECARD_EMPINFO_SHARE', {
        employee: ana,
        subEmployee: ben,
        reference: { ...byCem, employeeName: 'Dan' },
      }),
      { message: 'verify_scorecard_empinfo immSupervisorName=Dan supervisorName=Cem', person: cem },
    ],
    [
      'one new member',
      thread('MISSION_MEMBERS_INFO', { employee: ana, participantsCount: 1, reference: { missionName: 'M' } }),
      { message: 'singleMissionMemberInfo supervisor=Ana missionName=M' },
    ],
    [
      'two new members',
      thread('MISSION_MEMBERS_INFO', { employee: ana, participantsCount: 2, reference: { missionName: 'M' } }),
      { message: 'multipleMissionMembersHeading participantsCount=1 supervisor=Ana missionName=M' },
    ],
  ])('%s', (_, item, expected) => {
    expect(head(item)).toMatchObject(expected);
  });
});

describe('where a card leads', () => {
  const about = { employee: ana, reference: { missionId: 9 } };

  it.each<[types: string, page: string, params: object]>([
    ['SCORECARD_PUBLISHED SCORECARD_PUBLISHED_SHARE', 'ScorecardPublishDetails', { threadId: 5, from: 'PUBLISH' }],
    ['APPROVE_SCORECARD_EMPINFO APPROVE_SCORECARD_EMPINFO_SHARE', 'ScorecardPublishDetails', { threadId: 5, from: 'APPROVE' }],
    ['VERIFY_SCORECARD_EMPINFO VERIFY_SCORECARD_EMPINFO_SHARE', 'ScorecardPublishDetails', { threadId: 5, from: 'VERIFY' }],
    [
      'APPROVE_REVIEW_EMPINFO APPROVE_REVIEW_EMPINFO_SHARE',
      'PublishedScorecardReviewDetails',
      { page: 'hub', threadId: 5, from: 'APPROVE', employee: ana },
    ],
    [
      'VERIFY_REVIEW_EMPINFO VERIFY_REVIEW_EMPINFO_SHARE',
      'PublishedScorecardReviewDetails',
      { page: 'hub', threadId: 5, from: 'VERIFY', employee: ana },
    ],
    [
      'EMPLOYEE_KPI_REVIEW_FEEDBACK',
      'KpiFeedbackReview',
      { ThingsToKnow: true, threadData: thread('EMPLOYEE_KPI_REVIEW_FEEDBACK', about) },
    ],
    ['MISSION_INVITATION_INFO', 'JoinMissionDetailPage', { missionId: 9, comingFrom: 'HubPage' }],
    ['MISSION_MEMBERS_INFO MISSION_OWNERS_INFO', 'MissionPage', { id: 9, comingFrom: 'HubPage' }],
  ])('%s: %s', (types, page, params) => {
    for (const item of types.split(' ').map(type => thread(type, about)))
      expect(rowOf(item).open!(item, tools, 'hub')).toEqual({ page, params });
  });
});

describe('logs', () => {
  const lines = (type: string, reference: object) =>
    logDetails(thread(type, { reference: reference as HubThread['reference'] })).map(({ text }) => text);

  it('tells of a meeting what is known, and of a call always who and which number', () => {
    expect(lines('MEETING_LOGS_NOTIFICATION', { product: 'A & B' })).toEqual(['A &amp; B']);
    expect(lines('CALL_LOGS_NOTIFICATION', { product: 'A & B' })).toEqual(['', '', 'A &amp; B']);
  });

  it('offers to call the number, whatever else stands in it', () => {
    expect(lines('MEETING_LOGS_NOTIFICATION', { contactNumber: '+49 (40) 5"><b>' })).toEqual([
      '<a dir="ltr" href="tel:+49405">+49 (40) 5&quot;&gt;&lt;b&gt;</a>',
    ]);
  });

  it.each([
    [undefined, ''],
    [null, ''],
    ['null', ''],
    ['undefined', ''],
    ['Nullified', 'Nullified'],
  ])('reads %s as own words "%s"', (logDescription, words) => {
    expect(ownWords(thread('CALL_LOGS_NOTIFICATION', { reference: { logDescription } }))).toBe(words);
  });

  it('cuts words from 58 letters on', () => {
    expect([57, 58].map(length => isLong('x'.repeat(length)))).toEqual([false, true]);
  });
});

it('sorts what came with an announcement, and leaves out what must not be opened', () => {
  const contentData = {
    imageURL: ['a b.jpg', 'plan%201.png', 'REPORT.PDF'],
    videoURL: ['https://www.youtube.com/embed/abc', 'https://videos.example/1', 'javascript:alert(1)'],
    linkURL: ['https://ok.example', 'data:text/html,x'],
  };
  expect(announcementOf(thread('ANNOUNCEMENT_NOTIFICATION', { description: 'Title', reference: { contentData } }))).toEqual({
    title: 'Title',
    text: undefined,
    pictures: ['a%20b.jpg', 'plan%25201.png'],
    files: ['REPORT.PDF'],
    videos: ['https://www.youtube.com/embed/abc'],
    links: ['https://ok.example', 'https://videos.example/1'],
  });
});
