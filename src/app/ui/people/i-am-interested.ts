import { Component, computed, inject, input, signal } from '@angular/core';
import { CommonProvider } from '@core/clients/common.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Session } from '@core/server/session';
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

  private readonly session = inject(Session);
  private readonly commonProvider = inject(CommonProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly sent = signal(false);
  protected readonly shows = computed(() => !!this.isDemoUser() && ((this.isInterested() ?? null) === null || this.sent()));

  protected async iAmInterestedCall() {
    await this.reusableUtils.during(() => this.commonProvider.sendInterested());
    this.sent.set(true);
    // The page may be left and opened again before the server's record is read.
    this.session.employee.update(user => user && { ...user, isInterested: true });
    this.reusableUtils.showToast('ThankYouForShowingInterest');
  }
}
