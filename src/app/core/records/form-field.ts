export type FieldKind =
  'text' | 'textarea' | 'password' | 'phoneNumber' | 'list' | 'radio' | 'checkbox' | 'date' | 'time' | 'number' | 'file';

/** One field of a form that the server describes. */
export interface FormField {
  fieldName: string;
  fieldType: FieldKind;
  title?: string;
  isMandatory?: boolean;
  maxLength?: number;
  minValue?: number;
  maxValue?: number;
  menu?: { name: string; value: string | number }[];
  defaultValue?: string;
  displayOrderId?: number;
  isDisabled?: boolean;
}
