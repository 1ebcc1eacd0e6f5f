import { escapeValues } from '@core/display/escape';
import type { EmployeeInfo } from '@core/records/employee';
import type { HubThread } from '@core/records/hub';
import type { CardHost, CardTools } from '@ui/cards/card-rows';
import { picturesOf } from './features/coaching/cards/coach-in.rules';
import { cards } from './cards';

/** Texts as their key and what is put into them, in the order of the names. */
const written = (key: string, values = {}) =>
  [
    key,
    ...Object.entries(escapeValues(values))
      .sort()
      .map(([name, value]) => `${name}=${value ?? ''}`),
  ].join(' ');

const answers: Record<string, unknown> = {};
const asked: unknown[] = [];
const tools: CardTools = {
  text: written,
  variantText: (key, values) => written(`.${key}`, values),
  user: { employeeId: 7, employeeUniqueKey: 'key-7', tenantUniqueKey: 'tenant' } as EmployeeInfo,
  sender: (isHR, otherwise) => (isHR ? { displayName: 'HV People' } : (otherwise ?? { displayName: 'HR' })),
  ask: async <T>(path: string, body?: unknown, values?: object) => {
    asked.push([path, body ?? values]);
    return answers[path] as T;
  },
  read: () => {
    throw new Error('Nothing is read here');
  },
};

const rowOf = (type: string) => cards.know.find(row => [...row.codes, ...(row.shared ?? [])].includes(type))!;
const thread = (type: string, more: Partial<HubThread> = {}): HubThread => ({
  id: 5,
  type,
  createdOn: 100,
  employee: { id: 1, displayName: 'Ann' },
  subEmployee: { id: 2, displayName: 'Ben' },
  ...more,
});
const people = (...names: string[]) => names.map((displayName, index) => ({ id: index + 1, displayName }));

const half = { programName: 'Growth', startDate: '1 Jan', endDate: '30 Jun' };
const source = { createdBy: 'Cem', createdWith: 'Dee', participantsCount: 5 };

