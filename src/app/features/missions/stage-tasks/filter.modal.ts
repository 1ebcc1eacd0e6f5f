import { Component, computed, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { FilterForm } from '@ui/lists/filter-form';
import { CloseButton } from '@ui/page/close-button';

@Component({
  selector: 'stage-task-filter-page',
  imports: [CloseButton, FilterForm, TextPipe],
  template: `
    <filter-form
      heading="filtertasks"
      submit="apply"
      [options]="criteria"
      [ticked]="ticked()"
      (applied)="applyFilter($event)"
      (cancelled)="closeWith()"
    >
      <close-button />
      <p class="soft">{{ 'showOnlyStageTasks' | t }}</p>
    </filter-form>
  `,
})
export class StageTaskFilterPage {
  readonly params = input.required<{ filter: Record<string, boolean> }>();
  readonly closeWith = closer<Record<string, boolean>>();

  protected readonly criteria = [
    { value: 'INPROGRESS', name: 'inProgress' },
    { value: 'COMPLETED', name: 'completed' },
  ];
  protected readonly ticked = computed(() => Object.keys(this.params().filter).filter(value => this.params().filter[value]));

  protected applyFilter(ticked: string[]) {
    return this.closeWith(Object.fromEntries(this.criteria.map(({ value }) => [value, ticked.includes(value)])));
  }
}
