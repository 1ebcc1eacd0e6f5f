import { Component, computed, input, output } from '@angular/core';
import { SegmentBar } from '@ui/page/segment-bar';

/** Another year brings other fields. */
@Component({
  selector: 'year-bar',
  imports: [SegmentBar],
  host: { sends: '', '[hidden]': '!years().length' },
  template: '<segment-bar class="chips" [segments]="segments()" [value]="year()" (valueChange)="chosen.emit($event)" />',
})
export class YearBar {
  readonly years = input.required<number[]>();
  readonly year = input.required<number | undefined>();
  readonly chosen = output<number | undefined>();

  protected readonly segments = computed(() => this.years().map(value => ({ value, label: String(value) })));
}
