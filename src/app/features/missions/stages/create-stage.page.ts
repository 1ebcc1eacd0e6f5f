import { Component, computed, inject, input, linkedSignal, signal, untracked, viewChild } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add, createOutline, trashOutline } from 'ionicons/icons';
import { formatDay, today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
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
  private readonly form = viewChild.required<TemplateForm<NewStage>>('form');
  private readonly editor = viewChild<TemplateForm<NewStage>>('editor');

  protected readonly fields: FormField[] = Object.values(stageFields).map(field => ({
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
  protected readonly stage = linkedSignal(() => newStage(this.params().mission, untracked(today)));
  protected readonly stages = signal<NewStage[]>([]);
  protected readonly editing = signal<{ index: number; stage: NewStage } | undefined>(undefined);
  private readonly isBegun = computed(() => !!(this.stage().name + this.stage().description).trim());

  constructor() {
    inject(Navigator).onBack(() => void this.discard());
  }

  protected addStage(): boolean {
    if (!this.form().isComplete()) return false;
    this.stages.update(stages => [...stages, this.stage()]);
    this.stage.update(before => newStage(this.params().mission, today(), before));
    this.form().startAgain();
    return true;
  }

  protected saveEdit(index: number, stage: NewStage) {
    if (!this.editor()?.isComplete()) return;
    this.stages.update(stages => stages.with(index, stage));
    this.editing.set(undefined);
  }

  protected deleteStage(index: number) {
    this.stages.update(stages => stages.toSpliced(index, 1));
  }

  protected async saveStages() {
    // What is still in the form was meant to be saved too. Where it lacks something, it stays, and the others go.
    const isOneLeft = this.isBegun() && !this.addStage();
    if (isOneLeft) return;
    await this.leave.after(async () => {
      await this.missionBoardProvider.createStages(this.params().mission.id, this.stages());
      if (isOneLeft) this.stages.set([]);
      return !isOneLeft;
    });
  }

  protected async discard() {
    const isEmpty = !this.stages().length && !this.isBegun();
    if (isEmpty || (await this.reusableUtils.areYouSure('discardStages'))) await this.leave();
  }
}
