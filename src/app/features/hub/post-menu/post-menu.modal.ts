import { Component, computed, inject, signal } from '@angular/core';
import {
  callOutline,
  chatbubblesOutline,
  checkmarkCircleOutline,
  headsetOutline,
  helpCircleOutline,
  homeOutline,
  medkitOutline,
  megaphoneOutline,
  peopleOutline,
  ribbonOutline,
  rocketOutline,
  walletOutline,
} from 'ionicons/icons';
import { CommonProvider } from '@core/clients/common.provider';
import { BuildConfig, edition } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonIcon } from '@core/ionic';
import type { ListState as State } from '@core/lists/paged-list';
import { Navigator } from '@core/navigation/navigator';
import { address } from '@core/server/address';
import { Session } from '@core/server/session';
import { StorageAccess } from '@core/storage/storage-access';
import { TextPipe, Texts, VariantTextPipe } from '@core/texts/texts';
import { openOutside } from '@device/open-outside';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { Launcher } from '@ui/create/launcher';
import { ListState } from '@ui/lists/list-state';
import { CloseButton } from '@ui/page/close-button';
import { entries, type EntryName } from './post-menu.rules';

addIcons({
  callOutline,
  chatbubblesOutline,
  checkmarkCircleOutline,
  headsetOutline,
  helpCircleOutline,
  homeOutline,
  medkitOutline,
  megaphoneOutline,
  peopleOutline,
  ribbonOutline,
  rocketOutline,
  walletOutline,
});

/** What the user can start from anywhere. Whatever opens a page closes the menu. */
@Component({
  selector: 'post-menu',
  imports: [CloseButton, IonIcon, ListState, MixpanelListener, TextPipe, VariantTextPipe],
  templateUrl: './post-menu.modal.html',
  styleUrl: './post-menu.modal.css',
})
export class PostMenu {
  private readonly commonProvider = inject(CommonProvider);
  private readonly launcher = inject(Launcher);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly storageAccess = inject(StorageAccess);
  private readonly texts = inject(Texts);

  protected readonly entries = computed(() =>
    entries({
      can: operation => this.session.can(operation),
      hasOpenCheckIn: !!this.session.employee()?.enableOpenCheckin,
      isPylon: edition('PYLON', 'PYLON_UAE'),
    }),
  );
  private readonly asked = signal<State>('loading');
  protected readonly state = computed(() => (this.entries().length ? 'ready' : this.asked()));
  private isStarting = false;

  private readonly actions: Record<EntryName, () => unknown> = {
    kudos: () => this.launcher.startKudos(),
    checkIn: () => this.checkIn(),
    coachIn: () => this.launcher.startCoachIn(),
    callLog: async () => {
      const callLogData = await this.reusableUtils.during(() => this.commonProvider.initCallIn());
      await this.navigator.push('CallLogDetails', { callLogData });
    },
    meetingLog: async () => {
      const meetingLogData = await this.reusableUtils.during(() => this.commonProvider.initMeetIn());
      await this.navigator.push('MeetingLogDetails', { meetingLogData });
    },
    announcement: () => this.navigator.push('MakeAnnouncement'),
    mission: () => this.navigator.push('AvailableMissionPage'),
    flexiblePay: () => this.navigator.push('FlexiblePay'),
    hotline: () => openOutside(`tel:${BuildConfig.hotlineNumber}`),
    virtualClinic: () => openOutside(BuildConfig.virtualClinic),
    questions: () => openOutside(BuildConfig.questionsAndAnswers),
    dependents: () => this.manageDependents(),
  };

  constructor() {
    if (!this.session.menu().length) void this.load();
  }

  protected async load() {
    this.asked.set('loading');
    await this.session.loadMenu().then(
      () => this.asked.set('empty'),
      () => this.asked.set('failed'),
    );
  }

  /** A second tap, while the first still opens its page, starts nothing. */
  protected async start(name: EntryName) {
    if (this.isStarting) return;
    this.isStarting = true;
    try {
      await this.actions[name]();
    } finally {
      this.isStarting = false;
    }
  }

  private checkIn() {
    if (!this.session.employee()?.primarySupervisor) return this.reusableUtils.showToast('noSupAssigned');
    return this.navigator.push('CheckInTodoDetailsPage', { openCheckin: true });
  }

  private async manageDependents() {
    const userName = (await this.storageAccess.getValue('username')) ?? '';
    await openOutside(address(`${BuildConfig.devLink}/cdc/manageDependents`, { userName, locale: this.texts.locale() }));
  }
}
