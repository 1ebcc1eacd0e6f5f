import { Component, computed, inject, input } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import type { JobDetails } from '@core/records/jobs';
import { TextPipe } from '@core/texts/texts';
import { InReach } from '@ui/lists/in-reach';
import { stateOf } from '../jobs.rules';
import { CandidateRow } from './candidate-row';

/** The applications for a job. A tap opens one. */
@Component({
  selector: 'application-list',
  imports: [CandidateRow, InReach, TextPipe],
  template: `
    <section #near="inReach" class="card flush" [inReach]="applications()">
      <h3 class="row">
        {{ 'Applications' | t }}
        <span class="chip">{{ applications().length }}</span>
      </h3>
      @for (application of near.rows(); track $index) {
        <button
          class="row"
          type="button"
          (click)="navigator.push('ApplicationPage', { jobDetails: job(), usersApplied: application })"
        >
          <candidate-row [candidate]="application" [second]="application[second()]">
            @if (stateOf(application); as state) {
              <span class="chip" [class]="state.kind">{{ state.label | t }}</span>
            }
            @if (application.userPreferences) {
              <span class="soft"> {{ 'jobPreference' | t }} {{ application.userPreferences }}</span>
            }
          </candidate-row>
        </button>
      } @empty {
        <p class="row soft">{{ 'NoDatatodisplay' | t }}</p>
      }
    </section>
  `,
  styles: 'button.row { padding: 0; }',
})
export class ApplicationList {
  readonly job = input.required<JobDetails>();
  /** What stands below the name. */
  readonly second = input<'currentRole' | 'emailId'>('currentRole');

  protected readonly navigator = inject(Navigator);
  protected readonly applications = computed(() => this.job().usersApplied ?? []);
  protected readonly stateOf = stateOf;
}
