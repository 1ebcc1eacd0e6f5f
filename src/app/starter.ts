import { computed, effect, inject, Injectable, Injector, untracked } from '@angular/core';
import { edition, flow } from '@core/config/build-config';
import { localeOf } from '@core/config/locales';
import { followDays } from '@core/dates/days';
import { AppEvents } from '@core/events/app-events';
import { Overlays } from '@core/messages/overlays';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { matchLink } from '@core/navigation/deep-links.rules';
import { Navigator } from '@core/navigation/navigator';
import type { PlainPage, Target } from '@core/navigation/page-register';
import { DataAccess } from '@core/server/data-access';
import { Connection } from '@core/server/connection';
import { Session } from '@core/server/session';
import { sessionPaths } from '@core/server/session.paths';
import { DBAccess } from '@core/storage/db-access';
import { StorageAccess } from '@core/storage/storage-access';
import { Texts } from '@core/texts/texts';
import { authorisationPage } from '@device/authorisation-page';
import { Links } from '@device/links';
import { Push, type PushPayload } from '@device/push';
import { hideSplash, onResume, prepareShell } from '@device/shell';
import { PushService } from './push-service';

/** Time for the first page to settle before a link opens another. */
const linkDelay = 3000;

/** Time for the first cards to come. Whatever lies above the pages would hold them up, unless it is asked for. */
const fillTime = 1000;

/** After less, a look at another app for instance, a list stays where it was scrolled to. */
const aWhile = 10 * 60_000;

const storageTexts = { nothing: 'nothingIsKept', elsewhere: 'openElsewhere', fresh: 'storedDataLost' };

/** Brings the app up, and lets the outside in: links, notifications, the return from the background. */
@Injectable({ providedIn: 'root' })
export class Starter {
  private readonly connection = inject(Connection);
  private readonly dataAccess = inject(DataAccess);
  private readonly dbAccess = inject(DBAccess);
  private readonly events = inject(AppEvents);
  private readonly injector = inject(Injector);
  private readonly links = inject(Links);
  private readonly navigator = inject(Navigator);
  private readonly overlays = inject(Overlays);
  private readonly push = inject(Push);
  private readonly pushService = inject(PushService);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly storageAccess = inject(StorageAccess);
  private readonly texts = inject(Texts);

  private language?: Promise<void>;
  /** Until then it may turn out that somebody has been signed in all along. */
  private lookedAgain: Promise<void> = Promise.resolve();

  constructor() {
    this.events.on('forceLogout', async why => {
      void this.push.unregister();
      // At the start there may be no words yet.
      await Promise.all([this.navigator.setRoot(signInPage()), this.language]);
      if (why) this.reusableUtils.showToastWithOk('signInEnded', { outlivesPage: true });
    });
  }

  async start(): Promise<void> {
    followDays();
    void prepareShell().catch(error => console.error('Shell:', error));
    this.language = this.chooseLanguage();
    const started = Promise.all([this.language, this.showFirstPage()]).finally(() => void hideSplash());
    // An app that was started in the background shows its first page only now.
    void onResume(away => void started.then(() => this.resume(away)));
    await started;
    setTimeout(() => void this.overlays.load(), fillTime);
    const userId = computed(() => this.session.employee()?.employeeId);
    effect(() => void (userId() && untracked(() => this.registerPush())), { injector: this.injector });
    this.links.opened.subscribe(link => void this.openLink(link));
    this.push.received.subscribe(payload => void this.openNotification(payload));
  }

  /** Whoever comes back, in the morning perhaps, finds what is new. */
  private async resume(away: number): Promise<void> {
    if (!this.connection.isSignedIn())
      return (this.lookedAgain = this.lookAgain().catch(error => console.error('Return:', error)));
    if ((await this.session.restore()) !== 'usable') return;
    this.events.publish('refreshHomePage');
    if (away > aWhile) this.events.publish('backAfterAWhile');
  }

  /** Until a phone is unlocked for the first time, the app can start, but not read who is signed in. */
  private async lookAgain(): Promise<void> {
    await this.dbAccess.initDB();
    if (this.connection.isSignedIn()) return;
    const state = await this.session.restore();
    if (state === 'usable' || state === 'unreached') await this.showHub();
  }

  /** The stored language, else the phone's; English where neither can be had. */
  private async chooseLanguage(): Promise<void> {
    const stored = await this.storageAccess.getValue('currentLang');
    const locale = stored ?? (edition('QLX') ? 'id_ID' : localeOf(navigator.language));
    await this.texts.use(locale).catch(() => this.texts.use('en_US'));
  }

  private async showFirstPage(): Promise<void> {
    const [keeps, state] = await Promise.all([
      this.dbAccess.initDB().catch(() => 'nothing' as const),
      this.session.restore().catch(() => 'unread' as const),
    ]);
    if (keeps === 'elsewhere') this.storageAccess.standApart();
    if (state === 'refused') return;
    if (state === 'none' || state === 'unread') {
      this.connection.forget();
      // Without the file, the sign-in may well be there, in another window.
      if (state === 'none' && (keeps === 'all' || keeps === 'fresh'))
        await this.session.sweep().catch(error => console.error('Start:', error));
      await this.navigator.setRoot('GetStarted');
    } else {
      await this.showHub();
    }
    if (keeps === 'all') return;
    await this.language;
    // What cannot be read yet may soon be, and then this is no longer true.
    this.reusableUtils.showToastWithOk(storageTexts[keeps], { outlivesPage: state !== 'unread' });
  }

  private showHub() {
    return this.navigator.setRoot('TabsPage', { empId: this.session.employee()?.employeeId });
  }

  private async openLink(link: string): Promise<void> {
    await this.lookedAgain;
    const match = matchLink(link);
    if (!match) return console.error("Got a deeplink that didn't match");
    if (match.page === 'LoginPage' && this.connection.isSignedIn()) return;
    await this.storageAccess.setValue('DEEPLINK_VIEW', match.args['target']);
    await this.storageAccess.setValue('DEEPLINK_PARAMS', match.args);
    if (this.connection.isSignedIn()) {
      setTimeout(() => void this.openLinkedPage(match.page), linkDelay);
      return;
    }
    await authorisationPage.close();
    if (match.page === 'LoginPage') {
      await this.navigator.push('LoginPage');
    } else {
      await this.storageAccess.setValue('deeplinkRoute', match.page);
      await this.navigator.push('LoginPage', { route: match.page });
    }
  }

  /** The hub may have been quicker, and taken what the link brought. */
  private async openLinkedPage(page: PlainPage): Promise<void> {
    if (this.connection.isSignedIn()) await this.session.known();
    const isTaken = !(await this.storageAccess.getValue('DEEPLINK_PARAMS'));
    if (!isTaken && this.connection.isSignedIn()) await this.navigator.openFromOutside({ page } as Target);
  }

  private async openNotification(payload: PushPayload): Promise<void> {
    await this.lookedAgain;
    if (!payload.wasTapped) {
      await this.reusableUtils.alert('Notification', payload.body ?? payload.aps?.alert ?? '');
    } else if (this.connection.isSignedIn()) {
      await this.pushService.consturctAndPush(payload);
    }
  }

  /** The phone hears what its owner has to know, not what concerns those for whom they act. */
  private registerPush() {
    return this.push.register(async firebaseToken => {
      if (!(await this.session.isOneself())) return;
      const deviceId = await this.connection.getDeviceId();
      await this.dataAccess.post(sessionPaths.pushToken, { firebaseToken, deviceId });
    });
  }
}

const signInPage = (): PlainPage => (flow('WEP') ? 'IndividualAndCorporatePage' : 'LoginPage');
