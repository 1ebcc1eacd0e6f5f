import type { FormField } from '@core/records/form-field';
import type { Texts } from '@core/texts/texts';

/** The choice between going on and being finished, for a mission or a stage. */
export const statusField = (title: string, texts: Texts): FormField<'status'> => ({
  fieldName: 'status',
  fieldType: 'radio',
  title: texts.tv(title),
  menu: [
    { name: texts.t('inProgress'), value: 'INPROGRESS' },
    { name: texts.t('completed'), value: 'COMPLETED' },
  ],
});
