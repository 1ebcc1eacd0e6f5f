/*
 * Checks the review cards through their tables: which page a to-do or a piece of news opens, with
 * which parameters, and which words and person it shows. The helpers from test/cards look up the
 * row for a type and call it with fake tools. These tools write a text as its key followed by
 * name=value pairs, with a leading dot where variantText was used, so an expected message shows
 * the key, the values and the method. BuildConfig and tools.user are shared by the tests and must
 * be left as they were.
 */
import { BuildConfig } from '@core/config/build-config';
import type { HubTask, HubThread } from '@core/records/hub';
import type { CardHost, CardTools } from '@ui/cards/card-rows';
import { ana, ben, cleo, hr, hubOf, thread, todosOpen, tools } from '../../../../test/cards';
import { reviewCards } from './rows';

/**
 * Unless a test overrides it, the thread of the helpers has id 5, date 100, Ana as employee and
 * Ben as subEmployee; many expectations below rest on that.
 */
const { head, newsRow, open, todo } = hubOf(reviewCards);
const programName = 'Growth';
const group = { threadGroupId: 10 };
const ofType = ({ type }: HubTask) => ({ ...group, threadGroupType: type });

// The first column may hold several types, separated by a space, that open the same page with the
// same kind of parameters. The function builds the expected parameters from the task. Types that
// share a page can still differ in `from`, so they need rows of their own.
todosOpen(reviewCards, [
  ['APPRAISAL_SATISFACTION', 'AppraisalSatisfactionMain', task => ({ task }), 'opened'],
  [
    'SUBMIT_SCORECARD_REVIEW REJECT_SCORECARD_REVIEW',
    'SubmitScorecardReviewDetails',
    task => ({ ...group, threadType: task.type, taskData: task }),
    'shown',
  ],
  ['APPROVE_SCORECARD_REVIEW REJECT_APPROVE_SCORECARD_REVIEW', 'PerformanceReviewSelectEmpPage', ofType, 'shown'],
  ['HR_VERIFY_SCORECARD_REVIEW', 'PerformanceReviewSelectEmpPage', task => ({ ...ofType(task), from: 'peformance_review' })],
  [
    'KPI_REVIEW_FEEDBACK',
    'PerformanceReviewSelectEmpPage',
    task => ({ ...group, threadData: task, from: 'KPI_FEEDBACK' }),
    'shown',
  ],
  [
    'VERIFY_SCORECARD_REVIEW',
    'PerformanceVerifySelectEmpPage',
    task => ({ ...ofType(task), from: 'PERFORMANCE_REVIEW' }),
    'shown',
  ],
  [
    'THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW',
    'PerformanceVerifySelectEmpPage',
    task => ({ ...ofType(task), from: 'peformance_review' }),
  ],
]);

