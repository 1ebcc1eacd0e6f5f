import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { BuildConfig } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { BehaviouralAssessment } from '@core/records/career';
import { openStorePage } from '@device/app-store';
import { pageParts } from '@ui/page/page-parts';
import { AssessmentsProvider } from './assessments.provider';

/** A behavioural assessment. It is taken in the outside service's own app, with the code of an invitation. */
@Component({
  selector: 'page-assessment-tl',
  imports: [pageParts],
  templateUrl: './assessment-tl.page.html',
  styles: '.code { user-select: all; }',
})
export class AssessmentTlPage {
  readonly params = input.required<{ assessment: BehaviouralAssessment; index: number }>();

  protected readonly provider = inject(AssessmentsProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly assessment = linkedSignal(() => this.params().assessment);
  protected readonly invitation = signal<{ code: string; status?: string } | undefined>(undefined);

  protected async invite() {
    const shown = this.assessment();
    this.invitation.set(await this.reusableUtils.during(() => this.provider.getAssessmentsBehavioralSave(shown)));
    this.reusableUtils.showToast('assessmentMailShared');
    const all = await this.provider.getAssessmentsBehavioral().catch(() => []);
    this.assessment.set(all.find(one => one.public_access_url === shown.public_access_url) ?? shown);
  }

  protected take() {
    openStorePage(BuildConfig.assessmentAppId);
  }
}
