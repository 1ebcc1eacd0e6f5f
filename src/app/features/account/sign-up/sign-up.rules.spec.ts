import type { FormField } from '@core/records/form-field';
import { registrationProblems } from './sign-up.rules';

const fields: FormField[] = [
  { fieldName: 'mailId', fieldType: 'text' },
  { fieldName: ' email ', fieldType: 'text', isDisabled: true },
  { fieldName: 'enterPassword', fieldType: 'password' },
  { fieldName: 'confirmPassword', fieldType: 'password' },
];

it.each([
  [{ mailId: 'ada@host.com', enterPassword: 'a', confirmPassword: 'a' }, {}],
  [{ mailId: 'ada@host' }, { mailId: { text: 'invalidEmail' } }],
  [{ email: 'set.by@the.server' }, {}],
  [{ enterPassword: 'a', confirmPassword: 'A' }, { confirmPassword: { text: 'passwordsNotEqual' } }],
  [{ membershipId: 'HV1' }, { membershipId: { text: 'idTaken' } }],
  [{ membershipId: 'HV2' }, {}],
])('%j has %j', (data, expected) => expect(registrationProblems(fields, data, 'HV1')).toEqual(expected));
