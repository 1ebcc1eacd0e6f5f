import { formatDay, parseDay, wireDay } from '@core/dates/days';
import type { DayLimits, FormField } from '@core/records/form-field';
import type { TextValues } from '@core/texts/texts';
import { digitsOf } from '@core/values/typed-numbers';

/** What is wrong with a value: a text key and what the text tells. */
export interface Problem {
  text: string;
  values?: TextValues;
}

/** What is wrong with a draft, by the names of its fields. */
export type Problems<Draft = Record<string, unknown>> = { [Name in keyof Draft]?: Problem };

/** The server writes some names with blanks around them. A draft has its values under the bare name. */
export const nameOf = (field: FormField) => field.fieldName.trim();

export const valueOf = (draft: object, field: FormField): unknown => (draft as Record<string, unknown>)[nameOf(field)];

export const inOrder = (fields: FormField[] | null | undefined): FormField[] =>
  (fields ?? []).filter(field => field?.fieldName).sort((a, b) => (a.displayOrderId ?? 0) - (b.displayOrderId ?? 0));

/** Blanks say nothing, and an empty list neither; zero does. */
export function isMissing(value: unknown): boolean {
  if (value === undefined || value === null || value === false) return true;
  return (typeof value === 'string' ? value.trim() : Array.isArray(value) ? value : [value]).length === 0;
}

const isLeftOut = (field: FormField, value: unknown) => isMissing(value) && !(field.takesBlanks && value);

/** The first mandatory field that has no value. */
export const missing = (fields: FormField[], draft: object): FormField | undefined =>
  fields.find(field => field.isMandatory && isLeftOut(field, valueOf(draft, field)));

export function problemOf(field: FormField, value: unknown): Problem | undefined {
  if (isLeftOut(field, value)) return field.isMandatory ? { text: 'fieldMissing' } : undefined;
  if (field.fieldType === 'date') return field.isDisabled ? undefined : dayProblem(String(value), field.days);

  // The server writes null for a limit that there is not.
  const [length, least, most] = [field.maxLength ?? Infinity, field.minValue ?? -Infinity, field.maxValue ?? Infinity];
  if (typeof value === 'string' && value.length > length) return { text: 'fieldTooLong', values: { length } };
  if (typeof value === 'number' && value < least) return { text: 'numberTooSmall', values: { least } };
  if (typeof value === 'number' && value > most) return { text: 'numberTooLarge', values: { most } };
  return undefined;
}

/**
 * Not every phone's calendar keeps to the limits that it is given, and a keyboard never does. Stored text that is no day,
 * such as "Spring 2016", lies nowhere.
 */
function dayProblem(value: string, { min, max, pattern = 'DD-MM-YYYY' }: DayLimits = {}): Problem | undefined {
  const day = parseDay(value.slice(0, wireDay.length));
  if (!day) return undefined;
  if (min && day < min) return { text: 'dayTooEarly', values: { day: formatDay(min, pattern) } };
  if (max && day > max) return { text: 'dayTooLate', values: { day: formatDay(max, pattern) } };
  return undefined;
}

/** Characters still allowed. */
export const remaining = (value: unknown, maxLength: number): number =>
  maxLength - (typeof value === 'string' ? value.length : 0);

/** Each part of the domain's end has two or three letters; a sign such as "+" is not taken. */
export const isEmail = (text: string) => /^\w+(?:[.-]\w+)*@\w+(?:[.-]\w+)*(?:\.\w{2,3})+$/.test(text);

/** Digits, and the plus of a number that tells its own country. What stands beside the field is not typed again. */
export function phoneNumber(text: string, country?: string): string {
  const number = (/^\D*[+＋]/.test(text) ? '+' : '') + digitsOf(text);
  return (country && number.startsWith(country) ? number.slice(country.length) : number).slice(0, 15);
}
