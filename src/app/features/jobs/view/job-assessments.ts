import { Component, computed, inject, input } from '@angular/core';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { plainText } from '@core/display/display.rules';
import { titleCase } from '@core/display/shared-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { TechnicalAssessment } from '@core/records/career';
import type { JobDetails } from '@core/records/jobs';
import { TextPipe } from '@core/texts/texts';
import { AssessmentCard } from '@ui/career/assessment-card';

/** The assessments of a job, each as far as the user has come with it. */
@Component({
  selector: 'job-assessments',
  imports: [AssessmentCard, TextPipe],
  host: { class: 'stack', '[hidden]': '!rows().length' },
  template: `
    <h3>{{ 'Assessments' | t }}</h3>
    @for (row of rows(); track $index) {
      <assessment-card
        [name]="row.title"
        [facts]="('AssesmentDetails' | t) + ' ' + (row.test.duration || '')"
        [detail]="row.test[detail()]"
        [canOpen]="canOpen()"
        (open)="navigator.push('AssesmentsDetailsPage', row.params)"
      />
    }
  `,
})
export class JobAssessments {
  readonly job = input.required<JobDetails>();
  readonly detail = input<'name' | 'slug'>('name');
  readonly canOpen = input(true);

  protected readonly navigator = inject(Navigator);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);

  private readonly own = latest(
    () => !!this.job().assessments?.length,
    async isWanted => (isWanted ? (await this.profileinfoProvider.ask('getAsesments', {}))?.assessments : undefined),
    this.job,
  );

  protected readonly rows = computed(() =>
    (this.job().assessments ?? []).map(({ name, slug, duration }, position) => {
      const own = this.own.value() ?? [];
      const index = own.findIndex(one => one.availableAssessments?.[0]?.slug === slug);
      const assessment: TechnicalAssessment = own[index] ?? {
        skillName: name,
        availableAssessments: [{ name, slug, duration, invitaionStatus: 0 }],
      };
      const [test] = assessment.availableAssessments!;
      return { title: titleCase(plainText(test.name)), test, params: { assessment, index: index < 0 ? position : index } };
    }),
  );
}