describe('words of a to-do', () => {
  // The translation is global, and a test below sets it to 'Kvt'; without the reset later tests
  // would get the texts of that variant. The void keeps the arrow function from returning the
  // assigned string to the test runner.
  afterEach(() => void (BuildConfig.translation = 'default'));

  // The expected programCount is the number of further programs, one less than in the task: 3
  // gives 2, and 1 gives 0. Only a remainder above zero takes the text WithCount, however many
  // employees are listed. A final review names the first employee in its action, even if there are
  // two. For goals, an employee listed twice counts once: Ana and Ana take the text for one, while
  // Ana, Ben and Ana take the one for several.
  it.each<[string, Partial<HubTask> & { type: string }, message: string, action: string]>([
    [
      'final review in one program',
      { type: 'APPROVE_SCORECARD_REVIEW', isFinal: true, programName, programCount: 1, userInfoList: [ana] },
      '.approveScoreCardReviewFinal programName=Growth programCount=0',
      '.approveReviewTitleCard empName=Ana',
    ],
    [
      'final reviews in three programs',
      { type: 'APPROVE_SCORECARD_REVIEW', isFinal: true, programName, programCount: 3, userInfoList: [ana, ben] },
      '.approveScoreCardReviewFinalWithCount programName=Growth programCount=2',
      '.approveReviewTitleCard empName=Ana',
    ],
    [
      'final review without a program',
      { type: 'APPROVE_SCORECARD_REVIEW', isFinal: true, programCount: 0, userInfoList: [ana] },
      '',
      '.approveReviewTitleCard empName=Ana',
    ],
    [
      'two reviews in three programs',
      { type: 'REJECT_APPROVE_SCORECARD_REVIEW', programName, programCount: 3, userInfoList: [ana, ben] },
      '.approveScoreCardReviewWithCount programName=Growth programCount=2',
      '.approveScoreCardReviewBodyTitle',
    ],
    [
      'two reviews in one program: there are no further ones to count',
      { type: 'APPROVE_SCORECARD_REVIEW', programName, programCount: 1, userInfoList: [ana, ben] },
      '.approveScoreCardReview programName=Growth programCount=0',
      '.approveScoreCardReviewBodyTitle',
    ],
    [
      'goals of one employee, told twice',
      { type: 'KPI_REVIEW_FEEDBACK', subEmployee: cleo, userInfoList: [ana, ana] },
      '.kpiFeedbackReview supervisorName=Cleo employeeName=Ana',
      '.reviewKpi',
    ],
    [
      'goals of two employees, one told twice',
      { type: 'KPI_REVIEW_FEEDBACK', subEmployee: cleo, userInfoList: [ana, ben, ana] },
      '.kpiFeedbackReviewMultiple supervisorName=Cleo employeeName=Ana',
      '.reviewKpi',
    ],
  ])('%s', (_, task, message, action) => {
    // Compares these two properties only; whatever else the card has is not looked at.
    expect(todo(task)).toMatchObject({ message, action });
  });

  // Here programCount carries employees: 5 in total less Ana, who is named, makes 4. The two in
  // userInfoList would have made 1, so the total must win over the length of the list.
  it('counts the employees of a final review in one variant only', () => {
    const task = { type: 'APPROVE_SCORECARD_REVIEW', isFinal: true, programName, userInfoList: [ana, ben], totalUserCount: 5 };
    BuildConfig.translation = 'Kvt';
    expect(todo(task).action).toBe('.approveReviewTitleCardWithCount empName=Ana programName=Growth programCount=4');
  });
});

describe('whose picture a to-do shows', () => {
  // The last two rows differ on purpose: an empty list of users gives undefined, a missing
  // subEmployee an empty object. The row with Dan expects only the name to change, while the rest
  // of Ben's record stays.
  it.each<[string, Partial<HubTask> & { type: string }, person: object | undefined]>([
    ['HR, when it asks', { type: 'SUBMIT_SCORECARD_REVIEW', isHRCreated: true }, hr],
    ['whoever sent the self-review back', { type: 'REJECT_SCORECARD_REVIEW', subEmployee: ben }, ben],
    [
      'the name in the reference before any other',
      { type: 'REJECT_SCORECARD_REVIEW', subEmployee: ben, reference: { createdBy: 'Dan' } },
      { ...ben, displayName: 'Dan' },
    ],
    ['nobody, when nobody is told', { type: 'VERIFY_SCORECARD_REVIEW', userInfoList: [] }, undefined],
    ['nobody rather than HR', { type: 'KPI_REVIEW_FEEDBACK' }, {}],
  ])('%s', (_, task, person) => {
    // Unlike toMatchObject, toEqual fails on additional properties with a value, so the empty
    // object really means that nobody is named.
    expect(todo(task).person).toEqual(person);
  });
});

