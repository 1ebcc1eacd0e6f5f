import { Component, computed, inject, input, signal } from '@angular/core';
import { CommonProvider } from '@core/clients/common.provider';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { TextPipe } from '@core/texts/texts';

/** Asks the user of a demonstration account, once, whether they want more of it. */
@Component({
  selector: 'i-am-interested',
  imports: [TextPipe],
  template: `
    @if (shows()) {
      <div class="card centred">
        @if (sent()) {
          <p>{{ 'ThankYouForShowingInterest' | t }}</p>
        } @else {
          <button class="button full" type="button" (click)="iAmInterestedCall()">
            {{ 'iAm' | t }} {{ 'Interested' | t }}
          </button>
        }
      </div>
    }
  `,
})
export class IAmInterested {
  readonly isDemoUser = input<boolean | null>();
  /** The answer given earlier; nothing as long as there is none. */
  readonly isInterested = input<boolean | null>();

  private readonly commonProvider = inject(CommonProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly shows = computed(() => !!this.isDemoUser() && (this.isInterested() ?? null) === null);
  protected readonly sent = signal(false);

  protected async iAmInterestedCall() {
    if (!(await this.reusableUtils.during(() => this.commonProvider.sendInterested()))) return;
    this.sent.set(true);
    this.reusableUtils.showToast('ThankYouForShowingInterest');
  }
}
