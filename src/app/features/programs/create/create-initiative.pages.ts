import { Component, inject, input, signal, type WritableSignal } from '@angular/core';
import { today } from '@core/dates/days';
import { leaver, Navigator } from '@core/navigation/navigator';
import { Drafts } from '@ui/forms/drafts';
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

  constructor() {
    inject(Drafts).keep(() => `initiative of program ${this.params().program.id}`, this.payload);
  }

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

  private readonly leave = leaver();
  private readonly programProvider = inject(ProgramProvider);

  protected create(body: PlanToCreate) {
    const send = () => this.programProvider.createInitiative(body, this.params().program.id);
    return this.leave.after(send, { toast: 'initiativeCreated' }, { to: 'AllInitiativesPage' });
  }
}
