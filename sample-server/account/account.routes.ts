import type { FastifyInstance, FastifyRequest } from 'fastify';
import { commonPaths } from '../../src/app/core/clients/common.paths';
import type { EmployeeInfo } from '../../src/app/core/records/employee';
import { sessionPaths } from '../../src/app/core/server/session.paths';
import { loginPaths } from '../../src/app/features/account/login/login.paths';
import { card, type SamplePerson } from '../people';
import { portrait } from '../pictures';
import { issueTokens, renewTokens } from '../tokens';
import { Refusal, state, type World } from '../world';

const failedAttempts = state(() => new Map<string, number>());

const languages = [
  ['en_US', 'English'],
  ['id_ID', 'Bahasa Indonesia'],
  ['ar_AE', 'العربية'],
  ['ja_JP', '日本語'],
  ['th_TH', 'ไทย'],
  ['zh_ZH', '中文'],
  ['ko_KO', '한국어'],
  ['ms_MY', 'Bahasa Melayu'],
].map(([locale, name]) => ({ locale, name }));

export function accountRoutes(server: FastifyInstance) {
  const epms = (path: string) => `/epms${path}`;

  server.get('/prod_mr/v1/users', ({ world, query, headers }) => {
    const { userId } = query as { userId: string };
    if (!world.byUsername(userId)) throw new Refusal(404, 'Unknown user');
    return `http://${headers.host}`;
  });
  server.get(epms('/noAuth/picture/:id'), ({ params }, reply) =>
    reply
      .type('image/svg+xml')
      .header('cache-control', 'max-age=3600')
      .send(portrait(Number((params as { id: string }).id))),
  );

  server.get(epms(loginPaths.authConfigList), () => ({ mfaEnabled: 'false', authConfigResponse: [] }));
  server.post(epms(loginPaths.loginCount), ({ world, body }) => ({
    data: failedAttempts(world).get((body as { emailOrUserName: string }).emailOrUserName) ?? 0,
  }));
  server.post(epms(loginPaths.login), (request, reply) => {
    const person = checkPassword(request);
    issueTokens(request.world, reply, person);
    return {};
  });
  server.get(epms(sessionPaths.refresh), (request, reply) => {
    renewTokens(request, reply);
    return {};
  });

  server.post(epms(sessionPaths.registerDevice), ({ user }) => ({ authToken: `device-${user.id}`, employeeId: user.id }));
  server.post(epms(sessionPaths.logout), () => ({ success: true }));
  server.post(epms(sessionPaths.pushToken), () => ({ success: true }));
  server.get(epms(sessionPaths.menuList), ({ user }) => user.operations.map(operation => ({ operation })));
  server.get(epms(sessionPaths.employeeInfo), ({ world, user }) => employeeInfo(world, user));
  server.get(epms(commonPaths.languages), () => ({ languagesList: languages, showLanguage: true }));
}

function checkPassword({ world, body }: FastifyRequest): SamplePerson {
  const { username, password } = body as { username: string; password: string };
  const person = world.byUsername(username);
  const attempts = failedAttempts(world);
  if (!person || person.password !== password) {
    attempts.set(username, (attempts.get(username) ?? 0) + 1);
    throw new Refusal(401, 'BAD_CREDENTIALS');
  }
  attempts.delete(username);
  return person;
}

export function employeeInfo(world: World, person: SamplePerson): EmployeeInfo {
  const supervisor = person.supervisorId ? card(world.person(person.supervisorId)) : null;
  return {
    employeeId: person.id,
    employeeCode: person.employeeCode,
    employeeUniqueKey: `key-${person.id}`,
    displayName: person.displayName,
    email: person.email,
    imageUrl: card(person).imageUrl ?? null,
    designation: person.designation,
    orgName: person.department,
    supervisorName: supervisor?.displayName,
    primarySupervisor: supervisor,
    secSupervisorList: [],
    localeName: person.localeName,
    isTodoEnabled: true,
    accountExpired: person.accountExpired ?? false,
    firstLogin: person.firstLogin ? 1 : 0,
    tenantName: 'Harbour & Vale',
    tenantType: 'ENTERPRISE',
    tenantUniqueKey: 'harbour-vale',
    tenantId: 7,
    tenantModules: [{ operation: 'ASSESSMENTS', assigned: true }],
    tenantHRName: 'Harbour & Vale HR',
    analyticsEnabled: false,
    enableOpenCheckin: true,
    contactSupport: true,
    isDemoUser: person.isDemoUser,
    isInterested: person.isInterested,
  };
}
