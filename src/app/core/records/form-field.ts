import type { AttachmentOptions } from './attachment';

export type FieldKind =
  'text' | 'textarea' | 'password' | 'phoneNumber' | 'list' | 'radio' | 'checkbox' | 'date' | 'time' | 'number' | 'file';

export interface DayLimits {
  /** How the day is shown. */
  pattern?: string;
  /** First and last day that can be chosen, as "YYYY-MM-DD". */
  min?: string;
  max?: string;
}

/**
 * One field of a form, as the server describes it or a page. A page that writes its fields itself says whose names they have:
 * `FormField<keyof Letter>[]`.
 */
export interface FormField<Name extends string = string> {
  fieldName: Name;
  fieldType: FieldKind;
  title?: string;
  /** Text key of what an empty text area or number field shows. */
  placeholder?: string;
  isMandatory?: boolean;
  maxLength?: number;
  /** Counts the characters that are there, in place of those that are left. */
  showsLength?: boolean;
  /** Counts them only once so few are left. */
  countsLast?: number;
  /** Of a number, which is a whole one otherwise. */
  takesDecimals?: boolean;
  minValue?: number;
  maxValue?: number;
  menu?: { name: string; value: string | number }[];
  defaultValue?: string;
  displayOrderId?: number;
  isDisabled?: boolean;
  /** Id of its control, where that is not its name. */
  controlId?: string;
  labelId?: string;
  /** Each choice of a list carries its value as its id. */
  hasOptionIds?: boolean;
  /** Blanks alone fill it. */
  takesBlanks?: boolean;
  /** Id of the whole row. Unlike that of a control, several fields may share it. */
  rowId?: string;
  /** Of a date. */
  days?: DayLimits;
  /** Of files. */
  attachments?: AttachmentOptions;
}