describe('head of a card about people', () => {
  it.each<[string, HubThread, unknown, object, CardHost?]>([
    [
      'names who published a review',
      thread('PUBLISHED_SCORECARD_REVIEW', { reference: half }),
      undefined,
      {
        message: '.supPublishedScorecardReviewTitleInHub endDate=30 Jun programName=Growth startDate=1 Jan supervisor=Ben',
        person: { id: 2, displayName: 'Ben' },
        date: 100,
      },
    ],
    [
      'names HR when HR published it',
      thread('PUBLISHED_SCORECARD_REVIEW', { reference: { isHRCreated: true } }),
      undefined,
      { person: { displayName: 'HV People' }, message: expect.stringContaining('supervisor=HV People') },
    ],
    [
      'tells the state of a review on a profile',
      thread('PUBLISHED_SCORECARD_REVIEW', { reference: half }),
      undefined,
      { message: expect.stringMatching(/^\.supPublishedScorecardReviewTitle .*state=reviewCompleted supervisor=Ben/) },
      'profile',
    ],
    [
      'names the reviewer on a profile, also when HR published it',
      thread('PUBLISHED_SCORECARD_REVIEW', { reference: { isHRCreated: true } }),
      undefined,
      { person: { displayName: 'Ben' }, message: expect.stringContaining('supervisor=Ben') },
      'profile',
    ],
    [
      'leaves the supervisor out where nobody is named',
      thread('PUBLISHED_SCORECARD_REVIEW', { reference: half, employee: undefined }),
      undefined,
      { message: expect.stringMatching(/^publishedScorecardReviewTitle /) },
      'profile',
    ],
    [
      'takes author and date of a shared review from its source',
      thread('PUBLISHED_SCORECARD_REVIEW_SHARE', { reference: { ...half, ...source } }),
      undefined,
      {
        message: expect.stringContaining('supervisor=Cem'),
        person: { displayName: 'Cem' },
        date: undefined,
      },
    ],
    [
      'says of an open check-in no period',
      thread('CHECKINS_REVIEW_PUBLISHED', { reference: { programName: 'Growth' } }),
      undefined,
      { message: 'infoOpenCheckIn pgmName=Growth supervisor=Ben' },
    ],
    [
      'counts nobody beside coach and coached',
      thread('COACHIN_NOTIFICATION', { participantsCount: 2 }),
      undefined,
      { message: expect.stringMatching(/^hasCoachedInPost count=0/), others: 0 },
    ],
    [
      'counts the third on a coaching talk',
      thread('COACHIN_NOTIFICATION', { participantsCount: 3, ccemployee: true }),
      { data: { location: 'Pier 4' } },
      {
        message: 'hasCCCoachedInPostWithCount count=1 location=Pier 4 name=Ben supervisor=Ann',
        others: 1,
        location: 'Pier 4',
        date: 100,
      },
    ],
    [
      'reads a shared coaching talk from its source',
      thread('COACHIN_NOTIFICATION_SHARE', { participantsCount: 2, reference: source }),
      { data: { createdOn: 60 } },
      { message: 'hasCoachedInPostWithCount count=3 location= name=Dee supervisor=Cem', others: 3, date: 60 },
    ],
    [
      'tells who was asked to coach',
      thread('COACH_IN_RESPONSE', { coachInType: 'CONDUCTED_AS_COACH' }),
      { coachInEmployeesIdentity: people('Eva', 'Finn', 'Gus') },
      { message: 'coachinNotificationResponseAsCoachWithCount count=2 empName=Ben inviteeName=Eva' },
    ],
    [
      'tells whom the feedback of colleagues is about',
      thread('COMPETENCY_FEEDBACK_PROVIDED'),
      undefined,
      { message: expect.stringContaining('name=Ann') },
    ],
    [
      'tells who invited whom',
      thread('COACH_IN_RESPONSE', { coachInType: 'COACH_IN_INVITATION' }),
      { coachInEmployeesIdentity: people('Eva') },
      { message: 'coachinNotificationResponseWithoutCount count=0 empName=Ann inviteeName=Eva' },
    ],
    [
      'says little of answers that it does not know',
      thread('COACH_IN_RESPONSE', { coachInType: 'COACH_IN_INVITATION' }),
      { coachInEmployeesIdentity: [] },
      { message: 'coachInInvitation empName=Ann' },
    ],
    [
      'says nothing of answers before they are read',
      thread('COACH_IN_RESPONSE', { coachInType: 'COACH_IN_REQUEST' }),
      undefined,
      { message: '' },
    ],
    [
      'speaks to the one who was praised',
      thread('KUDOS_INFO'),
      { count: 3, sampleEmployee: { id: 7, displayName: 'Me' } },
      { message: 'kudosForYou name=Me supervisor=Ann and', others: 2 },
    ],
    [
      'names the one who was praised',
      thread('KUDOS_INFO'),
      { count: 2, sampleEmployee: { id: 2, displayName: 'Ben' } },
      { message: 'kudosForSomebody name=Ben supervisor=Ann alongWith', others: 1 },
    ],
    [
      'names giver and receiver before the kudos are there',
      thread('KUDOS_INFO'),
      undefined,
      { message: 'kudosForSomebody name=Ben supervisor=Ann', others: 0 },
    ],
    [
      'shows the text of a job card, without its id and as text',
      thread('CAREER_MATCHMAKER_INFO', { description: 'Apply <img src=x onerror=alert(1)> now||job-1||rest' }),
      undefined,
      { message: '<b>Ben</b><br>Apply &lt;img src=x onerror=alert(1)&gt; now' },
    ],
  ])('%s', (_, item, loaded, expected, host = 'hub') => {
    expect(rowOf(item.type).head(item, tools, host, loaded)).toMatchObject(expected);
  });

  it('names no sharer on a review that allows nothing', () => {
    const { sharer } = rowOf('PUBLISHED_SCORECARD_REVIEW_SHARE');
    const head = { message: 'Ann shared this', date: 100, others: 2 };
    expect(sharer!(head, thread('', { actionList: [] }))).toEqual({ message: '', date: 100, others: 0 });
    expect(sharer!(head, thread('', { actionList: ['LIKE'] }))).toEqual(head);
  });
});

