import { Component, computed, input, model, output } from '@angular/core';
import { StepIndicator } from '@ui/forms/step-indicator';
import { FormRow, TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import type { PlanToCreate, ProgramTemplate } from '../program.records';
import { DeliverableFields } from './deliverable-fields';
import { listProblems, type PlanDraft, planToCreate } from './drafts.rules';
import { PeoplePills } from './people-pills';
import { RiskFields } from './risk-fields';
import { secondFields } from './template.rules';

/** Deliverables, risks and people of a new program or initiative. */
@Component({
  selector: 'step-two',
  imports: [pageParts, DeliverableFields, FormRow, PeoplePills, RiskFields, StepIndicator, TemplateForm],
  templateUrl: './step-two.html',
  styles: ':host { display: contents; }',
})
export class StepTwo {
  readonly kind = input.required<'program' | 'initiative'>();
  readonly template = input.required<ProgramTemplate>();
  readonly draft = model.required<PlanDraft>();
  readonly create = output<PlanToCreate>();

  protected readonly listProblems = listProblems;
  protected readonly fields = computed(() => secondFields(this.template(), this.kind()));

  protected change(change: Partial<PlanDraft>) {
    this.draft.update(draft => ({ ...draft, ...change }));
  }

  protected submit(form: TemplateForm<PlanDraft>) {
    if (form.isComplete()) this.create.emit(planToCreate(this.draft()));
  }
}
