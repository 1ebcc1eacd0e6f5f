import { Component, computed, input, signal } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import { FigurePipe } from '@ui/text/figure';
import { aggregates, type ReviewKpi } from '../../review.records';

/** What the employee's team has reached in the same KPI, as one figure. */
@Component({
  selector: 'team-actuals',
  imports: [FigurePipe, TextPipe],
  host: { class: 'field' },
  template: `
    <label for="teamAggregate">{{ 'teamActuals' | t }}</label>
    <div class="line">
      <output class="grow" for="teamAggregate">{{ actuals()[offered()[chosen()]] | figure }}</output>
      <select #choice id="teamAggregate" class="control grow" (change)="chosen.set(choice.selectedIndex)">
        @for (key of offered(); track key) {
          <option [value]="key">{{ key | t }}</option>
        }
      </select>
    </div>
  `,
})
export class TeamActuals {
  readonly actuals = input.required<NonNullable<ReviewKpi['aggregateTeamScore']>>();

  protected readonly offered = computed(() => aggregates.filter(key => key in this.actuals()));
  protected readonly chosen = signal(0);
}
