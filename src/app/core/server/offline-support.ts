import { inject, Injectable } from '@angular/core';
import type { HubThread } from '../records/hub';
import { Connection } from './connection';
import { Network } from './network';
import { OfflineStore } from './offline-store';

/** Shows what is stored, then the answer to a request of the caller's own, and keeps that for the next time. */
@Injectable({ providedIn: 'root' })
export class OfflineSupport {
  private readonly connection = inject(Connection);
  private readonly network = inject(Network);
  private readonly offlineStore = inject(OfflineStore);

  /** For reads that the server wants as POST: their payload tells one stored answer from another. */
  async loadDataWithOfflineSupport<T>(
    path: string,
    payload: object,
    render: (data: T, time: number) => void,
    ask: () => Promise<T>,
  ): Promise<void> {
    const stored = await this.offlineStore.getOfflineData<T>(path, payload);
    if (stored) render(stored.jsonData, stored.lastUpdated.getTime());
    await this.whenOnline(ask, async answer => {
      render(answer, Date.now());
      await this.offlineStore.saveOfflineData(path, payload, answer);
    });
  }

  /** Rejects when nothing is stored. */
  async getDataFromOffline<T>(path: string, payload: object = {}): Promise<T> {
    const stored = await this.offlineStore.getOfflineData<T>(path, payload);
    if (!stored) throw new Error(`Nothing stored of ${path}`);
    return stored.jsonData;
  }

  async loadHubDataWithOfflineSupport(
    before: number,
    renderStored: (threads: HubThread[]) => void,
    ask: () => Promise<HubThread[]>,
    renderFresh: (threads: HubThread[]) => void,
  ): Promise<void> {
    const stored = await this.offlineStore.getOfflineHubData(before);
    if (stored.length) renderStored(stored.map(({ jsonData }) => jsonData));
    await this.whenOnline(ask, async threads => {
      renderFresh(threads);
      await this.offlineStore.saveOfflineHubData(threads);
    });
  }

  /** An answer that comes after a change of user belongs to nobody any more. */
  private async whenOnline<T>(ask: () => Promise<T>, use: (answer: T) => Promise<void>): Promise<void> {
    if (!this.network.isOnline()) return;
    const user = this.connection.userGone;
    const answer = await ask();
    if (!user.aborted) await use(answer);
  }
}
