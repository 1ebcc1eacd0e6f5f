import { dayOf } from '@core/dates/days';
import type { FormField } from '@core/records/form-field';
import type { Problems } from '@ui/forms/form.rules';
import type { Mission, NewStage, Stage } from '../mission.records';
import { daysOf, dayWithin } from '../mission.rules';

export interface StageParams {
  stage: Stage;
  mission: Mission;
  /** Its place among the stages of the mission, from 0. */
  index: number;
}

const text = { fieldType: 'textarea', maxLength: 255, isMandatory: true } as const;
const date = { fieldType: 'date', isMandatory: true, days: { pattern: 'MMM DD YYYY' } } as const;

export const stageFields: { [Name in keyof NewStage]: FormField<Name> } = {
  name: { fieldName: 'name', title: 'stageName', ...text },
  description: { fieldName: 'description', ...text },
  startDate: { fieldName: 'startDate', ...date },
  endDate: { fieldName: 'endDate', title: 'enddate', ...date },
};

/** Begins where the one before ends, or else today, and lasts as long as the mission. */
export function newStage(mission: Mission, today: string, before?: NewStage): NewStage {
  const days = daysOf(mission);
  const startDate = dayWithin(before?.endDate ?? today, days);
  return { name: '', description: '', startDate, endDate: days.max ?? startDate };
}

/** What a stage does not say itself follows from the mission: whoever plans its stages also changes them. */
export const rightsTo = ({ canEdit, canDelete }: Stage, { canCreateStage = false }: Mission) => ({
  canEdit: canEdit ?? canCreateStage,
  canDelete: canDelete ?? canCreateStage,
});

/** The stage to edit, with its days as a form has them and the server takes them. */
export function stageDraft(stage: Stage): Stage {
  const { startDate, endDate } = stage;
  return { ...stage, startDate: dayOf(startDate) ?? startDate, endDate: dayOf(endDate) ?? endDate };
}

export const checkStage = ({ startDate, endDate }: NewStage): Problems<NewStage> =>
  endDate < startDate ? { endDate: { text: 'endDateErrMsg' } } : {};
