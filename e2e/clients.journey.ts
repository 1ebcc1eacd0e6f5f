import { expect, test as base } from '@playwright/test';
import dayjs from 'dayjs';
import { startSampleServer } from '../sample-server/server';
import { competencyPaths } from '../src/app/core/clients/competency.paths';
import { kudosPaths } from '../src/app/core/clients/kudos.paths';
import { profilePaths } from '../src/app/core/clients/profile.paths';
import { coachinPaths } from '../src/app/features/coaching/coachin.paths';
import { jobPaths } from '../src/app/features/jobs/jobs.paths';
import { downloadProfilePath } from '../src/app/features/profile/resume.operations';
import { skillPaths } from '../src/app/features/skills/skills.operations';
import { careerPaths } from '../src/app/core/clients/profileinfo.paths';
import { address, type Values } from '../src/app/core/server/address';

// eslint-disable-next-line @typescript-eslint/no-explicit-any
type Answer = any;

interface Person {
  get(path: string, values?: Values): Promise<Answer>;
  post(path: string, body: object, values?: Values): Promise<Answer>;
}

/** Signs people in at a sample server of the test's own. No page: these services have none yet. */
const test = base.extend<{ signIn: (username: string) => Promise<Person> }>({
  // eslint-disable-next-line no-empty-pattern
  signIn: async ({}, use) => {
    const server = await startSampleServer({ port: 0 });
    await use(async username => {
      const login = await fetch(`${server.address}/epms/login`, {
        method: 'POST',
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify({ username, password: 'secret' }),
      });
      const headers = {
        'content-type': 'application/json',
        'x-auth-token': login.headers.get('x-auth-token')!,
        mrapikey: 'sample',
      };
      const ask = async (method: string, path: string, values?: Values, body?: object) => {
        const url = server.address + (path.startsWith('/career/') ? '' : '/epms') + address(path, values);
        const answer = await fetch(url, { method, headers, body: body && JSON.stringify(body) });
        const text = await answer.text();
        return text.startsWith('{') || text.startsWith('[') ? JSON.parse(text) : text;
      };
      return {
        get: (path, values) => ask('GET', path, values),
        post: (path, body, values) => ask('POST', path, values, body),
      };
    });
    await server.close();
  },
});

test('has something to show for every list and record', async ({ signIn }) => {
  const user = await signIn('manager');
  const { employeeUniqueKey: userKey, employeeId } = await user.get('/v1/mobileApp/employeeInfo/');
  // On New Year's Day nothing of the new year is published yet.
  const year = dayjs().subtract(1, 'week').year();
  const jobs = { searchText: '', restrictions: [], sourceType: [], sortBy: 'date', limit: 25, pageIndex: 1, status: 'All' };
  const [{ scorecardId }] = (await user.get(profilePaths.scorecards, { year })).data;
  const inTurn: [string, Values, object | undefined, (answer: Answer) => unknown][] = [
    [kudosPaths.config, {}, undefined, it => it.configHolder],
    [kudosPaths.badges, { type: 'TEAM' }, undefined, it => it],
    [kudosPaths.banners, {}, undefined, it => it],
    [kudosPaths.competencies, {}, undefined, it => it],
    [kudosPaths.myTeam, { searchKey: '' }, undefined, it => it.content],
    [kudosPaths.groups, { searchString: 'ru' }, undefined, it => it],
    [kudosPaths.organisation, { pageNumber: 2 }, { employeeIds: [employeeId] }, it => it.content],
    [kudosPaths.myTeamAudience, {}, { employeeIds: [] }, it => it],
    [kudosPaths.allOrganisation, {}, { employeeIds: [] }, it => it],
    [coachinPaths.history, {}, { employeeIds: [employeeId], page: 1, pageSize: 10 }, it => it.data.content],
    [coachinPaths.points, { page: 1, size: 10 }, undefined, it => it.data.rewardsThreadDataPage],
    [profilePaths.employee, { id: employeeId }, undefined, it => it.jobGrade],
    [profilePaths.scorecards, { year }, undefined, it => it.data],
    [profilePaths.competencyScorecards, { year }, undefined, it => it],
    [profilePaths.published, { year }, undefined, it => it.tasks],
    [profilePaths.team, {}, undefined, it => it],
    [profilePaths.overallScore, {}, undefined, it => [it.teamScore]],
    [competencyPaths.teamReport, { reportFormat: 'EXCEL' }, undefined, it => it],
    [competencyPaths.scorecardReport, { reportFormat: 'PDF', scorecardId }, undefined, it => it],
    [downloadProfilePath, {}, { userID: userKey }, it => it],
    [careerPaths.recommendedRoles, { userKey }, {}, it => it.recommendedTitles],
    [careerPaths.learningRecommendations, { userKey }, {}, it => it],
    [careerPaths.jobs, { page: 3 }, { ...jobs, pageIndex: 3 }, it => it.docs],
    [jobPaths.allPostedJobs, { page: 1 }, jobs, it => it.docs],
    [
      jobPaths.jobParser,
      {},
      { JobOrderFormat: 'JOBURL', jobURL: 'https://jobs.example/Data-analysis' },
      it => it.requiredSkills,
    ],
    [careerPaths.directory, {}, { nameOrCodeOrEmail: 'zanele', page: 1, pageSize: 10 }, it => it.content],
  ];
  for (const [path, values, body, read] of inTurn) {
    const answer = await (body ? user.post(path, body, values) : user.get(path, values));
    expect((read(answer) as unknown[] | undefined)?.length, `${path} ${JSON.stringify(answer).slice(0, 200)}`).toBeGreaterThan(
      0,
    );
  }
});

