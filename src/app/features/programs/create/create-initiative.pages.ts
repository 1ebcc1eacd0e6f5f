import { Component, inject, input, signal, type WritableSignal } from '@angular/core';
import { today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { ProgramProvider } from '../program.provider';
import type { PlanToCreate, Program, ProgramTemplate } from '../program.records';
import { newPlan, type PlanDraft } from './drafts.rules';
import { StepOne } from './step-one';
import { StepTwo } from './step-two';

@Component({
  selector: 'create-initiative-step-one-page',
  imports: [StepOne],
  template:
    '<step-one [program]="params().program" [template]="params().template" [(draft)]="payload" (next)="goToCreateInitiativeStepTwo()" />',
})
export class CreateInitiativeStepOnePage {
  readonly params = input.required<{ template: ProgramTemplate; program: Program }>();

  private readonly navigator = inject(Navigator);

  protected readonly payload = signal<PlanDraft>({ ...newPlan(today()), employeesToBeMembers: [] });

  protected goToCreateInitiativeStepTwo() {
    return this.navigator.push('CreateInitiativeStepTwoPage', { ...this.params(), payload: this.payload });
  }
}

@Component({
  selector: 'create-initiative-step-two-page',
  imports: [StepTwo],
  template:
    '<step-two kind="initiative" [template]="params().template" [(draft)]="params().payload" (create)="create($event)" />',
})
export class CreateInitiativeStepTwoPage {
  readonly params = input.required<{ template: ProgramTemplate; program: Program; payload: WritableSignal<PlanDraft> }>();

  private readonly navigator = inject(Navigator);
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected create(body: PlanToCreate) {
    return this.reusableUtils.during(async () => {
      await this.programProvider.createInitiative(body, this.params().program.id);
      this.reusableUtils.showToast('initiativeCreated');
      await this.navigator.popTo('AllInitiativesPage');
    });
  }
}
