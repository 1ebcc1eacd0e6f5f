import { Component, inject, input, model } from '@angular/core';
import { addIcons } from 'ionicons';
import { funnel, funnelOutline } from 'ionicons/icons';
import { Overlays } from '@core/feedback/overlays';
import { IonIcon } from '@core/ionic';
import { TextPipe, Texts } from '@core/texts/texts';
import type { TaskStatus } from '../task.records';

addIcons({ funnel, funnelOutline });

const choices: [label: string, value: TaskStatus][] = [
  ['completed', 'COMPLETED'],
  ['inProgress', 'INPROGRESS'],
  ['inComplete', 'INCOMPLETE'],
];

/** The button of a title bar that narrows a list to some statuses. */
@Component({
  selector: 'status-filter',
  imports: [IonIcon, TextPipe],
  template: `
    <button
      class="icon-button"
      type="button"
      [attr.id]="buttonId()"
      [attr.aria-label]="'filtertasks' | t"
      (click)="filterPage()"
    >
      <ion-icon aria-hidden="true" [name]="statuses().length ? 'funnel' : 'funnel-outline'" />
    </button>
  `,
})
export class StatusFilter {
  readonly statuses = model.required<TaskStatus[]>();
  readonly buttonId = input<string>();

  private readonly overlays = inject(Overlays);
  private readonly texts = inject(Texts);

  protected async filterPage() {
    const { alerts } = await this.overlays.load();
    const alert = await alerts.create({
      header: this.texts.t('filtertasks'),
      inputs: choices.map(([label, value]) => ({ type: 'checkbox', label: this.texts.t(label), value })),
      buttons: [
        { text: 'Cancel', role: 'cancel' },
        { text: 'Apply', role: 'apply' },
      ],
    });
    await alert.present();
    const { role, data } = await alert.onDidDismiss<{ values: TaskStatus[] }>();
    if (role === 'apply') this.statuses.set(data?.values ?? []);
  }
}
