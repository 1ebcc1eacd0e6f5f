import { Component, inject, input, signal, type WritableSignal } from '@angular/core';
import { today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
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

  private readonly navigator = inject(Navigator);
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected create(body: PlanToCreate) {
    return this.reusableUtils.during(async () => {
      await this.programProvider.createProgram(body);
      this.reusableUtils.showToast('programCreated');
      await this.navigator.popTo('AllProgramsPage');
    });
  }
}
