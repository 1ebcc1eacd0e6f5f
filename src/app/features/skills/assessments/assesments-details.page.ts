import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { onReturn } from '@core/navigation/on-return';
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

  protected readonly test = linkedSignal(() => testOf(this.params().assessment));
  protected readonly report = computed(() => this.test()?.assessmentStatus?.pdfURL);

  constructor() {
    onReturn(() => this.readAgain());
  }

  protected async invite(test: AvailableTest, reInvitation?: true) {
    await this.reusableUtils.during(async () => {
      await this.provider.getAssesmentInvite(test.slug, reInvitation);
      this.test.set({ ...test, invitaionStatus: 1 });
      await this.readAgain();
    });
    this.reusableUtils.showToast('assessmentInvitationSent');
  }

  protected async take({ slug }: AvailableTest) {
    this.access ??= await this.reusableUtils.during(() => this.provider.getAssesmentHash());
    await this.navigator.push('AssessmentsEmbedPage', { slug, ...this.access });
  }

  /** What is shown stays when the list does not come, or no longer has it. */
  private async readAgain() {
    const tests = (await this.provider.getAsesments().catch(() => [])).map(testOf);
    this.test.update(shown => tests.find(test => test?.slug === shown?.slug) ?? shown);
  }
}
