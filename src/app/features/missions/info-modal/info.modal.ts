import { Component, computed, inject, input } from '@angular/core';
import { escapeValues } from '@core/display/escape';
import { closer } from '@core/navigation/navigator';
import { Texts } from '@core/texts/texts';
import { CardHead } from '@ui/cards/card-head';
import { pageParts } from '@ui/page/page-parts';
import type { Announced } from '@ui/media/announced.rules';
import { Markup } from '@ui/text/markup';
import { AnnouncementDetails } from './announcement-details';
import type { MissionItem, RiskContent } from './info.records';
import { KudosDetails } from './kudos-details';

/** One item of a mission's feed in full. */
@Component({
  selector: 'info-modal-page',
  imports: [AnnouncementDetails, CardHead, KudosDetails, Markup, pageParts],
  templateUrl: './info.modal.html',
})
export class InfoModalPage {
  readonly params = input<{ pageInfo?: string; taskInfo?: MissionItem }>({});

  protected readonly closeWith = closer();
  private readonly texts = inject(Texts);

  protected readonly item = computed(() => this.params().taskInfo);
  protected readonly announcement = computed(() => this.item() as MissionItem<Announced>);
  protected readonly risk = computed(() => this.item()?.reference?.contentData as RiskContent | undefined);
  protected readonly levels = { HIGH: 'bad', MEDIUM: 'warning', LOW: 'good' };

  /** Who did it, and when. */
  protected head(key: string) {
    const { employee: person, createdOn: date } = this.item()!;
    return { message: this.texts.t(key, escapeValues({ employee: person?.displayName })), person, date };
  }
}
