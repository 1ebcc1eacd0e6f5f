import type { FastifyInstance } from 'fastify';
import type { FormField } from '../../src/app/core/records/form-field';
import { contactSupportPath } from '../../src/app/features/account/contact-support/contact-support.paths';
import { profileFormPath, saveProfilePath } from '../../src/app/features/account/edit-profile/edit-profile.paths';
import { loginPaths as paths } from '../../src/app/features/account/login/login.paths';
import { addressOf } from '../shared/addresses';
import { type SamplePerson } from '../shared/people';
import { everyone } from '../shared/people.seed';
import { answering } from '../shared/routes';
import { Refusal, state } from '../shared/world';
import { newCode, signIns, takeCode } from './sign-in.state';

/** What people say of themselves, by the names of the fields. */
type Data = Record<string, string | undefined>;

const profileFields: FormField[] = [
  { fieldName: 'UserName', fieldType: 'text', isMandatory: true, maxLength: 60, displayOrderId: 1 },
  { fieldName: 'mailId', fieldType: 'text', isMandatory: true, maxLength: 80, displayOrderId: 2 },
  { fieldName: 'membershipId', fieldType: 'text', isMandatory: true, maxLength: 12, displayOrderId: 3 },
  { fieldName: 'number', fieldType: 'phoneNumber', defaultValue: '+49', displayOrderId: 4 },
  {
    fieldName: 'department',
    fieldType: 'list',
    isMandatory: true,
    menu: ['Product', 'People', 'Sales', 'Operations'].map(name => ({ name, value: name })),
    displayOrderId: 5,
  },
  { fieldName: 'birthday', fieldType: 'date', displayOrderId: 6 },
  { fieldName: 'aboutYourself', fieldType: 'textarea', maxLength: 200, displayOrderId: 7 },
];
const passwordFields: FormField[] = [
  { fieldName: 'enterPassword', fieldType: 'password', isMandatory: true, maxLength: 40, displayOrderId: 8 },
  { fieldName: 'confirmPassword', fieldType: 'password', isMandatory: true, maxLength: 40, displayOrderId: 9 },
];
/** What a person cannot change about themselves. */
const fixed = ['mailId', 'membershipId', 'department'];

const profiles = state(() => new Map<number, Data>());

/** Ways of those who cannot sign in, and what people tell of themselves. */
export function signUpRoutes(server: FastifyInstance) {
  const { read, write } = answering(server);
  read(paths.registrationForm, () => [...profileFields, ...passwordFields]);
  read(paths.checkUniqueId, ({ world, values }) => ({
    success: !world.people.some(({ employeeCode }) => employeeCode === values.id),
  }));
  write(paths.registerUser, ({ world }, sent) => {
    const { enterPassword = '', confirmPassword, ...data } = sent.data as Data;
    const email = (data['mailId'] ?? '').trim().toLowerCase();
    if (world.byUsername(email)) throw new Refusal(409, 'Somebody with this mail address has an account already.');
    if (!enterPassword || enterPassword !== confirmPassword) throw new Refusal(400, 'The two passwords are not the same.');
    const lead = world.people.find(one => one.department === data['department'] && one.designation.startsWith('Head'));
    const person: SamplePerson = {
      id: world.newId(),
      username: email,
      email,
      displayName: data['UserName'] ?? email,
      designation: 'New colleague',
      department: data['department'] ?? '',
      employeeCode: data['membershipId'] ?? '',
      supervisorId: lead?.id,
      joiningDate: new Date(world.now()).toISOString().slice(0, 10),
      localeName: 'en_US',
      operations: everyone,
      hasPicture: false,
      password: enterPassword,
    };
    world.people.push(person);
    profiles(world).set(person.id, data);
  });

  // Nobody learns from the answer who has an account.
  write(paths.forgotPassword, (request, { emailOrUserName }) => {
    const { world } = request;
    const person = world.byUsername(emailOrUserName);
    const link = () => `${addressOf(request)}/new-password?code=${newCode(world, person!)}`;
    if (person) world.mails.push({ to: person.email, subject: 'Your new password', text: `Choose it here: ${link()}` });
  });
  server.get('/new-password', (_, reply) => reply.type('text/html').send(newPasswordPage));
  server.post('/new-password', ({ world, values, body }) => {
    const person = takeCode(world, values.code);
    person.password = (body as { password: string }).password;
    signIns(world).refusals.set(person.id, 0);
    return 'You can sign in with your new password now.';
  });

  read(profileFormPath, ({ world, user }) => ({
    fields: profileFields.map(field => ({ ...field, isDisabled: fixed.includes(field.fieldName) })),
    data: {
      UserName: user.displayName,
      mailId: user.email,
      membershipId: user.employeeCode,
      department: user.department,
      ...profiles(world).get(user.id),
    },
  }));
  write(saveProfilePath, ({ world, user }, { data }) => {
    const allowed = Object.fromEntries(Object.entries(data as Data).filter(([name]) => !fixed.includes(name)));
    profiles(world).set(user.id, { ...profiles(world).get(user.id), ...allowed });
    user.displayName = allowed['UserName'] || user.displayName;
  });

  write(contactSupportPath, ({ world, user }, { email, subject, message, attachments = [] }) => {
    const files = attachments.map(({ docName }) => `\n[${docName}]`).join('');
    const text = `${message}${files}\n\n${user.displayName}, ${email}`;
    world.mails.push({ to: 'support@harbourvale.example', subject, text });
  });
}

const newPasswordPage = `<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>New password</title>
<body style="font:16px/1.5 system-ui;max-width:30rem;margin:2rem auto;padding:0 1rem"><h1>New password</h1>
<form method="post" enctype="multipart/form-data">
<input name="password" type="password" aria-label="New password" required> <button>Save</button></form>`;
