import { Component, computed, inject, input, viewChild } from '@angular/core';
import { dayOf, latestDay } from '@core/dates/days';
import { freshRecord } from '@core/lists/latest';
import { leaver } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { draftFrom } from '@core/records/stored-record';
import { Texts } from '@core/texts/texts';
import { Drafts } from '@ui/forms/drafts';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Mission } from '../mission.records';
import { changeOf } from '../mission.rules';
import { statusField } from '../shared/status-field';

@Component({
  selector: 'edit-mission-detail-page',
  imports: [pageParts, TemplateForm],
  template: `
    <page-header title="editMission" />
    <ion-content>
      <div class="page">
        <template-form class="card" [fields]="fields" [days]="days()" [stored]="draft.opened()" [(draft)]="draft" />
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="leave()">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" (click)="save()">{{ 'save' | t }}</button>
      </div>
    </page-footer>
  `,
})
export class EditMissionDetailPage {
  readonly params = input.required<{ mission: Mission }>();

  protected readonly leave = leaver();
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly texts = inject(Texts);
  private readonly form = viewChild.required(TemplateForm);

  protected readonly fields: FormField<keyof ReturnType<typeof changeOf>>[] = [
    { fieldName: 'name', fieldType: 'textarea', title: this.texts.tv('missionName'), maxLength: 255, isMandatory: true },
    statusField('missionStatus', this.texts),
    { fieldName: 'endDate', fieldType: 'date', title: 'enddate', isMandatory: true },
    { fieldName: 'description', fieldType: 'textarea', maxLength: 255, isMandatory: true },
  ];
  private readonly mission = freshRecord(
    () => this.params().mission,
    ({ id }) => this.missionBoardProvider.getMission(id),
  );
  protected readonly days = computed(() => ({ min: dayOf(this.mission.value().startDate), max: latestDay() }));
  protected readonly draft = draftFrom(this.mission.value, changeOf);

  constructor() {
    inject(Drafts).keep(() => `mission ${this.params().mission.id}`, this.draft, this.draft.opened);
  }

  protected async save() {
    if (!this.form().isComplete()) return;
    const send = () => this.missionBoardProvider.updateMission(this.params().mission.id, this.draft.over);
    await this.leave.after(send, { tellHub: true });
  }
}
