import { Component, computed, inject, input, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { chatbubbleOutline, downloadOutline, heart, heartOutline, shareSocialOutline } from 'ionicons/icons';
import { HubProvider } from '@core/clients/hub.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { HubThread, ThreadAction } from '@core/records/hub';
import { Network } from '@core/server/network';
import { TextPipe } from '@core/texts/texts';
import { MixpanelListener } from '../analytics/mixpanel-listener';

addIcons({ chatbubbleOutline, downloadOutline, heart, heartOutline, shareSocialOutline });

/** Likes, comments and shares of a thread, as far as the viewer may use them. */
@Component({
  selector: 'card-footer',
  imports: [IonIcon, MixpanelListener, TextPipe],
  templateUrl: './card-footer.html',
  styleUrl: './card-footer.css',
})
export class CardFooter {
  readonly thread = input.required<HubThread>();
  /** The thread belongs to somebody from the viewer's team: liking is all there is. */
  readonly isSubordinate = input(false);
  /** What the thread belongs to is over: it takes no more likes. */
  readonly isClosed = input(false);
  readonly canDownload = input(false);
  /** Id of the heading of the card. Many cards have the same controls. */
  readonly headingId = input.required<string>();
  readonly commentMe = output();
  readonly shareMe = output();
  readonly downloadMe = output();

  private readonly hubProvider = inject(HubProvider);
  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly isLiked = computed(() => !!this.thread().isLiked || this.hubProvider.hasLiked(this.thread().id));
  protected readonly likes = computed(() => {
    const { isLiked, likeCount } = this.thread();
    return Number(likeCount ?? 0) + (this.isLiked() && !isLiked ? 1 : 0);
  });
  protected readonly canLike = computed(() => this.may('LIKE'));
  protected readonly canComment = computed(() => !this.isSubordinate() && this.may('COMMENT') && !!this.thread().canComment);
  protected readonly canShare = computed(() => !this.isSubordinate() && this.may('SHARE'));
  protected readonly comments = computed(() => Number(this.thread().commentsCount ?? 0));
  protected readonly shares = computed(() => Number(this.thread().shareCount ?? 0));

  protected async like() {
    if (this.isLiked()) return;
    await this.reusableUtils.during(() => this.hubProvider.like(this.thread().id), { indicator: false, one: this });
  }

  protected whenOnline(tell: { emit(): void }) {
    if (this.network.checkInternetConnection()) tell.emit();
  }

  protected showSharers() {
    void this.navigator.openModal('SharedListModalPage', { threadId: this.thread().id });
  }

  /** What the control says, and of which card. */
  protected labelledBy(id: string) {
    return `${id} ${this.headingId()}`;
  }

  private may(action: ThreadAction) {
    return this.thread().actionList?.includes(action) ?? false;
  }
}
