/*
 * Describes the fields of the forms for programs, initiatives and milestones, built from shared
 * pieces so that common fields stay alike.
 */
import type { ProgramTemplate, TemplateField } from '../../src/app/features/programs/program.records';

const text = (fieldName: string, maxLength: number): TemplateField => ({
  fieldName,
  fieldType: 'text',
  isMandatory: true,
  maxLength,
});
const list = (fieldName: string, isMandatory = false): TemplateField => ({ fieldName, fieldType: 'list', isMandatory });

/**
 * The same objects serve programs and initiatives, so a new limit here changes both. Milestones
 * have their own, shorter description.
 */
const texts = [text('name', 100), text('description', 550), text('strategicObjective', 550)];
const weightage = { fieldName: 'weightage', fieldType: 'number', isMandatory: true, placeholderText: '%' };
const dates = ['plannedStartDate', 'plannedEndDate'].map(fieldName => ({ fieldName, fieldType: 'date', isMandatory: true }));
const secondStep = [list('keyDeliverables', true), list('risks'), list('employeesToBeOwners', true)];

/**
 * A program must have budgets, while for an initiative they are optional.
 */
export const templates: Record<'program' | 'initiative' | 'milestone', ProgramTemplate> = {
  program: [...texts, ...dates, list('budgets', true), ...secondStep],
  initiative: [...texts, weightage, ...dates, list('budgets'), ...secondStep, list('employeesToBeMembers')],
  milestone: [
    text('name', 100),
    text('description', 255),
    weightage,
    ...dates,
    { fieldName: 'attachments', fieldType: 'file' },
  ],
};