describe('acknowledging a review', () => {
  // The thread ids are 1 for 'Other' and 2 and 3 for the two of 'Growth', so opening 'Growth' has
  // to give 2, the first match and not the first of the list.
  const reviews = ['Other', programName, programName].map((scorecardName, index) => ({ scorecardName, threadId: index + 1 }));
  // Answers whatever is asked with the same list. The cast is needed because ask is generic and
  // its caller chooses T. The user is still the same object as in tools, since a spread copies
  // only one level.
  const asking: CardTools = { ...tools, ask: async <T>() => reviews as T };
  const openFor = (name: string) => todo({ type: 'SCORECARD_ACKNOWLEDGEMENT', programName: name }, asking).open();

  it('opens the first review of its program, with a copy of the employee', async () => {
    expect(await openFor(programName)).toEqual({
      page: 'PerformanceVerifyPage',
      params: { emp: { ...tools.user, threadId: 2 }, groupThId: 10, threadGroupType: 'SCORECARD_ACKNOWLEDGEMENT' },
    });
    // The user is shared with the other tests and, in the app, with other cards, so the thread id
    // may go only into a copy.
    expect(tools.user).not.toHaveProperty('threadId');
  });

  // No review is called 'Gone'. The promise has to reject instead of giving a page without a
  // thread.
  it('opens nothing without one', async () => {
    await expect(openFor('Gone')).rejects.toThrow();
  });
});

describe('head of news', () => {
  const half = { programName, startDate: '1 Jan', endDate: '30 Jun' };
  // Has no createdOn, so the shared review below expects an undefined date, although the thread
  // itself has 100.
  const source = { createdBy: 'Cem', createdWith: 'Dee', participantsCount: 5 };

  // The optional last column is the page that shows the card. The generated rows make the reader,
  // 'Me', the employee and expect Ben as the one who acted; their pattern allows both orders
  // because goals pass employeeName first and reviews supervisorName. In the last row Dan comes
  // from the reference and is told as immSupervisorName, not as an employee.
  it.each<[string, HubThread, object, CardHost?]>([
    [
      'names who published a review',
      thread('PUBLISHED_SCORECARD_REVIEW', { reference: half }),
      {
        message: '.supPublishedScorecardReviewTitleInHub supervisor=Ben programName=Growth startDate=1 Jan endDate=30 Jun',
        person: ben,
        date: 100,
      },
    ],
    [
      'names HR when HR published it',
      thread('PUBLISHED_SCORECARD_REVIEW', { reference: { isHRCreated: true } }),
      { person: hr, message: expect.stringContaining('supervisor=Company HR') },
    ],
    [
      'tells the state of a review on a profile',
      thread('PUBLISHED_SCORECARD_REVIEW', { reference: half }),
      { message: expect.stringMatching(/^\.supPublishedScorecardReviewTitle supervisor=Ben .*state=reviewCompleted/) },
      'profile',
    ],
    [
      'names the reviewer on a profile, also when HR published it',
      thread('PUBLISHED_SCORECARD_REVIEW', { reference: { isHRCreated: true } }),
      { person: ben, message: expect.stringContaining('supervisor=Ben') },
      'profile',
    ],
    [
      'leaves the supervisor out where nobody is named',
      thread('PUBLISHED_SCORECARD_REVIEW', { reference: half, employee: undefined }),
      { message: expect.stringMatching(/^publishedScorecardReviewTitle /) },
      'profile',
    ],
    [
      'takes author and date of a shared review from its source',
      thread('PUBLISHED_SCORECARD_REVIEW_SHARE', { reference: { ...half, ...source } }),
      { message: expect.stringContaining('supervisor=Cem'), person: { displayName: 'Cem' }, date: undefined },
    ],
    [
      'tells who approved whose goals',
      thread('APPROVE_SCORECARD_EMPINFO'),
      { message: 'approve_scorecard_info employeeName=Ben supervisorName=Ana', person: ana },
    ],
    ...['APPROVE_SCORECARD_EMPINFO', 'VERIFY_SCORECARD_EMPINFO', 'APPROVE_REVIEW_EMPINFO', 'VERIFY_REVIEW_EMPINFO'].map(
      (type): [string, HubThread, object] => [
        `knows whose step is told in ${type}, also where its reader is named first`,
        thread(type, { employee: { id: 7, displayName: 'Me' } }),
        {
          message: expect.stringMatching(/employeeName=Me supervisorName=Ben|supervisorName=Ben employeeName=Me/),
          person: ben,
        },
      ],
    ),
    [
      'takes whoever shares the approval of goals for their owner',
      thread('APPROVE_SCORECARD_EMPINFO_SHARE', { reference: { createdBy: 'Cem' } }),
      { message: 'approve_scorecard_info employeeName=Ana supervisorName=Cem' },
    ],
    [
      'names nobody whom verified goals were only shared with',
      thread('VERIFY_SCORECARD_EMPINFO_SHARE', { reference: { createdBy: 'Cem', createdOn: 50, employeeName: 'Dan' } }),
      { message: 'verify_scorecard_empinfo immSupervisorName=Dan supervisorName=Cem', person: { displayName: 'Cem' } },
    ],
  ])('%s', (_, news, expected, host) => {
    // A partial comparison, so a row that gives only a person or a message leaves the rest
    // unchecked.
    expect(head(news, undefined, host)).toMatchObject(expected);
  });

  // An empty actionList clears the message and sets others to 0 but keeps the date. A single
  // action is enough to get the sharer back unchanged.
  it('names no sharer on a review that allows nothing', () => {
    const { sharer } = newsRow('PUBLISHED_SCORECARD_REVIEW_SHARE');
    const shared = { message: 'Ann shared this', date: 100, others: 2 };
    expect(sharer!(shared, thread('', { actionList: [] }))).toEqual({ message: '', date: 100, others: 0 });
    expect(sharer!(shared, thread('', { actionList: ['LIKE'] }))).toEqual(shared);
  });
});

