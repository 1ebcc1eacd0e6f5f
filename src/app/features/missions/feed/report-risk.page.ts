import { Component, inject, input, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { Texts } from '@core/texts/texts';
import { Drafts } from '@ui/forms/drafts';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Risk } from '../mission.records';

const text = { fieldType: 'textarea', maxLength: 250 } as const;

@Component({
  selector: 'report-risk-page',
  imports: [pageParts, TemplateForm],
  template: `
    <page-header title="reportRisk" />
    <ion-content>
      <div class="page"><template-form class="card" [fields]="fields" [(draft)]="risk" /></div>
    </ion-content>
    <page-footer>
      <button class="button full" type="button" (click)="post()">{{ 'post' | t }}</button>
    </page-footer>
  `,
})
export class ReportRiskPage {
  readonly params = input.required<{ missionId: number }>();

  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly menu = ['HIGH', 'MEDIUM', 'LOW'].map(value => ({ value, name: this.texts.t(value) }));

  protected readonly fields: FormField<keyof Risk>[] = [
    { fieldName: 'description', title: 'riskDescription', isMandatory: true, ...text },
    { fieldName: 'mitigationPlan', ...text },
    { fieldName: 'generalComments', ...text },
    { fieldName: 'probability', fieldType: 'radio', menu: this.menu },
    { fieldName: 'impact', fieldType: 'radio', menu: this.menu },
  ];
  protected readonly risk = signal<Risk>({ description: '', generalComments: '', probability: 'LOW', impact: 'LOW' });

  constructor() {
    inject(Drafts).keep(() => `risk of mission ${this.params().missionId}`, this.risk);
  }

  protected async post() {
    if (!this.risk().description.trim()) return this.reusableUtils.showToast('pleaseEnterDescription');
    const send = () => this.missionBoardProvider.postRisk(this.params().missionId, this.risk());
    await this.leave.after(send, { toast: 'reportedRiskSuccessfully' });
  }
}
