import type { FieldKind, FormField } from '@core/records/form-field';
import { inOrder, isEmail, isMissing, nameOf, type Problems, valueOf } from '@ui/forms/form.rules';

export type Registration = Record<string, unknown>;

/** The field whose value only one person can have. */
export const uniqueField = 'membershipId';

const emailFields = ['mailId', 'email'];

const kinds: FieldKind[] = ['text', 'password', 'textarea', 'phoneNumber', 'list', 'date'];

/** The fields that can be shown, in their order. The server may know kinds that this app does not. */
export const registrationFields = (fields: FormField[] | undefined) =>
  inOrder(fields).filter(({ fieldType }) => kinds.includes(fieldType));

/** What is wrong with a registration besides what the fields tell of themselves. */
export function registrationProblems(fields: FormField[], data: Registration, takenId?: string): Problems {
  const password = fields.find(field => field.fieldType === 'password' && nameOf(field) !== 'confirmPassword');
  const problems: Problems = {};
  for (const field of fields) {
    const [name, value] = [nameOf(field), valueOf(data, field)];
    const isTyped = emailFields.includes(name) && !field.isDisabled && !isMissing(value);
    if (isTyped && !isEmail(String(value).trim())) problems[name] = { text: 'invalidEmail' };
  }
  if (password && !isMissing(data['confirmPassword']) && data['confirmPassword'] !== data[nameOf(password)])
    problems['confirmPassword'] = { text: 'passwordsNotEqual' };
  if (takenId && data[uniqueField] === takenId) problems[uniqueField] = { text: 'idTaken' };
  return problems;
}
