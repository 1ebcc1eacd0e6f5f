import { Component, computed, input, linkedSignal } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import type { FilterOption, JobSegment } from './marketplace.rules';

@Component({
  selector: 'page-filter-jobs',
  imports: [pageParts],
  template: `
    <page-header title="filter"><close-button /></page-header>
    <ion-content>
      <div class="page">
        @for (section of sections(); track section.header) {
          <h2>{{ section.header | t }}</h2>
          <div class="card flush">
            @for (option of section.options; track option.val) {
              <label class="row">
                <span class="grow">{{ option.val | t }}</span>
                <input #box type="checkbox" [checked]="option.isChecked" (change)="tick(option, box.checked)" />
              </label>
            }
          </div>
        }
      </div>
    </ion-content>
    <page-footer>
      <button class="button" type="button" (click)="closeWith({ filters: form() })">{{ 'apply' | t }}</button>
    </page-footer>
  `,
})
export class FilterJobsPage {
  readonly params = input<{ form?: FilterOption[]; segment?: JobSegment }>();

  readonly closeWith = closer<{ filters: FilterOption[] }>();

  protected readonly form = linkedSignal(() => this.params()?.form ?? []);
  protected readonly sections = computed(() =>
    [
      { header: 'JobType', options: this.form().filter(({ type }) => type === 'jobType') },
      { header: 'sourceType', options: this.form().filter(({ type }) => type === 'sourceType') },
    ].filter(({ options }) => options.length),
  );

  protected tick(option: FilterOption, isChecked: boolean) {
    this.form.update(form => form.map(one => (one === option ? { ...one, isChecked } : one)));
  }
}
