import { htmlEntitiesDecode } from '@core/display/display.rules';
import type { FormField } from '@core/records/form-field';
import { isMissing } from '@ui/forms/form.rules';
import { areFilled } from '../create/drafts.rules';
import { labels, type WorkKind } from '../create/template.rules';
import type { Plan, Work, WorkChanges } from '../program.records';

export type AnyWork = Work & Partial<Plan> & { weightage?: number };

/** Does the company ask for the field of this name? */
export type Asks = (fieldName: string) => boolean;

const text = (fieldName: keyof WorkChanges, title: string, maxLength: number): FormField<keyof WorkChanges> => ({
  fieldName,
  fieldType: fieldName === 'name' ? 'text' : 'textarea',
  title,
  maxLength,
  showsLength: true,
});

const weightage: FormField<'weightage'> = { fieldName: 'weightage', fieldType: 'number', minValue: 0, maxValue: 100 };

/** A weight can be changed and not taken away; nobody has to give one to what has none. */
export const editFields = (kind: WorkKind, asks: Asks, stored: WorkChanges): FormField<keyof WorkChanges>[] =>
  [
    text('name', labels[kind]['name'], 100),
    text('description', labels[kind]['description'], kind === 'milestone' ? 255 : 550),
    ...(kind === 'milestone' ? [] : [text('strategicObjective', 'strategicObjectives', 550)]),
    ...(kind === 'program' ? [] : [weightage]),
  ].map(field => ({ ...field, isMandatory: field === weightage ? !isMissing(stored.weightage) : asks(field.fieldName) }));

/** The copy that the form changes. */
export const changesOf = (work: AnyWork, kind: WorkKind): WorkChanges => ({
  name: htmlEntitiesDecode(work.name),
  description: htmlEntitiesDecode(work.description),
  ...(kind !== 'milestone' && {
    keyDeliverables: (work.keyDeliverables ?? []).map(one => ({
      ...one,
      keyDeliverable: htmlEntitiesDecode(one.keyDeliverable),
    })),
    strategicObjective: htmlEntitiesDecode(work.strategicObjective),
  }),
  ...(kind !== 'program' && { weightage: work.weightage }),
});

export function canUpdate(changes: WorkChanges, asks: Asks): boolean {
  const texts = (['name', 'description', 'strategicObjective'] as const).filter(name => name in changes && asks(name));
  const deliverables = changes.keyDeliverables?.map(({ keyDeliverable }) => keyDeliverable);
  const areEnough = !deliverables || deliverables.length > 0 || !asks('keyDeliverables');
  return areEnough && areFilled(...texts.map(name => changes[name]), ...(deliverables ?? []));
}
