import type { CoachInToPost } from '@core/records/coach-in';
import type { FormField } from '@core/records/form-field';
import type { Person } from '@core/records/people';

/** What the user is in a talk. */
export type CoachInRole = CoachInToPost['coachInConductedAs'];

export interface CoachInTemplate {
  fields: FormField[];
}

/** Whom a talk is with, and who gets a copy. Nobody is in both lists. */
export interface SelectedDetails {
  selectedEmployeeDetails: Person[];
  selectedCCDetails: Person[];
}

/** Text keys of the fields that the app knows. Any other is called by its name. */
export const fieldLabels: Record<string, string | undefined> = {
  title: 'sessionTitle',
  description: 'sessionDescription',
  taskDueDate: 'coachInDueDate',
  coachinDate: 'date',
};
