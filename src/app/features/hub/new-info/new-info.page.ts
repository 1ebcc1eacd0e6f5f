import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { HubProvider } from '@core/clients/hub.provider';
import { AppEvents } from '@core/events/app-events';
import { IonContent } from '@core/ionic';
import type { ListState as State } from '@core/lists/paged-list';
import { takeDeepLink } from '@core/navigation/deep-link';
import { hubChanges } from '@core/navigation/hub-changes';
import { leaver } from '@core/navigation/navigator';
import type { HubThread } from '@core/records/hub';
import { isGone } from '@core/server/failure';
import { StorageAccess } from '@core/storage/storage-access';
import { TextPipe, Texts } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { Cards } from '@ui/cards/cards';
import { ThreadCard } from '@ui/cards/thread-card';
import { ListState } from '@ui/lists/list-state';
import { PageHeader } from '@ui/page/page-header';
import { titleOf } from './new-info.rules';

/** One thread of the hub, from a link or a notification. */
@Component({
  selector: 'new-info-page',
  imports: [IonContent, ListState, PageHeader, TextPipe, ThreadCard],
  template: `
    <page-header [title]="title()" />
    <ion-content>
      <div class="page">
        <list-state
          text="noDataAvailableForNow"
          picture="assets/imgs/noCards.svg"
          [attr.id]="state() === 'empty' ? 'homeToKnowNoDataCard' : null"
          [state]="state()"
          (retry)="load()"
        >
          <h2>{{ 'noLongerInHub' | t }}</h2>
        </list-state>
        @if (state() === 'ready') {
          <thread-card [thread]="thread()!" (deleted)="deleted()" (pinned)="pinned()" />
        }
      </div>
    </ion-content>
  `,
})
export class NewInfoPage implements OnInit {
  /** Without the arguments of a link, those of the last one are taken. */
  readonly params = input<{ payload?: { threadId?: string | number } }>({});

  private readonly cards = inject(Cards);
  private readonly events = inject(AppEvents);
  private readonly hubChanged = hubChanges();
  private readonly hubProvider = inject(HubProvider);
  private readonly leave = leaver();
  private readonly storageAccess = inject(StorageAccess);
  private readonly texts = inject(Texts);

  protected readonly thread = signal<HubThread | undefined>(undefined);
  protected readonly state = signal<State>('loading');
  protected readonly title = computed(() => {
    const key = titleOf(this.thread()?.type);
    return key === 'competencyProgram' ? this.texts.t(key) : this.texts.tv(key);
  });
  private threadId = 0;

  constructor() {
    this.events.on('refreshData', changed => isSame(changed?.threadId, this.threadId) && void this.recount());
  }

  async ngOnInit() {
    const { payload = (await takeDeepLink(this.storageAccess)).params } = this.params();
    this.threadId = Number(payload?.threadId);
    await this.load();
  }

  protected async load() {
    this.state.set('loading');
    try {
      await this.cards.ready;
      const thread = this.threadId ? await this.hubProvider.getCardInfoDeepLinking(this.threadId) : undefined;
      this.thread.set(thread || undefined);
      this.state.set(thread && this.cards.know(thread.type) ? 'ready' : 'empty');
    } catch (failure) {
      this.state.set(isGone(failure) ? 'empty' : 'failed');
    }
  }

  protected async deleted() {
    this.tellHub();
    await this.leave();
  }

  protected pinned() {
    this.thread.update(thread => thread && { ...thread, isPinned: !thread.isPinned });
    this.tellHub();
  }

  /** After a comment or a share. Without an answer the card stays as it is. */
  private async recount() {
    const fresh = await this.hubProvider.getCardInfoDeepLinking(this.threadId).catch(() => undefined);
    if (fresh) this.thread.set(fresh);
  }

  private tellHub() {
    this.events.publish('refreshData', { threadId: this.threadId });
    this.hubChanged();
  }
}
