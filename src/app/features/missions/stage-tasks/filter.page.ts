import { Component, computed, inject, input } from '@angular/core';
import { AppEvents } from '@core/events/app-events';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { FilterForm } from '@ui/lists/filter-form';

@Component({
  selector: 'stage-task-filter-page',
  imports: [FilterForm, TextPipe],
  template: `
    <filter-form
      heading="filtertasks"
      submit="apply"
      [options]="criteria"
      [ticked]="ticked()"
      (applied)="applyFilter($event)"
      (cancelled)="navigator.pop()"
    >
      <p class="soft">{{ 'showOnlyStageTasks' | t }}</p>
    </filter-form>
  `,
})
export class StageTaskFilterPage {
  readonly params = input.required<{ filter: Record<string, boolean> }>();

  protected readonly navigator = inject(Navigator);
  private readonly events = inject(AppEvents);

  protected readonly criteria = [
    { value: 'INPROGRESS', name: 'inProgress' },
    { value: 'COMPLETED', name: 'completed' },
  ];
  protected readonly ticked = computed(() => Object.keys(this.params().filter).filter(value => this.params().filter[value]));

  protected applyFilter(ticked: string[]) {
    const filter = Object.fromEntries(this.criteria.map(({ value }) => [value, ticked.includes(value)]));
    this.events.publish('refreshStageTasks', { filter });
    return this.navigator.pop();
  }
}