describe('a tap on a card about people', () => {
  const task = (type: string, more: Partial<HubThread> = {}) => expect.objectContaining({ id: 5, type, ...more });
  const verification = (type: string) => ({ emp: { id: 1, displayName: 'Ann' }, threadGroupType: type, threadId: 5 });

  it.each<[string, Partial<HubThread>, string, object | undefined]>([
    ['PUBLISHED_SCORECARD_REVIEW', {}, 'PublishedScorecardReviewDetails', { page: 'hub', threadId: 5, from: 'PUBLISH' }],
    ['PUBLISHED_COMPETENCY_SHARE', {}, 'CompetencySnapshotPage', { isPush: true, threadId: 5 }],
    ['CHECKINS_REVIEW_PUBLISHED', { reference: { checkinsId: 31 } }, 'CheckInInfoDetails', { checkinsId: 31 }],
    ['SCORECARD_REJECTED_INFO', { reference: { scorecardId: 32 } }, 'UpdateScorecardPage', { scorecardId: 32 }],
    ['SCORECARD_ACKNOWLEDGED_INFO', {}, 'PerformanceVerifyPage', verification('SCORECARD_ACKNOWLEDGED_INFO')],
    ['THIRD_LEVEL_REVIEW_EMPINFO', {}, 'PerformanceVerifyPage', verification('THIRD_LEVEL_REVIEW_EMPINFO')],
    [
      'COMPETENCY_FEEDBACK_PROVIDED',
      {},
      'FeedbackEmployeeListPage',
      { task: task('COMPETENCY_FEEDBACK_PROVIDED'), markAsRead: true },
    ],
    [
      'COACH_IN_RESPONSE',
      { coachInType: 'COACH_IN_REQUEST', coachInId: 33 },
      'ViewCoachin',
      { task: task('COACH_IN_RESPONSE', { coachInId: 33 }), coachInType: 'COACH_IN_REQUEST', type: 'COACH_IN_RESPONSE' },
    ],
    ['KUDOS_INFO', { reference: { missionId: 34 } }, 'MissionPage', { id: 34, comingFrom: 'HubPage' }],
    ['MISSION_GLOBAL_INFO', { reference: { missionId: 35 } }, 'JoinMissionDetailPage', { missionId: 35 }],
    ['CAREER_SKILLS_INFO', {}, 'SkillsAssessPage', undefined],
    ['CAREER_MATCHMAKER_OWNER_INFO', {}, 'JobsPage', { set: 'allPostedJobs' }],
  ])('%s', (type, more, page, params) => {
    expect(rowOf(type).open!(thread(type, more), tools, 'hub')).toEqual({ page, ...(params && { params }) });
  });

  it('asks for the job first, and says when it is gone', async () => {
    const path = '/career/api/v1/op/getAJobDeatailsForComponent';
    const open = (type: string) => rowOf(type).open!(thread(type, { description: 'Text||job-1||rest' }), tools, 'hub');
    answers[path] = { _id: 'job-1' };
    expect(await open('CAREER_MATCHMAKER_INFO')).toEqual({
      page: 'JobDetailsPage',
      params: { jobDetails: { _id: 'job-1' }, type: 'fromComponent' },
    });
    expect(await open('CAREER_MATCHMAKER_APPLIED_INFO')).toMatchObject({ params: { type: 'Applied' } });
    expect(asked[0]).toEqual([path, expect.objectContaining({ job_id: 'job-1', userID: 'key-7', tenantUniqueKey: 'tenant' })]);
    answers[path] = '';
    await expect(open('CAREER_MATCHMAKER_INFO')).rejects.toMatchObject({ error: '{"message":"jobIsGone"}' });
  });
});

it('offers the picture of kudos to those who got them', () => {
  const offer = (id: number) => rowOf('KUDOS_INFO').download!(thread('KUDOS_INFO'), tools, { sampleEmployee: { id } });
  expect(offer(7)).toBeTypeOf('function');
  expect(offer(8)).toBeUndefined();
});

it.each([
  [{ ImageUrl: ['/a.png', '/b.png'] }, ['/a.png', '/b.png']],
  [JSON.stringify({ ImageUrl: JSON.stringify(['/a.png']) }), ['/a.png']],
  ['{"ImageUrl"', []],
  [null, []],
])('reads the pictures of a coaching talk from %j', (contentData, pictures) => {
  expect(picturesOf(contentData)).toEqual(pictures);
});
