import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { latest } from '@core/lists/latest';
import { closer } from '@core/navigation/navigator';
import type { JobAssessment } from '@core/records/jobs';
import { contains } from '@core/values/likeness';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import { JobsProvider } from '../jobs.provider';
import { assessmentChoices } from './job-form.rules';

/** Which assessments the applicants are to take. Closes with all of them, each with its tick, whatever the search shows. */
@Component({
  selector: 'page-add-jobs-assessments',
  imports: [pageParts, SearchField],
  template: `
    <page-header title="Assessments"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <search-field [(text)]="search" />
        @if (offered.state() === 'loading' || offered.state() === 'failed') {
          <list-state [state]="offered.state()" (retry)="offered.reload()" />
        } @else {
          <div class="card flush">
            @for (assessment of shown(); track assessment.val) {
              <label class="row">
                <span class="grow">{{ assessment.val }}</span>
                <input #box type="checkbox" [checked]="assessment.isChecked" (change)="tick(assessment.val, box.checked)" />
              </label>
            } @empty {
              <p class="row soft">{{ 'NoDatatodisplay' | t }}</p>
            }
          </div>
        }
      </div>
    </ion-content>
    <page-footer>
      <button class="button" type="button" (click)="closeWith({ assessmentsList: all() })">{{ 'done' | t }}</button>
    </page-footer>
  `,
})
export class AddJobsAssessmentsPage {
  readonly params = input.required<{ assessments?: JobAssessment[] }>();

  readonly closeWith = closer<{ assessmentsList: JobAssessment[] }>();
  private readonly jobsProvider = inject(JobsProvider);

  protected readonly search = signal('');
  protected readonly offered = latest(this.params, () => this.jobsProvider.ask('getAssessmentsList', {}));
  protected readonly all = linkedSignal(() => assessmentChoices(this.offered.value() || [], this.params().assessments ?? []));
  protected readonly shown = computed(() => this.all().filter(({ val }) => contains(val, this.search())));

  protected tick(val: string, isChecked: boolean) {
    this.all.update(all => all.map(one => (one.val === val ? { ...one, isChecked } : one)));
  }
}
