import type { FastifyInstance, FastifyRequest } from 'fastify';
import { commonPaths } from '../../src/app/core/clients/common.paths';
import type { EmployeeInfo } from '../../src/app/core/records/employee';
import { sessionPaths } from '../../src/app/core/server/session.paths';
import { card, cardOrNull, type SamplePerson } from '../shared/people';
import { portrait } from '../shared/pictures';
import { secondarySupervisorsOf, supervisorOf } from '../shared/rights';
import { answering, at } from '../shared/routes';
import { renewTokens, selfOf, signOut } from '../shared/tokens';
import { Refusal, type World } from '../shared/world';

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
  const { read, write, post } = answering(server);
  server.get(at('/noAuth/picture/:id'), ({ values }, reply) =>
    reply
      .type('image/svg+xml')
      .header('cache-control', 'max-age=3600')
      .send(portrait(Number(values.id))),
  );

  server.get(at(sessionPaths.refresh), (request, reply) => {
    renewTokens(request, reply);
    return {};
  });

  post(sessionPaths.registerDevice, ({ user }) => {
    const { phoneRefusal, phoneToken = `device-${user.id}` } = user.signIn ?? {};
    if (phoneRefusal) throw new Refusal(403, phoneRefusal);
    return { authToken: phoneToken, employeeId: user.id };
  });
  write(sessionPaths.logout, signOut);
  write(sessionPaths.pushToken, () => undefined);
  read(sessionPaths.menuList, request => operations(request).map(operation => ({ operation })));
  read(sessionPaths.employeeInfo, ({ world, user }) => employeeInfo(world, user));
  read(commonPaths.languages, () => ({ languagesList: languages, showLanguage: true }));
}

/** Who acts for somebody else may do what they may, and go back. */
function operations(request: FastifyRequest): string[] {
  const { user } = request;
  return selfOf(request) === user ? user.operations : [...user.operations.filter(one => one !== 'SWITCH_USER'), 'SWITCH_BACK'];
}

export function employeeInfo(world: World, person: SamplePerson): EmployeeInfo {
  const supervisor = cardOrNull(supervisorOf(world, person));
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
    secSupervisorList: secondarySupervisorsOf(world, person).map(card),
    localeName: person.localeName,
    isTodoEnabled: true,
    accountExpired: person.accountExpired ?? false,
    firstLogin: person.firstLogin ? 1 : 0,
    tenantName: 'Harbour & Vale',
    tenantType: 'ENTERPRISE',
    tenantUniqueKey: 'harbour-vale',
    tenantId: 7,
    tenantModules: ['ASSESSMENTS', 'ASSESSMENTS_VIEW', 'LEARNINGS_VIEW'].map(operation => ({ operation, assigned: true })),
    tenantHRName: 'Harbour & Vale HR',
    analyticsEnabled: false,
    enableOpenCheckin: true,
    contactSupport: true,
    targetTypes: JSON.stringify({ AVERAGE: true, AVERAGE_ACHIEVEMENT: true, NONE: true, defaultTargetType: 'NONE' }),
    canShare: 1,
    isDemoUser: person.isDemoUser,
    isInterested: person.isInterested,
  };
}
