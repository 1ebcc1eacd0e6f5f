/*
 * Asks in a small sheet what kind of task to create and leads on to the form. The data for a new
 * task is requested by the sheet, so that it can be handed to the form with the tap.
 */
import { Component, inject } from '@angular/core';
import { addIcons } from '@core/ionic';
import { checkboxOutline } from 'ionicons/icons';
import { reportView } from '@core/analytics/report-view';
import { always, latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { pageParts } from '@ui/page/page-parts';
import { TaskManagementProvider } from '../task-management.provider';

addIcons({ checkboxOutline });

@Component({
  selector: 'task-type',
  imports: [pageParts, MixpanelListener],
  template: `
    <div class="page">
      <div class="line">
        <h2 class="grow">{{ 'createTask' | t }}</h2>
        <close-button />
      </div>
      <button class="card line strong" type="button" name="Click_NormalTask" mixpanellistener (click)="create()">
        <ion-icon name="checkbox-outline" aria-hidden="true" />
        {{ 'normalTask' | t }}
      </button>
    </div>
  `,
  styles: '.card ion-icon { color: var(--info); }',
})
export class TaskManagementTaskType {
  private readonly provider = inject(TaskManagementProvider);
  private readonly navigator = inject(Navigator);
  /**
   * The request does not depend on a choice, so it has `always` as its source and need not wait
   * for the tap.
   */
  private readonly template = latest(always, () => this.provider.initializeTaskData());

  constructor() {
    reportView('View_Create_Task ');
  }

  protected create(): Promise<void> {
    // The tap does not wait for the template: if the request is unanswered or has failed, the form
    // may be opened with an undefined `taskTemplate` and must cope with that.
    return this.navigator.push('TaskManagementCreateTask', { taskTemplate: this.template.value() });
  }
}
