import { Component, computed, inject, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { PlainPipe } from '@core/display/plain-pipe';
import type { JobDetails } from '@core/records/jobs';
import { TextPipe, Texts } from '@core/texts/texts';
import { PillList } from '@ui/lists/pill-list';
import { Markup } from '@ui/text/markup';
import { descriptionMarkup, postedDay, salaryText, skillNames } from '../jobs.rules';

/** A job as everybody sees it. What is put inside stands below its title, `.after-facts` below its facts. */
@Component({
  selector: 'job-view',
  imports: [Markup, PillList, PlainPipe, TextPipe],
  host: { class: 'stack' },
  templateUrl: './job-view.html',
  styles: ':host { overflow-wrap: anywhere; }',
})
export class JobView {
  readonly job = input.required<JobDetails>();
  readonly showsGap = input(false);

  private readonly texts = inject(Texts);

  protected readonly description = computed(() => descriptionMarkup(this.job().JobDescription));
  protected readonly skills = computed(() => skillNames(this.job().skills).filter(Boolean));
  protected readonly gap = computed(() => skillNames(this.job().expectedSkills).filter(Boolean));
  protected readonly facts = computed(() => {
    const job = this.job();
    const facts = [
      { label: 'Company', values: [job.companyName, job.companyURL] },
      { label: 'Postedon', values: [postedDay(job)] },
      { label: 'JobType', values: [this.texts.t(job.jobType)] },
      { label: 'SalaryInGSD', values: [salaryText(job)] },
      { label: 'location', values: [job.location] },
    ];
    return facts
      .map(({ label, values }) => ({ label, values: values.map(plainText).filter(Boolean) }))
      .filter(({ values }) => values.length);
  });
}
