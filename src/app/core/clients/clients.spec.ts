import { TestBed } from '@angular/core/testing';
import { firstValueFrom, lastValueFrom } from 'rxjs';
import { coreTestBed, type FakeHttp, loginRow } from '../../../test/core';
import type { EmployeeInfo } from '../records/employee';
import type { InviteeResponse } from '../records/feedback';
import { Failure, Unanswered } from '../server/failure';
import { Session } from '../server/session';
import { CompetencyProvider } from './competency.provider';
import { getPayload, getPayloadProvideFeedbackComments } from './competency.rules';
import { HubProvider } from './hub.provider';
import { KudosProvider } from './kudos.provider';
import { ownGauge, shownScores, teamGauge } from './profile.rules';
import { ProfileProvider } from './profile.provider';
import { ProfileinfoProvider } from './profileinfo.provider';

const employee = {
  employeeUniqueKey: 'me',
  tenantUniqueKey: 'tenant',
  tenantName: 'Harbour',
  tenantType: 'ENTERPRISE',
  employeeCode: 'HV7',
  email: 'me@harbour.example',
  primarySupervisor: { id: 2 },
} as EmployeeInfo;

describe('clients of the services', () => {
  let http: FakeHttp;

  beforeEach(async () => {
    const bed = await coreTestBed();
    http = bed.http;
    await bed.dbAccess.saveLogin(loginRow(60));
    const session = TestBed.inject(Session);
    await session.restore();
    session.employee.set(employee);
    http.on('/', { data: '{"ok":1}' });
  });

  const last = () => {
    const { url, body } = http.requests.at(-1)!;
    return [url.replace('https://server.example', ''), body];
  };

  it('asks for an audience with a search text only when there is one', async () => {
    const kudos = TestBed.inject(KudosProvider);
    await kudos.searchOrganisation(1, '', [5]);
    expect(last()).toEqual(['/epms/v1/mobileApp/kudos/organisation?pageNumber=1', { employeeIds: [5] }]);
    await kudos.searchOrganisation(2, 'R&D', []);
    expect(last()[0]).toBe('/epms/v1/mobileApp/kudos/organisation?searchKey=R%26D&pageNumber=2');
    await kudos.searchMyTeamAudience('', []);
    expect(last()[0]).toBe('/epms/v1/mobileApp/kudos/myTeamAudience');
    await kudos.searchEmployee('');
    expect(last()[0]).toBe('/epms/v1/mobileApp/kudos/employees?searchKey=');
  });

  it.each([
    ['a list', [{ annualScoreLabel: '2025' }], 1],
    ['a list in a record', { success: true, data: [{ annualScoreLabel: '2025' }] }, 1],
    ['a record without one', { data: null }, 0],
  ])('reads the ratings of the years from %s', async (_, answer, count) => {
    http.on('/', { data: JSON.stringify(answer) });
    expect(await lastValueFrom(TestBed.inject(ProfileProvider).getAnnualScore())).toHaveLength(count);
  });

  it('says who asks the career service, and about whom', async () => {
    const profileinfo = TestBed.inject(ProfileinfoProvider);
    await profileinfo.ask('getSuggestedskills', { searchText: 'co' });
    expect(last()).toEqual([
      '/career/api/v1/op/getSuggestedskills',
      {
        userID: 'me',
        tenantUniqueKey: 'tenant',
        tenantName: 'Harbour',
        tenantType: 'ENTERPRISE',
        employeeCode: 'HV7',
        email: 'me@harbour.example',
        searchText: 'co',
      },
    ]);
    await profileinfo.ask('getCurrentRoleTenantType', { userID: 'you' });
    expect(last()[1]).toMatchObject({ userID: 'you' });
    await profileinfo.ask('getCurrentRoleTenantType', { userID: undefined });
    expect(last()[1]).toMatchObject({ userID: 'me' });
  });

  it("takes courses from the user's recommendations", async () => {
    await TestBed.inject(ProfileinfoProvider).getCoursesDetailsTenantType(['futureRole']);
    expect(last()).toEqual([
      '/career/api/v1/learningRecommendations/getCoursesDetailsTenantType/me',
      {
        tenantUniqueKey: 'tenant',
        tenantType: 'ENTERPRISE',
        tenantName: 'Harbour',
        userID: 'me',
        recommendations: ['futureRole'],
      },
    ]);
  });

  it('lists jobs by date unless told otherwise', async () => {
    await TestBed.inject(ProfileinfoProvider).getMyPostedJobs({ page: 2, limit: 25, status: 'All' });
    expect(last()).toEqual([
      '/career/api/v1/postedJobs/getMyPostedJobs?page=2&limit=25',
      {
        userID: 'me',
        status: 'All',
        tenantUniqueKey: 'tenant',
        limit: 25,
        pageIndex: 2,
        restrictions: [],
        searchText: '',
        sourceType: [],
        sortBy: 'date',
        sortOrder: 'descending',
      },
    ]);
  });

  it('searches the company with every filter named', async () => {
    await TestBed.inject(ProfileinfoProvider).searchEmployees('  ');
    const [url, body] = last();
    expect(url).toBe('/epms/v1/webAdmin/employee');
    expect(body).toMatchObject({ nameOrCodeOrEmail: '', pageSize: 10, page: 1, primarySupervisorCods: [], programId: null });
    expect(Object.keys(body as object)).toHaveLength(29);
  });

  it('reads published items of the user by the year alone', async () => {
    const profile = TestBed.inject(ProfileProvider);
    await firstValueFrom(profile.getProfileInfo(2026));
    expect(last()[0]).toBe('/epms/v1/mobileApp/loadProfileInfo?year=2026');
    await firstValueFrom(profile.getProfileInfo(2026, 8, 1));
    expect(last()[0]).toBe('/epms/v1/mobileApp/loadProfileInfo?employeeId=8&year=2026&page=1');
  });

  it("takes neither a colleague's words nor the post just before for one whose answer got lost", async () => {
    TestBed.inject(Session).employee.set({ employeeId: 7 } as EmployeeInfo);
    const hasArrived = (type: string, by: number) => {
      http.on('/', { data: JSON.stringify({ tasks: [{ id: 1, type, createdOn: Date.now(), employee: { id: by } }] }) });
      const arrived = TestBed.inject(HubProvider).unlessInHub(type, () => true);
      return arrived(new Unanswered()).catch(() => false);
    };
    expect(await hasArrived('ANNOUNCEMENT', 8)).toBe(false);
    expect(await hasArrived('KUDOS', 7)).toBe(true);
    expect(await hasArrived('KUDOS', 7)).toBe(false);
  });

  it.each(['', '0', 'null', 'false', '{"success":false}'])(
    'feedback that is answered with "%s" has not been taken',
    async data => {
      http.on('/', { data });
      const change = TestBed.inject(CompetencyProvider).change('submitFeedback', { responseCommentList: [] });
      await expect(change).rejects.toBeInstanceOf(Failure);
    },
  );

  it('names a review in the report only when there is one', async () => {
    const asked: string[] = [];
    vi.spyOn(http, 'sendForBytes').mockImplementation(async ({ url }) => {
      asked.push(url.split('?')[1]);
      return {
        status: 200,
        data: new Blob(),
        headers: { 'content-disposition': 'attachment; filename="../Team 1.xlsx"' },
        url,
      };
    });
    const competency = TestBed.inject(CompetencyProvider);
    expect((await competency.downloadTeamReportAsExcel('EXCEL', 3)).fileName).toBe('Team 1.xlsx');
    await competency.downloadTeamReportAsExcel('EXCEL', 3, 4);
    expect(asked).toEqual([
      'reportFormat=EXCEL&scorecardId=3&client=BRIMVEL',
      'reportFormat=EXCEL&scorecardId=3&reviewId=4&client=BRIMVEL',
    ]);
  });
});

