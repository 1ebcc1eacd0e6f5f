import { Component, computed, inject, input, linkedSignal, signal, untracked, viewChild } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add, createOutline, trashOutline } from 'ionicons/icons';
import { formatDay, today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { Drafts } from '@ui/forms/drafts';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Mission, NewStage } from '../mission.records';
import { daysOf } from '../mission.rules';
import { checkStage, newStage, stageFields } from './stage.rules';

addIcons({ add, createOutline, trashOutline });

const { name, description, endDate } = stageFields;
const textIds = { rowId: 'createStageTemplateItemTitleInput' };
const dateIds = { labelId: 'createStageTemplateDateLbl', rowId: 'createStageTemplateDate' };

/** Several stages are put together here, and saved as one. */
@Component({ selector: 'create-stage-page', imports: [pageParts, TemplateForm], templateUrl: './create-stage.page.html' })
export class CreateStagePage {
  readonly params = input.required<{ mission: Mission }>();

  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly form = viewChild.required<TemplateForm<NewStage & { stages: NewStage[] }>>('form');
  private readonly editor = viewChild<TemplateForm<NewStage>>('editor');

  protected readonly fields: FormField<keyof NewStage>[] = Object.values(stageFields).map(field => ({
    ...field,
    ...(field.fieldType === 'date' ? dateIds : textIds),
  }));
  protected readonly editorFields = [name, description, endDate].map(field => ({
    ...field,
    controlId: `editing_${field.fieldName}`,
  }));
  protected readonly check = checkStage;
  protected readonly day = (date: string) => formatDay(date, 'MMM DD YYYY');
  protected readonly days = computed(() => daysOf(this.params().mission));
  /** The one in the form, and those composed before. */
  protected readonly draft = linkedSignal((): NewStage & { stages: NewStage[] } => ({
    ...newStage(this.params().mission, untracked(today)),
    stages: [],
  }));
  protected readonly stages = computed(() => this.draft().stages);
  protected readonly editing = signal<{ index: number; stage: NewStage } | undefined>(undefined);
  private readonly isBegun = computed(() => !!(this.draft().name + this.draft().description).trim());

  constructor() {
    inject(Navigator).onBack(() => void this.discard());
    inject(Drafts).keep(() => `stages of mission ${this.params().mission.id}`, this.draft);
  }

  protected addStage(): boolean {
    if (!this.form().isComplete()) return false;
    const { stages, ...stage } = this.draft();
    this.draft.set({ ...newStage(this.params().mission, today(), stage), stages: [...stages, stage] });
    this.form().startAgain();
    return true;
  }

  protected saveEdit(index: number, stage: NewStage) {
    if (!this.editor()?.isComplete()) return;
    this.setStages(this.stages().with(index, stage));
    this.editing.set(undefined);
  }

  protected deleteStage(stage: NewStage) {
    this.setStages(this.stages().filter(one => one !== stage));
  }

  private setStages(stages: NewStage[]) {
    this.draft.update(draft => ({ ...draft, stages }));
  }

  protected async saveStages() {
    // What is still in the form was meant to be saved too. Where it lacks something, it stays, and the others go.
    const isOneLeft = this.isBegun() && !this.addStage();
    await this.leave.after(async () => {
      await this.missionBoardProvider.createStages(this.params().mission.id, this.stages());
      if (!isOneLeft) return true;
      this.setStages([]);
      this.reusableUtils.showToastWithOk('otherStagesSaved');
      return false;
    });
  }

  protected async discard() {
    const isEmpty = !this.stages().length && !this.isBegun();
    if (isEmpty || (await this.reusableUtils.areYouSure('leaveWithoutSaving'))) await this.leave();
  }
}
