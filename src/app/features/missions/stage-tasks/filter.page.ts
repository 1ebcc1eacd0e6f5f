import { Component, inject, input, linkedSignal } from '@angular/core';
import { AppEvents } from '@core/events/app-events';
import { Navigator } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';

@Component({
  selector: 'stage-task-filter-page',
  imports: [pageParts],
  template: `
    <page-header title="filtertasks" />
    <ion-content>
      <div class="page">
        <p class="soft">{{ 'showOnlyStageTasks' | t }}</p>
        <div class="card flush">
          @for (criterion of criteria; track criterion.key) {
            <label class="row">
              <span class="grow">{{ criterion.label | t }}</span>
              <input type="checkbox" [checked]="filter()[criterion.key]" (change)="addOrRemoveFilter(criterion.key)" />
            </label>
          }
        </div>
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="navigator.pop()">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" (click)="applyFilter()">{{ 'apply' | t }}</button>
      </div>
    </page-footer>
  `,
})
export class StageTaskFilterPage {
  readonly params = input.required<{ filter: Record<string, boolean> }>();

  protected readonly navigator = inject(Navigator);
  private readonly events = inject(AppEvents);

  protected readonly criteria = [
    { key: 'INPROGRESS', label: 'inProgress' },
    { key: 'COMPLETED', label: 'completed' },
  ];
  protected readonly filter = linkedSignal(() => this.params().filter);

  protected addOrRemoveFilter(key: string) {
    this.filter.update(filter => ({ ...filter, [key]: !filter[key] }));
  }

  protected applyFilter() {
    this.events.publish('refreshStageTasks', { filter: this.filter() });
    return this.navigator.pop();
  }
}
