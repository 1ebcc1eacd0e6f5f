import { Component, inject, input, model } from '@angular/core';
import { funnel, funnelOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonIcon } from '@core/ionic';
import { TextPipe } from '@core/texts/texts';
import type { TaskStatus } from '../task.records';

addIcons({ funnel, funnelOutline });

const choices: { text: string; value: TaskStatus }[] = [
  { text: 'completed', value: 'COMPLETED' },
  { text: 'inProgress', value: 'INPROGRESS' },
  { text: 'inComplete', value: 'INCOMPLETE' },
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

  private readonly reusableUtils = inject(ReusableUtils);

  protected async filterPage() {
    const statuses = await this.reusableUtils.pickSome('filtertasks', choices, [], 'apply');
    if (statuses) this.statuses.set(statuses);
  }
}
