import { Component, computed, inject, input, linkedSignal, untracked } from '@angular/core';
import { dayOf, today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import type { Problems } from '@ui/forms/form.rules';
import { Drafts } from '@ui/forms/drafts';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { periodsBetween, type PeriodValues, within } from '../periods.rules';
import { ProgramProvider } from '../program.provider';
import type { Initiative, ProgramTemplate } from '../program.records';
import { type MilestoneDraft, milestoneToCreate, plannedProblem } from './drafts.rules';
import { PeriodFields } from './period-fields';
import { firstFields, hasTexts } from './template.rules';

@Component({
  selector: 'create-milestone-page',
  imports: [pageParts, PeriodFields, TemplateForm],
  templateUrl: './create-milestone.page.html',
})
export class CreateMilestonePage {
  readonly params = input.required<{ template: ProgramTemplate; initiative: Initiative }>();

  private readonly leave = leaver();
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly fields = computed(() => firstFields(this.params().template, 'milestone'));
  protected readonly days = computed(() => {
    const { plannedStartDate, plannedEndDate } = this.params().initiative;
    return { min: dayOf(plannedStartDate), max: dayOf(plannedEndDate) };
  });
  protected readonly payload = linkedSignal((): MilestoneDraft => {
    // The next day must not begin the form anew.
    const day = untracked(today);
    const { min = day, max = day } = this.days();
    const [, nearest] = [min, day, max].sort();
    return { name: '', description: '', plannedStartDate: nearest, plannedEndDate: nearest, planned: {}, attachments: [] };
  });
  protected readonly enableCreate = computed(() => hasTexts(this.payload(), this.params().template));

  protected readonly check = ({ plannedStartDate, plannedEndDate }: MilestoneDraft): Problems =>
    plannedEndDate < plannedStartDate ? { plannedEndDate: { text: 'StartDateshouldbelessthanEndDate' } } : {};

  constructor() {
    const name = () => `milestone of initiative ${this.params().initiative.id}`;
    inject(Drafts).keep(name, this.payload);
  }

  protected plan(planned: PeriodValues) {
    this.payload.update(draft => ({ ...draft, planned }));
  }

  /** While a date is typed, it passes through others: the months that are gone go when it is left. */
  protected dropPlanned() {
    this.plan(within(this.payload().planned, periodsBetween(this.payload(), 'month')));
  }

  protected async createMilestone(form: TemplateForm<MilestoneDraft>) {
    if (!form.isComplete()) return;
    const problem = plannedProblem(this.payload());
    if (problem) return this.reusableUtils.showToast(problem);

    const body = milestoneToCreate(this.payload());
    const send = () => this.programProvider.createMilestone(body, this.params().initiative.id);
    await this.leave.after(send, { alert: ['', 'createMilestoneSuccess'] }, { to: 'AllMilestonesPage' });
  }
}