describe('feedback answers', () => {
  const answer = (id: number, type: string, questionOptionId?: number | null) =>
    ({ id, questionId: id, type, questionOptionId, reasonDescription: '', marks: 4, isNA: false }) as never;
  const entry = (...responseAnswerList: never[]): InviteeResponse => ({
    employeeId: 5,
    questionnaireResponseId: 50,
    responseCommentList: [],
    responseAnswerList,
  });
  const rated = answer(1, 'RANGE_SCORING', 11);
  const unrated = answer(2, 'STAR_RATING');
  const open = answer(3, 'OPEN_ENDED_QUESTION', null);

  it('keeps a draft with gaps, but does not go on with one', () => {
    expect(getPayload([entry(rated, unrated)], 'saveNext')).toEqual([]);
    expect(getPayload([entry(rated, unrated)], 'save')[0].responseAnswerList).toEqual([
      { id: 1, questionId: 1, questionOptionId: 11, reasonDescription: '', marks: 4 },
      { id: 2, questionId: 2, questionOptionId: null, reasonDescription: '' },
    ]);
    expect(getPayload([entry(rated, open)], 'saveNext')).toHaveLength(1);
  });

  it('sends the comments about a colleague with their answers, without marks', () => {
    const comments = [{ comment: 'Clear', queResponseCommentCategoryId: 1 }];
    // One read gives the id as a text, and another as a number.
    expect(getPayloadProvideFeedbackComments(comments, [entry(rated)], { employeeId: '5' as never })).toEqual({
      questionnaireResponseId: 50,
      responseCommentList: comments,
      responseAnswerList: [{ id: 1, questionId: 1, questionOptionId: 11, reasonDescription: '' }],
    });
    expect(getPayloadProvideFeedbackComments(comments, [entry(rated)], { employeeId: 6 })).toEqual({
      responseCommentList: comments,
    });
  });
});

it('shows a gauge for each score that there is', () => {
  const scores = { showScore: true, myScore: 4.2, myScorePercentage: 83.6, myScoreColor: '#40c956' };
  expect(ownGauge(scores)).toEqual({ status: 84, color: '#40c956', title: '4.2' });
  expect(teamGauge(scores)).toBeUndefined();
  expect(shownScores(scores)).toBe(scores);
  expect(shownScores({ ...scores, showScore: false })).toBeUndefined();
});
