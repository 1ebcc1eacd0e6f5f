import { inject, Injectable, signal } from '@angular/core';
import { Network as NetworkPlugin, type ConnectionType } from '@capacitor/network';
import { Overlays } from '../messages/overlays';
import { Texts } from '../texts/texts';

/** Whether the phone is connected. "unknown" counts as connected. */
@Injectable({ providedIn: 'root' })
export class Network {
  private readonly texts = inject(Texts);
  private readonly overlays = inject(Overlays);
  private readonly type = signal<ConnectionType>('unknown');
  private readonly back = new Set<() => void>();
  private toast?: Promise<HTMLIonToastElement>;

  constructor() {
    void NetworkPlugin.getStatus().then(status => this.type.set(status.connectionType));
    void NetworkPlugin.addListener('networkStatusChange', ({ connectionType }) => {
      const wasOnline = this.isOnline();
      this.type.set(connectionType);
      if (wasOnline && !this.isOnline()) void this.tellOffline();
      if (wasOnline || !this.isOnline()) return;
      void this.forgetOffline();
      this.back.forEach(handler => handler());
    });
  }

  isOnline(): boolean {
    return this.type() !== 'none';
  }

  /** True when there is a connection; otherwise the user is told that there is none. */
  checkInternetConnection(): boolean {
    if (!this.isOnline()) void this.tellOffline();
    return this.isOnline();
  }

  /** Runs each time the connection comes back. */
  onBack(handler: () => void) {
    this.back.add(handler);
  }

  private async tellOffline() {
    await this.forgetOffline();
    this.toast = this.overlays.load().then(async ({ toasts }) => {
      const toast = await toasts.create({ message: this.texts.t('offlineMessage'), duration: 5000, position: 'middle' });
      await toast.present();
      return toast;
    });
  }

  private async forgetOffline() {
    await this.toast?.then(toast => toast.dismiss()).catch(() => undefined);
  }
}
