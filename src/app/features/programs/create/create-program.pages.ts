import { Component, inject, input, signal, type WritableSignal } from '@angular/core';
import { today } from '@core/dates/days';
import { leaver, Navigator } from '@core/navigation/navigator';
import { Drafts } from '@ui/forms/drafts';
import { ProgramProvider } from '../program.provider';
import type { PlanToCreate, ProgramTemplate } from '../program.records';
import { newPlan, type PlanDraft } from './drafts.rules';
import { StepOne } from './step-one';
import { StepTwo } from './step-two';

@Component({
  selector: 'create-program-step-one-page',
  imports: [StepOne],
  template: '<step-one [template]="params().template" [(draft)]="payload" (next)="goToCreateProgramStepTwo()" />',
})
export class CreateProgramStepOnePage {
  readonly params = input.required<{ template: ProgramTemplate }>();

  private readonly navigator = inject(Navigator);

  /** Both steps write into it, so that going back and forth loses nothing. */
  protected readonly payload = signal(newPlan(today()));

  constructor() {
    inject(Drafts).keep(() => 'program', this.payload);
  }

  protected goToCreateProgramStepTwo() {
    return this.navigator.push('CreateProgramStepTwoPage', { ...this.params(), payload: this.payload });
  }
}

@Component({
  selector: 'create-program-step-two-page',
  imports: [StepTwo],
  template: '<step-two kind="program" [template]="params().template" [(draft)]="params().payload" (create)="create($event)" />',
})
export class CreateProgramStepTwoPage {
  readonly params = input.required<{ template: ProgramTemplate; payload: WritableSignal<PlanDraft> }>();

  private readonly leave = leaver();
  private readonly programProvider = inject(ProgramProvider);

  protected create(body: PlanToCreate) {
    const send = () => this.programProvider.createProgram(body);
    return this.leave.after(send, { toast: 'programCreated' }, { to: 'AllProgramsPage' });
  }
}