describe('a tap on news', () => {
  // Written out again instead of imported, so that a change of the parameters in the rows shows up
  // here.
  const verification = ({ type }: HubThread) => ({ emp: ana, threadGroupType: type, threadId: 5 });

  // The parameters are a function because some depend on the thread: verification needs its type,
  // and the KPI feedback gets the whole thread. The 'hub' of the first row is the page the card is
  // on; the APPROVE_REVIEW and VERIFY_REVIEW rows have it as a fixed value.
  it.each<[types: string, page: string, params: (news: HubThread) => object]>([
    ['PUBLISHED_SCORECARD_REVIEW', 'PublishedScorecardReviewDetails', () => ({ page: 'hub', threadId: 5, from: 'PUBLISH' })],
    ['SCORECARD_ACKNOWLEDGED_INFO THIRD_LEVEL_REVIEW_EMPINFO', 'PerformanceVerifyPage', verification],
    ['SCORECARD_PUBLISHED SCORECARD_PUBLISHED_SHARE', 'ScorecardPublishDetails', () => ({ threadId: 5, from: 'PUBLISH' })],
    [
      'APPROVE_SCORECARD_EMPINFO APPROVE_SCORECARD_EMPINFO_SHARE',
      'ScorecardPublishDetails',
      () => ({ threadId: 5, from: 'APPROVE' }),
    ],
    [
      'VERIFY_SCORECARD_EMPINFO VERIFY_SCORECARD_EMPINFO_SHARE',
      'ScorecardPublishDetails',
      () => ({ threadId: 5, from: 'VERIFY' }),
    ],
    [
      'APPROVE_REVIEW_EMPINFO APPROVE_REVIEW_EMPINFO_SHARE',
      'PublishedScorecardReviewDetails',
      () => ({ page: 'hub', threadId: 5, from: 'APPROVE', employee: ana }),
    ],
    [
      'VERIFY_REVIEW_EMPINFO VERIFY_REVIEW_EMPINFO_SHARE',
      'PublishedScorecardReviewDetails',
      () => ({ page: 'hub', threadId: 5, from: 'VERIFY', employee: ana }),
    ],
    ['EMPLOYEE_KPI_REVIEW_FEEDBACK', 'KpiFeedbackReview', threadData => ({ ThingsToKnow: true, threadData })],
  ])('%s: %s', (types, page, params) => {
    // Each type gets a thread of its own. The loop stops at the first type that fails, so later
    // ones in the same row go unreported until that one passes.
    for (const news of types.split(' ').map(type => thread(type))) expect(open(news)).toEqual({ page, params: params(news) });
  });
});
