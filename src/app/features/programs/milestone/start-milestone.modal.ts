import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { today } from '@core/dates/days';
import { closer } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { dayPattern } from '../display';
import { ProgramProvider } from '../program.provider';
import type { Milestone } from '../program.records';
import { startDays } from './milestone.rules';

@Component({
  selector: 'start-milestone-popup-page',
  imports: [pageParts, TemplateForm],
  template: `
    <div class="page">
      <div class="line">
        <h2 class="grow">{{ 'startMilestone' | t }}</h2>
        <close-button />
      </div>
      <template-form #form [fields]="fields()" [(draft)]="draft" />
      <div class="line">
        <button class="button outline grow" type="button" (click)="closeWith()">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" (click)="form.isComplete() && start()">{{ 'start' | t }}</button>
      </div>
    </div>
  `,
})
export class StartMilestonePopupPage {
  readonly params = input.required<{ milestone: Milestone }>();
  readonly closeWith = closer();

  private readonly programProvider = inject(ProgramProvider);

  private readonly days = computed(() => startDays(this.params().milestone, today()));
  protected readonly draft = linkedSignal(() => ({ startDate: this.days().startDate }));
  protected readonly fields = computed((): FormField<'startDate'>[] => {
    const { min, max, isFixed } = this.days();
    const days = { min, max, pattern: dayPattern };
    return [
      { fieldName: 'startDate', fieldType: 'date', title: 'actualStartDate', isMandatory: true, isDisabled: isFixed, days },
    ];
  });

  protected start() {
    return this.closeWith.after(() => this.programProvider.startMilestone(this.params().milestone.id, this.draft().startDate));
  }
}
