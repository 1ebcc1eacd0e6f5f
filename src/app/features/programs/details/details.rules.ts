import { htmlEntitiesDecode } from '@core/display/display.rules';
import type { FormField } from '@core/records/form-field';
import { areFilled } from '../create/drafts.rules';
import { labels, type WorkKind } from '../create/template.rules';
import type { Plan, Work, WorkChanges } from '../program.records';

export type AnyWork = Work & Partial<Plan> & { weightage?: number };

const text = (fieldName: string, title: string, maxLength: number): FormField => ({
  fieldName,
  fieldType: fieldName === 'name' ? 'text' : 'textarea',
  title,
  maxLength,
  isMandatory: true,
  showsLength: true,
});

const weightage: FormField = { fieldName: 'weightage', fieldType: 'number', minValue: 0, maxValue: 100, isMandatory: true };

export const editFields = (kind: WorkKind): FormField[] => [
  text('name', labels[kind]['name'], 100),
  text('description', labels[kind]['description'], kind === 'milestone' ? 255 : 550),
  ...(kind === 'milestone' ? [] : [text('strategicObjective', 'strategicObjectives', 550)]),
  ...(kind === 'program' ? [] : [weightage]),
];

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

export function canUpdate({ name, description, strategicObjective, keyDeliverables }: WorkChanges): boolean {
  if (!keyDeliverables) return areFilled(name, description);
  const deliverables = keyDeliverables.map(({ keyDeliverable }) => keyDeliverable);
  return deliverables.length > 0 && areFilled(name, description, strategicObjective, ...deliverables);
}
