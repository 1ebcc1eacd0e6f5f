import { inject, Injectable } from '@angular/core';
import { HubProvider } from '@core/clients/hub.provider';
import { Navigator } from '@core/navigation/navigator';
import type { PushPayload } from '@device/push';

/** Opens the page of a tapped notification. */
@Injectable({ providedIn: 'root' })
export class PushService {
  private readonly hubProvider = inject(HubProvider);
  private readonly navigator = inject(Navigator);

  async consturctAndPush({ pushType, referenceId }: PushPayload): Promise<void> {
    if (!pushType) return;
    await this.hubProvider.getCardInfo(Number(referenceId));
    await this.navigator.push('NewInfoPage', { payload: { threadId: referenceId } });
  }
}
