import type { FormField } from '@core/records/form-field';
import { registrationFields, registrationProblems } from './sign-up.rules';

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

it('leaves out a field of an unknown kind, which nobody could fill in', () => {
  const scan = { fieldName: 'retina', fieldType: 'scan', isMandatory: true, displayOrderId: 1 } as unknown as FormField;
  const named = (fieldName: string, displayOrderId: number): FormField => ({ fieldName, fieldType: 'text', displayOrderId });
  const shown = registrationFields([named('c', 3), scan, named('b', 2)]);
  expect(shown.map(({ fieldName }) => fieldName)).toEqual(['b', 'c']);
});
