import { Component, computed, input } from '@angular/core';
import type { JobCandidate } from '@core/records/jobs';
import { ShareRing } from '@ui/measures/share-ring';
import { PersonRow } from '@ui/people/person-row';
import { nameOf } from '../jobs.rules';

/** A candidate or applicant with their match. What is put inside stands below the name. */
@Component({
  selector: 'candidate-row',
  imports: [PersonRow, ShareRing],
  host: { class: 'grow' },
  template: `
    <person-row [person]="person()" [second]="second() ?? candidate().currentRole ?? candidate().emailId">
      <span class="detail small"><ng-content /></span>
      @if (percent() !== undefined) {
        <share-ring [percent]="percent()" />
      }
    </person-row>
  `,
  styles: ':host { display: block; }',
})
export class CandidateRow {
  readonly candidate = input.required<JobCandidate>();
  /** In place of their role. */
  readonly second = input<string>();

  protected readonly person = computed(() => ({ displayName: nameOf(this.candidate()), imageUrl: this.candidate().imageUrl }));
  protected readonly percent = computed(() => {
    const match = parseFloat(String(this.candidate().jobMatchPercentage));
    return isNaN(match) ? undefined : 100 * match;
  });
}
