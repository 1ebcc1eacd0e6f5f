import { Component, computed, inject, input, output } from '@angular/core';
import { dayOf } from '@core/dates/days';
import { addIcons } from '@core/ionic';
import { megaphoneOutline, ribbonOutline, warningOutline } from 'ionicons/icons';
import { CommonProvider } from '@core/clients/common.provider';
import { freshList } from '@core/lists/fresh-list';
import { type Page, toPage } from '@core/lists/page';
import { Navigator } from '@core/navigation/navigator';
import { Session } from '@core/server/session';
import { Launcher } from '@ui/create/launcher';
import { pageParts } from '@ui/page/page-parts';
import type { MissionItem } from '../info-modal/info.records';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Mission } from '../mission.records';
import { isOver } from '../mission.rules';
import { FeedCard } from './feed-card';
import { kindOf } from './feed.rules';

addIcons({ megaphoneOutline, ribbonOutline, warningOutline });

/** What has happened in a mission, the newest first, and what its people can add to that. */
@Component({
  selector: 'mission-feed',
  imports: [pageParts, FeedCard],
  host: { class: 'page' },
  templateUrl: './mission-feed.html',
  styles: `
    .actions button {
      min-width: min-content;
      align-items: center;
      align-self: stretch;
      padding: calc(2.5 * var(--step)) var(--step);
      text-align: center;
    }
    .actions ion-icon:not(.bad) {
      color: var(--accent);
    }
  `,
})
export class MissionFeed {
  readonly mission = input.required<Mission>();
  readonly again = input<unknown>();
  /** How many items were new when the user came. */
  readonly unread = output<number>();

  protected readonly session = inject(Session);
  private readonly commonProvider = inject(CommonProvider);
  private readonly launcher = inject(Launcher);
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly navigator = inject(Navigator);
  private readonly from = computed(() => ({ pageInfo: 'missionHub' as const, missionId: this.mission().id }));

  protected readonly isOver = computed(() => isOver(this.mission()));
  protected readonly list = freshList(page => this.getHub(page), this.again, { first: 0, id: item => item.id });
  protected readonly items = computed(() => this.list.items().filter(kindOf));
  /** Items of types that this app does not know are not drawn, and may be all there is. */
  protected readonly state = computed(() =>
    this.list.state() === 'ready' && !this.items().length ? 'empty' : this.list.state(),
  );

  protected makeAnnouncement() {
    return this.navigator.push('MakeAnnouncement', { ...this.from(), missionEndDate: dayOf(this.mission().endDate) });
  }

  protected giveKudos() {
    return this.launcher.startKudos(this.from());
  }

  protected reportRisk() {
    return this.navigator.push('ReportRiskPage', { missionId: this.mission().id });
  }

  private async getHub(page: number): Promise<Page<MissionItem>> {
    const answer = await this.missionBoardProvider.getMissionHub(this.mission().id, page);
    const read = toPage(answer, page);
    if (!page) this.unread.emit(Number(answer?.unreadInfoCount ?? 0));
    // They look new until the next visit. A mark that is lost is sent again then.
    for (const item of read.items) if (item.isUnread) this.commonProvider.changeReadStatus(item.id).catch(() => undefined);
    // The server chooses the size of a page, so only the count tells that a short one was the last.
    const loaded = (page ? this.list.items().length : 0) + read.items.length;
    return { ...read, more: read.more && loaded < (read.total ?? Infinity) };
  }
}
