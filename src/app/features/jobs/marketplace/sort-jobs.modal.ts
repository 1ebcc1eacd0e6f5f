import { Component, computed, input, signal } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import type { JobSegment } from './marketplace.rules';

const highToLow = (down: string, up: string) => [
  { label: 'highToLow', value: down },
  { label: 'lowToHigh', value: up },
];

const date = {
  header: 'date',
  choices: [
    { label: 'newestJobsFirst', value: 'Date' },
    { label: 'oldestJobsFirst', value: 'date_ascending' },
  ],
};
const salary = { header: 'SalaryInGSD', choices: highToLow('salary_descending', 'salary_ascending') };
const relevance = { header: 'relevance', choices: highToLow('relevance_descending', 'relevance_ascending') };
/** The highest preference has the lowest number. */
const preference = { header: 'preference', choices: highToLow('preferences_ascending', 'preferences_descending') };

@Component({
  selector: 'page-sor-jobs',
  imports: [pageParts],
  template: `
    <div class="page">
      <div class="line">
        <h2 class="grow">{{ 'sortJobs' | t }}</h2>
        <close-button />
      </div>
      @for (section of sections(); track section.header) {
        <div class="stack tight" role="group" [attr.aria-label]="section.header | t">
          <span class="small soft strong">{{ section.header | t }}</span>
          <div class="line">
            @for (choice of section.choices; track choice.value) {
              <label class="card line grow">
                <input
                  type="radio"
                  name="jobOrder"
                  [checked]="choice.value === params().sortval"
                  (change)="selected.set(choice.value)"
                />
                {{ choice.label | t }}
              </label>
            }
          </div>
        </div>
      }
    </div>
    <page-footer>
      <button class="button" type="button" (click)="closeWith({ sortVal: selected() })">{{ 'apply' | t }}</button>
    </page-footer>
  `,
  styles: '.card { padding: calc(3 * var(--step)); }',
})
export class SorJobsPage {
  readonly params = input.required<{ from: JobSegment; sortval: string }>();

  readonly closeWith = closer<{ sortVal?: string }>();

  protected readonly selected = signal<string | undefined>(undefined);
  protected readonly sections = computed(() => [
    date,
    salary,
    relevance,
    ...(this.params().from === 'my_jobs' ? [preference] : []),
  ]);
}