/** The newest thread of a kind in somebody's hub. What is pinned stands before it. */
const newestOf = async (person: Person, type: string) =>
  (await person.get('/v1/mobileApp/allInfos', { page: 0 })).tasks.find((thread: { type: string }) => thread.type === type);

test('brings kudos to those who get them', async ({ signIn }) => {
  const [manager, employee] = [await signIn('manager'), await signIn('employee')];
  const { content } = await manager.get(kudosPaths.employees, { searchKey: 'jonas' });
  const kudos = { badgeId: 1, bannerId: 2, type: 'INDIVIDUAL', reason: '', userGroupIds: [], audienceIds: [] };
  const text = { content: 'The sketches saved our week.', competencyTitle: 'Learning' };
  await manager.post(kudosPaths.post, { ...kudos, ...text, employeeIds: [content[0].id] });

  const newest = await newestOf(employee, 'KUDOS_INFO');
  expect(newest).toMatchObject({ isUnread: true, employee: { displayName: 'Maren Oduya' } });
  const got = await employee.get(kudosPaths.ofThread, { threadId: newest.id });
  expect(got).toMatchObject({ ...text, sampleEmployee: { displayName: 'Jonas Felber' } });
  expect(Number(got.count)).toBe(1);

  const refused = await manager.post(kudosPaths.post, { ...kudos, ...text, employeeIds: [] });
  expect(refused.message).toContain('somebody who gets them');
});

test('takes the answer to a coaching talk to whoever asked for it', async ({ signIn }) => {
  const [manager, employee] = [await signIn('manager'), await signIn('employee')];
  const [jonas] = await manager.get(coachinPaths.employees, { searchKey: 'jonas' });
  const tomorrow = new Date(Date.now() + 24 * 60 * 60 * 1000).toISOString();
  const times = {
    coachinDate: tomorrow,
    startTime: tomorrow,
    endTime: new Date(Date.parse(tomorrow) + 3_600_000).toISOString(),
  };
  const data = { title: 'The next step', description: 'Where to from here', location: 'Pier Street 4' };
  const talk = { coachInConductedAs: 'COACH', employeeIds: [jonas.id], attachmentList: [], data, ...times };
  await manager.post(coachinPaths.submit, talk);

  const toDo = async () =>
    (await employee.get('/v1/mobileApp/allTasks', { page: 0 })).tasks.find(
      (task: { type: string; description?: string }) => task.type === 'COACH_IN_TODO' && task.description === data.title,
    );
  const { coachInId } = await toDo();
  expect((await employee.get(coachinPaths.details, { coachInId })).data).toMatchObject(data);
  const answer = { coachInId, action: 'DECLINED', kind: 'COACH_IN_INVITATION' };
  await employee.post(coachinPaths.response, { id: 'On leave' }, answer);
  expect(await toDo()).toBeUndefined();

  expect((await newestOf(manager, 'COACH_IN_RESPONSE')).coachInId).toBe(coachInId);
  const { declined, unresolved } = await manager.get(coachinPaths.invitees, { coachInId });
  expect([declined[0].comments, unresolved]).toEqual(['On leave', []]);
});

test('keeps what people do for their career, and shows it to their lead only', async ({ signIn }) => {
  const [employee, manager, hr] = [await signIn('employee'), await signIn('manager'), await signIn('hr')];
  const ask = (person: Person, operation: string, fields: object) => person.post(careerPaths.operation, fields, { operation });
  const { employeeUniqueKey: userID } = await employee.get('/v1/mobileApp/employeeInfo/');
  const { employeeUniqueKey: lead } = await manager.get('/v1/mobileApp/employeeInfo/');

  const strength = async () => (await ask(employee, 'getProfileStrength', { userID })).missingSections;
  expect(await strength()).toContain('Languages');
  const languages = [{ text: 'Danish', profeciencyLevel: 'Fluent' }];
  await ask(employee, 'updateResume', { userID, path: 'profile.languagesKnown', value: languages });
  expect(await strength()).not.toContain('Languages');
  const part = await ask(manager, 'getUsersSelected', { userID, path: 'profile' });
  expect(part).toEqual({ profile: { languagesKnown: languages } });
  expect((await ask(employee, 'getUsersPost', { userID: lead })).message).toContain('only for the people concerned');
  const change = { userID, path: '__proto__.polluted', value: 1 };
  expect((await ask(employee, 'updateResume', change)).message).toBe('There is no such part of a profile');

  const courses = () => employee.post(careerPaths.learningRecommendations, {}, { userKey: userID });
  const [{ skillName }] = await courses();
  await employee.post(careerPaths.saveCourse, { courseDetails: { skillName, addedToLearn: true } });
  expect((await courses())[0]).toMatchObject({ skillName, addedToLearn: true });

  await employee.post(skillPaths.resend, { skillsList: [{ text: skillName }] }, { userKey: userID });
  const pending = () => ask(manager, 'getManagerReviews', { tabName: 'Pending', employeeUniqueKeyList: [userID] });
  const [review] = await pending();
  expect(review.professionalQualification.skills).toMatchObject([{ text: skillName }]);
  await ask(manager, 'approveAllSkills', { userID, skillsList: review.professionalQualification.skills });
  expect(await pending()).toEqual([]);

  const [job] = await ask(hr, 'postingJob', { jobTitle: 'Harbour guide', status: 'Active', postedOn: new Date() });
  expect((await ask(employee, 'getJobDeatails', { jobId: job._id })).jobTitle).toBe('Harbour guide');
  expect((await ask(employee, 'deleteDraftJob', { jobId: job._id })).message).toContain('Only its owners');
  expect((await ask(employee, 'somethingNew', {})).message).toBe('The sample server cannot do this yet');
});
