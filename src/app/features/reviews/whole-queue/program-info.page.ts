/*
 * Shows the program of one review and offers two ways to send reviews on: the bulk modal for the
 * queue, or a direct call for one group thread. Both ways first wait for the optional `keepTyped`
 * callback of the params, and the page is left after the sending.
 */
import { Component, computed, inject, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { backToHub } from '@core/navigation/back-to-hub';
import { Navigator } from '@core/navigation/navigator';
import { todoTypes } from '@core/records/type-codes';
import { pageParts } from '@ui/page/page-parts';
import { countsOf, type programOf } from '../kit/queue.rules';
import { PerformanceProvider } from '../performance.provider';
import { nextLevelOf } from './whole-queue.rules';

/** The program of a review, and what can be done with the whole queue that it waits in. A goal sheet brings only the name. */
@Component({
  selector: 'program-info-page',
  imports: [pageParts],
  templateUrl: './program-info.page.html',
})
export class ProgramInfoPage {
  readonly params = input.required<Partial<ReturnType<typeof programOf>>>();

  private readonly navigator = inject(Navigator);
  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly leave = backToHub();

  protected readonly scorecardName = computed(() => plainText(this.params().scorecardName));
  protected readonly nextLevel = computed(() => nextLevelOf(this.params().threadGroupType));
  protected readonly isWithHR = computed(() => this.params().threadGroupType === todoTypes.HR_VERIFY_SCORECARD_REVIEW);

  protected async pushToL1(groupThId: number) {
    // When this rejects, the modal does not open, so nothing is sent without the typed input.
    await this.params().keepTyped?.();
    // A missing `subordinateInfo` counts as an empty queue. These figures bridge the time until
    // the modal has its own answer from the server.
    const params = { ...countsOf(this.params().subordinateInfo ?? []), groupThId };
    // A truthy result means that the modal has sent the programs; without one the user stays on
    // this page.
    if (await this.navigator.openModal('PushToL1ReviewModal', params)) await this.leave();
  }

  protected publishReviewToL1(groupThreadId: number) {
    // Both steps share one function, so a rejection of `keepTyped` keeps the submission from
    // starting and reaches `leave.after` as the failure of the whole.
    const send = async () => {
      await this.params().keepTyped?.();
      await this.performanceProvider.submitHrReviewScorecard(groupThreadId);
    };
    return this.leave.after(send, { toast: 'reviewsSentOn' });
  }
}
