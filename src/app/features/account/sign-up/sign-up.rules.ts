import type { FormField } from '@core/records/form-field';
import { isEmail, isMissing, nameOf, type Problems } from '@ui/forms/form.rules';

export type Registration = Record<string, unknown>;

/** The field whose value only one person can have. */
export const uniqueField = 'membershipId';

const emailFields = ['mailId', 'email'];

/** What is wrong with a registration besides what the fields tell of themselves. */
export function registrationProblems(fields: FormField[], data: Registration, takenId?: string): Problems {
  const password = fields.find(field => field.fieldType === 'password' && nameOf(field) !== 'confirmPassword');
  const problems: Problems = {};
  for (const name of emailFields)
    if (!isMissing(data[name]) && !isEmail(String(data[name]).trim())) problems[name] = { text: 'invalidEmail' };
  if (password && !isMissing(data['confirmPassword']) && data['confirmPassword'] !== data[nameOf(password)])
    problems['confirmPassword'] = { text: 'passwordsDiffer' };
  if (takenId && data[uniqueField] === takenId) problems[uniqueField] = { text: 'idTaken' };
  return problems;
}
