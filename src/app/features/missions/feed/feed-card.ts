import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import {
  attachOutline,
  checkboxOutline,
  chevronForward,
  flagOutline,
  megaphoneOutline,
  ribbonOutline,
  warningOutline,
} from 'ionicons/icons';
import { cardDate, plainText } from '@core/display/display.rules';
import { Navigator } from '@core/navigation/navigator';
import { type Announced, attachedTo } from '@ui/media/announced.rules';
import { pageParts } from '@ui/page/page-parts';
import { Markup } from '@ui/text/markup';
import type { MissionItem, RiskContent } from '../info-modal/info.records';
import type { Mission } from '../mission.records';
import { type FeedKind, getHeader, kindOf } from './feed.rules';
import { LikeComment } from './like-comment';
import { MissionKudos } from './mission-kudos';

addIcons({ attachOutline, checkboxOutline, chevronForward, flagOutline, megaphoneOutline, ribbonOutline, warningOutline });

const icons: Record<FeedKind, string> = {
  announcement: 'megaphone-outline',
  kudos: 'ribbon-outline',
  risk: 'warning-outline',
  stage: 'flag-outline',
  task: 'checkbox-outline',
};

@Component({
  selector: 'feed-card',
  imports: [pageParts, LikeComment, Markup, MissionKudos],
  host: { class: 'card stack', '[class.unread]': 'item().isUnread', '[attr.data-type]': 'item().type' },
  templateUrl: './feed-card.html',
  styleUrl: './feed-card.css',
})
export class FeedCard {
  readonly item = input.required<MissionItem>();
  readonly mission = input.required<Mission>();

  private readonly navigator = inject(Navigator);
  private readonly content = computed(() => (this.item().reference?.contentData ?? {}) as Announced & RiskContent);

  protected readonly kind = computed(() => kindOf(this.item())!);
  protected readonly icon = computed(() => icons[this.kind()]);
  protected readonly header = computed(() => getHeader(this.item()));
  /** Of the line that says what happened, for controls that say to which item they belong. */
  protected readonly headingId = computed(() => `missionItem_${this.item().id}`);
  protected readonly date = computed(() => cardDate(this.item().createdOn));
  /** News of stages and tasks say all there is in their first line. */
  protected readonly hasDetails = computed(() => !['stage', 'task'].includes(this.kind()));
  protected readonly subject = computed(() => plainText(this.item().reference?.title ?? this.content().description));
  protected readonly files = computed(() => attachedTo(this.content()).files);

  protected showDetails() {
    return this.navigator.openModal('infoModalPage', { pageInfo: this.kind(), taskInfo: this.item() });
  }

  protected openFilesAttachment() {
    return this.navigator.openModal('AnnoucementAttachedFiles', { files: this.files() });
  }
}
