import type { FastifyInstance, FastifyRequest } from 'fastify';
import { commonPaths } from '../../src/app/core/clients/common.paths';
import { isLocale } from '../../src/app/core/config/locales';
import type { EmployeeDetails } from '../../src/app/core/records/employee';
import { sessionPaths } from '../../src/app/core/server/session.paths';
import { follows, type PasswordRule } from '../../src/app/features/account/change-password/password.rules';
import { settingsPaths as paths } from '../../src/app/features/account/settings/settings.paths';
import type { NotificationField, SwitchCandidate } from '../../src/app/features/account/settings/settings.records';
import { employmentOf } from '../shared/employment';
import { files } from '../shared/files';
import { mentions } from '../shared/lists';
import { card, cardOrNull, type SamplePerson } from '../shared/people';
import { allow, secondarySupervisorsOf, supervisorOf } from '../shared/rights';
import { answering, at } from '../shared/routes';
import { actFor, selfOf } from '../shared/tokens';
import { need, Refusal, state, type World } from '../shared/world';

const kinds = ['Tasks', 'Reviews', 'Feedback', 'Kudos', 'Announcements', 'Missions', 'Comments'];
const quietAtFirst = ['Missions'];

/** What somebody does not want to be told of. */
const silenced = state(() => new Map<SamplePerson, Set<string>>());

const rules: PasswordRule[] = [
  { key: 'passwordLength', val: 8 },
  { key: 'passwordCapitals', val: 1 },
  { key: 'passwordDigits', val: 1 },
];

export function settingsRoutes(server: FastifyInstance) {
  const { read, write } = answering(server);
  read(paths.myDetails, ({ world, user }) => details(world, user, user));
  read(paths.details, ({ world, user, values }) => details(world, user, world.person(Number(values.id))));

  write(paths.aboutYou, ({ world, user }, { displayName, image }) => {
    if (displayName !== undefined) user.displayName = nameOf(displayName);
    if (image !== undefined) setPicture(world, user, image);
  });

  write(commonPaths.language, ({ user }, { locale }) => {
    need(isLocale(locale), 'We do not speak this language yet');
    user.localeName = locale;
  });

  read(paths.notifications, ({ world, user }) => ({ fields: notifications(world, user) }));
  write(paths.saveNotifications, ({ world, user }, { fields }) => {
    const off = silencedBy(world, user);
    for (const { value, checked } of fields)
      if (checked) off.delete(value);
      else off.add(value);
  });

  read(paths.passwordPolicy, request => ({
    data: { enableChangePassword: selfOf(request) === request.user, rules },
  }));
  write(paths.changePassword, (request, { oldPassword, newPassword }) => {
    if (selfOf(request) !== request.user) throw new Refusal(403, 'Only they themselves can change this password');
    if (request.user.password !== oldPassword) throw new Refusal(400, 'Your current password is not right.');
    if (rules.some(rule => !follows(rule, newPassword))) throw new Refusal(400, 'The new password does not follow the rules.');
    request.user.password = newPassword;
  });

  switching(server);
}

/** HR may see the app as somebody else does, and come back. */
function switching(server: FastifyInstance) {
  const { post } = answering(server);
  const check = (request: FastifyRequest) => {
    allow(
      selfOf(request) === request.user && request.user.operations.includes('SWITCH_USER'),
      'You may not act for other people',
    );
  };

  post(paths.searchUsers, request => {
    check(request);
    const { world, user, values } = request;
    const { searchTerm } = values;
    const matches = ({ displayName, username, employeeCode }: SamplePerson) =>
      [displayName, username, employeeCode].some(text => mentions(text, searchTerm));
    return { data: world.people.filter(one => one !== user && matches(one)).map(candidate) };
  });
  server.post(at(sessionPaths.switchUser), (request, reply) => {
    check(request);
    const person = request.world.byUsername((request.body as { userName: string }).userName);
    if (!person) throw new Refusal(404, 'No such employee');
    return actFor(request, reply, person);
  });
  server.post(at(sessionPaths.switchBack), (request, reply) => actFor(request, reply, selfOf(request)));
}

const candidate = (person: SamplePerson): SwitchCandidate => ({
  username: person.username,
  displayName: person.displayName,
  empCode: person.employeeCode,
  imageUrl: card(person).imageUrl,
});

function nameOf(text: string): string {
  const name = text.trim();
  if (!name || name.length > 100) throw new Refusal(400, 'A name has 1 to 100 letters.');
  return name;
}

/** Each picture has an address of its own, so that nobody is shown the one before. */
function setPicture(world: World, person: SamplePerson, image: string) {
  person.picture = image ? files(world).keep({ docName: 'picture.jpeg', document: image }).url : undefined;
  person.hasPicture = !!image;
}

function silencedBy(world: World, person: SamplePerson): Set<string> {
  const all = silenced(world);
  if (!all.has(person)) all.set(person, new Set(quietAtFirst));
  return all.get(person)!;
}

const notifications = (world: World, person: SamplePerson): NotificationField[] =>
  kinds.map(kind => ({ name: `notifications${kind}`, value: kind, checked: !silencedBy(world, person).has(kind) }));

function details(world: World, reader: SamplePerson, person: SamplePerson): EmployeeDetails {
  return {
    employeeId: person.id,
    displayName: person.displayName,
    imageUrl: card(person).imageUrl,
    ...employmentOf(world, reader, person),
    employeeCode: person.employeeCode,
    email: person.email,
    primarySupervisor: cardOrNull(supervisorOf(world, person)),
    secSupervisorList: secondarySupervisorsOf(world, person).map(card),
    uploadPhoto: true,
  };
}
