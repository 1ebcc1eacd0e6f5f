import { Component, computed, inject, input, viewChild } from '@angular/core';
import { freshRecord } from '@core/lists/latest';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import { draftFrom } from '@core/records/stored-record';
import { Texts } from '@core/texts/texts';
import { Drafts } from '@ui/forms/drafts';
import { missing } from '@ui/forms/form.rules';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import { daysOf } from '../mission.rules';
import { statusField } from '../shared/status-field';
import { checkStage, stageDraft, stageFields, type StageParams } from './stage.rules';

const { endDate } = stageFields;
const [name, description] = [stageFields.name, stageFields.description].map(field => ({ ...field, takesBlanks: true }));

@Component({
  selector: 'edit-stage-page',
  imports: [pageParts, TemplateForm],
  template: `
    <page-header [title]="('stage' | tv) + ' ' + (params().index + 1)" />
    <ion-content>
      <div class="page">
        <template-form
          class="card"
          [fields]="fields"
          [days]="days()"
          [check]="check"
          [stored]="stage.opened()"
          [(draft)]="stage"
        />
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="cancelUpdate()">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" (click)="updateStage()">{{ 'save' | t }}</button>
      </div>
    </page-footer>
  `,
})
export class EditStagePage {
  readonly params = input.required<StageParams>();

  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly leave = leaver();
  private readonly form = viewChild.required(TemplateForm);

  protected readonly fields = [name, description, statusField('stageStatus', inject(Texts)), endDate];
  protected readonly check = checkStage;
  protected readonly days = computed(() => daysOf(this.params().mission));
  private readonly stored = freshRecord(
    () => this.params().stage,
    ({ id }) => this.missionBoardProvider.getStage(id),
  );
  protected readonly stage = draftFrom(this.stored.value, stageDraft);

  constructor() {
    inject(Drafts).keep(() => `stage ${this.params().stage.id}`, this.stage, this.stage.opened);
  }

  protected async updateStage() {
    if (missing(this.fields, this.stage())) this.reusableUtils.showToast('pleaseEnterAllFeilds');
    if (!this.form().isComplete()) return;
    await this.leave.after(() => this.missionBoardProvider.updateStage(this.params().stage.id, this.stage.over));
  }

  protected async cancelUpdate() {
    if (await this.reusableUtils.areYouSure('discardStageChanges')) await this.leave();
  }
}
