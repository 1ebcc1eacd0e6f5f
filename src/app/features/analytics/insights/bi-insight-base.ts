import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { alertCircle, listOutline, megaphoneOutline, peopleOutline, ribbonOutline } from 'ionicons/icons';
import { UserUtils } from '@core/display/user-utils';
import { Navigator } from '@core/navigation/navigator';
import type { HubThread } from '@core/records/hub';
import { TextPipe } from '@core/texts/texts';
import { ImageCache } from '@device/image-cache';
import { Cards } from '@ui/cards/cards';
import { Launcher } from '@ui/create/launcher';
import { Catalogue } from '../data/catalogue';
import { WidgetHost } from '../widgets/widget-host';
import type { ActionType, InsightReference, LoadedInsight } from './insight.records';
import { PollComponent } from './poll-component';

addIcons({ alertCircle, listOutline, megaphoneOutline, peopleOutline, ribbonOutline });

/** The body of a card with a shared widget, or with a page of them. Their code comes when one is on the screen. */
@Component({
  selector: 'bi-insight-base',
  imports: [IonIcon, ImageCache, PollComponent, TextPipe, WidgetHost],
  host: { class: 'stack' },
  templateUrl: './bi-insight-base.html',
  styleUrl: './bi-insight-base.css',
})
export class BiInsightBase {
  readonly thread = input.required<HubThread>();
  readonly loaded = input.required<LoadedInsight>();

  protected readonly cards = inject(Cards);
  private readonly launcher = inject(Launcher);
  private readonly navigator = inject(Navigator);
  protected readonly userUtils = inject(UserUtils);

  private readonly buttons: Record<ActionType, { text: string; icon: string; id?: string; start(): Promise<unknown> }> = {
    announcement: {
      text: 'announceNow',
      icon: 'megaphone-outline',
      id: 'postMenuAnnIcon',
      start: () => this.navigator.push('MakeAnnouncement'),
    },
    coachin: {
      text: 'createCoachIn',
      icon: 'people-outline',
      id: 'postMenuCoachInIcon',
      start: () => this.launcher.startCoachIn(),
    },
    kudos: { text: 'giveKudos', icon: 'ribbon-outline', start: () => this.launcher.startKudos() },
    task: { text: 'createTask', icon: 'list-outline', start: () => this.navigator.push('TaskManagementCreateTask') },
  };

  protected readonly hasFormats = signal(false);
  protected readonly insight = computed(() => {
    const loaded = this.loaded();
    return loaded === 'failed' ? undefined : loaded;
  });
  protected readonly reference = computed((): InsightReference => this.thread().reference ?? {});
  protected readonly isSharedCard = computed(() => this.thread().type.startsWith('BI_WIDGET'));
  protected readonly hasPoll = computed(() => this.thread().type === 'BI_INSIGHT' && this.reference().isInsightPollEnabled);
  protected readonly actions = computed(() => (this.insight()?.actions ?? []).flatMap(type => this.buttons[type] ?? []));

  constructor() {
    void inject(Catalogue)
      .initialize()
      .then(() => this.hasFormats.set(true));
  }
}
