import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { ReplaySubject } from 'rxjs';
import { parsed } from '@core/values/encoded';

export interface PushPayload {
  pushType?: string;
  referenceId?: string;
  referenceType?: string;
  referenceUrl?: string;
  body?: string;
  aps?: { alert?: string };
  wasTapped?: boolean;
}

const everybody = { topic: 'all' };

/** Only a phone has them, and only in an app that was built with Firebase's file. */
const isAvailable = () => Capacitor.isPluginAvailable('PushNotifications');

/**
 * Notifications of the phone. Elsewhere there are none; there the event "push" on the window stands for one, and an
 * argument `push` in the address for the tap that starts the app.
 */
@Injectable({ providedIn: 'root' })
export class Push {
  private readonly payloads = new ReplaySubject<PushPayload>();
  readonly received = this.payloads.asObservable();
  private send?: (token: string) => Promise<void>;
  private withdrawn = Promise.resolve();

  constructor() {
    if (isAvailable()) void this.listen();
    else this.listenToPage();
  }

  /** Hands over the phone's token now and each time it changes. Without permission there is none. */
  async register(send: (token: string) => Promise<void>): Promise<void> {
    this.send = send;
    if (!isAvailable()) return;
    const { PushNotifications } = await import('@capacitor/push-notifications');
    const { receive } = await PushNotifications.requestPermissions();
    await this.withdrawn;
    if (receive === 'granted' && this.send === send) await PushNotifications.register();
  }

  /** Takes the token of whoever signs out, and what was delivered for them. The next one gets theirs afterwards. */
  unregister(): Promise<void> {
    this.send = undefined;
    if (isAvailable()) this.withdrawn = this.withdraw();
    return this.withdrawn;
  }

  private async withdraw() {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    const { FCM } = await import('@capacitor-community/fcm');
    // The phone leaves a topic once it has a connection, and enters it again after that. Nothing here waits so long.
    FCM.unsubscribeFrom(everybody).catch(error => console.error('Unable to leave the topic:', error));
    // An iPhone that never got a token has nothing to remove, and refuses.
    await Promise.allSettled([PushNotifications.removeAllDeliveredNotifications(), PushNotifications.unregister()]);
  }

  /** The phone hears what is said to everybody once the server has its token. */
  private async announce(token: string) {
    const { send } = this;
    if (!send) return;
    const { FCM } = await import('@capacitor-community/fcm');
    // An iPhone tells the token of its own service first, which is of no use to the server.
    await send(Capacitor.getPlatform() === 'ios' ? (await FCM.getToken()).token : token);
    if (this.send === send) await FCM.subscribeTo(everybody);
  }

  private async listen() {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    await PushNotifications.addListener('registration', ({ value }) =>
      this.announce(value).catch(() => console.error('Error in fecthing token:')),
    );
    // Without a text of its own, a notification may have one among its data.
    const tell = ({ data, body = data?.body }: { data?: PushPayload; body?: string }, wasTapped: boolean) =>
      this.payloads.next({ ...data, body, wasTapped });
    await PushNotifications.addListener('pushNotificationReceived', notification => tell(notification, false));
    await PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) => tell(notification, true));
  }

  private listenToPage() {
    addEventListener('push', event => this.payloads.next((event as CustomEvent<PushPayload>).detail));
    const url = new URL(location.href);
    const tapped = url.searchParams.get('push');
    if (!tapped) return;
    url.searchParams.delete('push');
    history.replaceState(null, '', url);
    // Anybody can write an address.
    const payload = parsed(tapped);
    if (payload) this.payloads.next({ ...payload, wasTapped: true });
  }
}
