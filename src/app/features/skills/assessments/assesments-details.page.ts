import { Component, computed, inject, input } from '@angular/core';
import { freshRecord } from '@core/lists/latest';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { AvailableTest, TechnicalAssessment } from '@core/records/career';
import { pageParts } from '@ui/page/page-parts';
import { AssessmentsProvider } from './assessments.provider';
import { testOf } from './assessments.rules';

/** The test of one skill: be invited, take it, read its report. */
@Component({
  selector: 'page-assesments-details',
  imports: [pageParts],
  templateUrl: './assesments-details.page.html',
})
export class AssesmentsDetailsPage {
  readonly params = input.required<{ assessment: TechnicalAssessment; index: number }>();

  protected readonly provider = inject(AssessmentsProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private access?: { hash: string; apikey: string };

  private readonly assessment = freshRecord(
    () => this.params().assessment,
    () => this.readAgain(),
    returns(),
  );
  protected readonly test = computed(() => testOf(this.assessment.value()));
  protected readonly report = computed(() => this.test()?.assessmentStatus?.pdfURL);

  protected async invite(test: AvailableTest, reInvitation?: true) {
    const send = async () => {
      await this.provider.getAssesmentInvite(test.slug, reInvitation);
      await this.assessment.reloadAfter(shown => ({ ...shown, availableAssessments: [{ ...test, invitaionStatus: 1 }] }));
    };
    await this.reusableUtils.during(send);
    this.reusableUtils.showToast('assessmentInvitationSent');
  }

  protected async take({ slug }: AvailableTest) {
    this.access ??= await this.reusableUtils.during(() => this.provider.getAssesmentHash());
    await this.navigator.push('AssessmentsEmbedPage', { slug, ...this.access });
  }

  /** What is shown stays when the list no longer has it. */
  private async readAgain(): Promise<TechnicalAssessment> {
    const assessments = await this.provider.getAsesments();
    return assessments.find(one => testOf(one)?.slug === this.test()?.slug) ?? this.assessment.value();
  }
}
