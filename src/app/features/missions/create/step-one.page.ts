import { Component, computed, inject, input, linkedSignal, untracked, viewChild } from '@angular/core';
import { latestDay, today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { Texts } from '@core/texts/texts';
import { Drafts } from '@ui/forms/drafts';
import { StepIndicator } from '@ui/forms/step-indicator';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import {
  changedDateProblem,
  datesProblem,
  fieldsOfStep,
  getCreateMissionTemplete,
  type MissionDraft,
  newMission,
} from './create.rules';

/** What the mission is about, and when it runs. */
@Component({
  selector: 'create-mission-step-one-page',
  imports: [pageParts, StepIndicator, TemplateForm],
  templateUrl: './step-one.page.html',
})
export class CreateMissionStepOnePage {
  /** Only an administrator opens a mission to the whole company. */
  readonly params = input<{ isAdmin?: boolean }>({});

  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly form = viewChild.required(TemplateForm);
  private readonly missionTemplate = getCreateMissionTemplete();

  protected readonly days = computed(() => ({ min: today(), max: latestDay() }));
  /** Both steps write into it, so that going back and forth loses nothing. */
  protected readonly draft = linkedSignal(() => newMission(untracked(today), !this.params().isAdmin));
  protected readonly privateKpi = computed(() => this.draft().privateKpi);
  protected readonly fields = computed(() =>
    fieldsOfStep(1, this.missionTemplate, this.privateKpi()).map(field => ({
      ...field,
      title: this.texts.tv(field.title ?? field.fieldName),
    })),
  );
  protected readonly enableNext = computed(() => !!this.draft().name.trim() && !!this.draft().description.trim());

  constructor() {
    inject(Drafts).keep(() => 'mission', this.draft);
  }

  protected change(draft: MissionDraft) {
    const problem = changedDateProblem(this.draft(), draft, this.privateKpi());
    if (problem) this.reusableUtils.showToast(problem);
    this.draft.set(draft);
  }

  protected async goToCreateMissionStepTwo() {
    if (!this.form().isComplete()) return;
    const privateKpi = this.privateKpi();
    const problem = datesProblem(this.draft(), privateKpi);
    if (problem) return this.reusableUtils.showToast(problem);
    const { missionTemplate, draft: payload } = this;
    await this.navigator.push('CreateMissionStepTwoPage', { missionTemplate, payload, privateKpi });
  }
}
