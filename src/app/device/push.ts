import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { ReplaySubject } from 'rxjs';

export interface PushPayload {
  pushType?: string;
  referenceId?: string;
  referenceType?: string;
  referenceUrl?: string;
  body?: string;
  aps?: { alert?: string };
  wasTapped?: boolean;
}

/**
 * Notifications of the phone. A browser gets none; there the event "push" on the window stands for one, and an
 * argument `push` in the address for the tap that starts the app.
 */
@Injectable({ providedIn: 'root' })
export class Push {
  private readonly payloads = new ReplaySubject<PushPayload>();
  readonly received = this.payloads.asObservable();
  private renewed: (token: string) => void = () => undefined;

  constructor() {
    if (Capacitor.isNativePlatform()) void this.listen();
    else this.listenToPage();
  }

  /** Hands over the phone's token now and each time it changes. Without permission there is none. */
  async register(send: (token: string) => void): Promise<void> {
    this.renewed = send;
    if (!Capacitor.isNativePlatform()) return;
    const { PushNotifications } = await import('@capacitor/push-notifications');
    const { receive } = await PushNotifications.requestPermissions();
    if (receive === 'granted') await PushNotifications.register();
  }

  async unregister(): Promise<void> {
    this.renewed = () => undefined;
    if (!Capacitor.isNativePlatform()) return;
    const { PushNotifications } = await import('@capacitor/push-notifications');
    await PushNotifications.unregister();
  }

  private async listen() {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    await PushNotifications.addListener('registration', ({ value }) => this.renewed(value));
    await PushNotifications.addListener('pushNotificationReceived', ({ data, body }) =>
      this.payloads.next({ ...data, body, wasTapped: false }),
    );
    await PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
      this.payloads.next({ ...notification.data, body: notification.body, wasTapped: true }),
    );
  }

  private listenToPage() {
    addEventListener('push', event => this.payloads.next((event as CustomEvent<PushPayload>).detail));
    const url = new URL(location.href);
    const tapped = url.searchParams.get('push');
    if (!tapped) return;
    url.searchParams.delete('push');
    history.replaceState(null, '', url);
    this.payloads.next({ ...JSON.parse(tapped), wasTapped: true });
  }
}
