import type { FormField } from '@core/records/form-field';
import type { ProgramTemplate, TemplateField } from '../program.records';
import { areFilled } from './drafts.rules';

export type WorkKind = 'program' | 'initiative' | 'milestone';

export const labels: Record<WorkKind, Record<string, string>> = {
  program: { name: 'progName', description: 'progDesc', employeesToBeOwners: 'programOwners' },
  initiative: { name: 'initiativeName', description: 'initiativeDesc', employeesToBeOwners: 'initiativeOwners' },
  milestone: { name: 'milestoneName', description: 'milestoneDesc' },
};

const commonLabels: Record<string, string> = {
  strategicObjective: 'strategicObjectives',
  budgets: 'budgetCost',
  risks: 'keyRisks/Challengs',
  employeesToBeMembers: 'addMembers',
};

const texts = ['name', 'description', 'strategicObjective'];
const lists = ['keyDeliverables', 'risks', 'employeesToBeOwners'];

const files: FormField = {
  fieldName: 'attachments',
  fieldType: 'file',
  title: 'attachment',
  attachments: {
    from: ['library', 'camera', 'document'],
    most: 5,
    documentsNeedNetwork: true,
    button: { name: 'Attach_photo_Coach_in' },
    whenFull: 'disabled',
  },
};

export const named = (template: ProgramTemplate) =>
  template.filter(field => field?.fieldName).map(field => ({ ...field, fieldName: field.fieldName.trim() }));

/** Are those texts written that the template asks for? */
export const hasTexts = (draft: object, template: ProgramTemplate) =>
  areFilled(
    ...named(template)
      .filter(({ fieldName }) => texts.includes(fieldName))
      .map(({ fieldName }) => (draft as Record<string, string>)[fieldName]),
  );

const described = ({ fieldName, isMandatory }: TemplateField, kind: WorkKind): FormField => ({
  fieldName,
  fieldType: 'list',
  title: labels[kind][fieldName] ?? commonLabels[fieldName] ?? fieldName,
  isMandatory,
});

/** How a field of the first step is shown, if at all. */
function control(field: TemplateField, kind: WorkKind): Partial<FormField> | undefined {
  const { fieldName, fieldType, maxLength, placeholderText: placeholder } = field;
  const isProgram = kind === 'program';
  if (lists.includes(fieldName)) return undefined;
  if (fieldName === 'budgets') return kind === 'milestone' ? undefined : { isMandatory: false };
  if (fieldName === 'weightage' && !isProgram) return { fieldType: 'number', minValue: 0, maxValue: 100, placeholder };
  if (fieldType === 'file') return kind === 'milestone' ? files : undefined;
  if (fieldType === 'date')
    return {
      fieldType,
      ...(isProgram && { rowId: 'createProgramTemplateDate', labelId: 'createProgramTemplateDateLbl' }),
    };
  if (!(isProgram ? fieldType === 'text' : texts.includes(fieldName))) return undefined;
  return {
    fieldType: 'textarea',
    maxLength,
    placeholder,
    ...(!texts.includes(fieldName) && { isMandatory: false }),
    ...(isProgram && { rowId: 'createProgramTemplateItemTitleInput' }),
  };
}

/** Texts, weightage, dates and budgets; for a milestone its whole form. A plan can do without a budget. */
export const firstFields = (template: ProgramTemplate, kind: WorkKind): FormField[] =>
  named(template).flatMap(field => {
    const shown = control(field, kind);
    return shown ? [{ ...described(field, kind), ...shown }] : [];
  });

/** Deliverables, risks and people. Nobody has to have a risk. */
export const secondFields = (template: ProgramTemplate, kind: WorkKind): FormField[] =>
  named(template)
    .filter(({ fieldName }) => lists.includes(fieldName) || (kind === 'initiative' && fieldName === 'employeesToBeMembers'))
    .map(field => described({ ...field, isMandatory: field.isMandatory && field.fieldName !== 'risks' }, kind));
