import { inject, Injectable } from '@angular/core';
import { HubProvider } from '@core/clients/hub.provider';
import { plainText } from '@core/display/display.rules';
import type { HubThread } from '@core/records/hub';
import { knowTypes } from '@core/records/type-codes';
import { DataAccess } from '@core/server/data-access';
import { logPaths as paths, type SentLog } from './logs.paths';

/** Is the thread about the client whom this log names? */
const isOn =
  (log: SentLog) =>
  ({ reference = {} }: HubThread) =>
    ['clientName', 'contactName', 'contactNumber'].every(
      name => plainText(String(reference[name] ?? '')) === String(log[name] ?? '').trim(),
    );

/** Notes on meetings and calls with clients. */
@Injectable({ providedIn: 'root' })
export class MeetInProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly hubProvider = inject(HubProvider);

  submitMeetIn(log: SentLog) {
    const arrived = this.hubProvider.unlessInHub(knowTypes.MEETING_LOGS_NOTIFICATION, isOn(log));
    return this.dataAccess.post(paths.meeting, log).catch(arrived);
  }

  submitCallIn(log: SentLog) {
    const arrived = this.hubProvider.unlessInHub(knowTypes.CALL_LOGS_NOTIFICATION, isOn(log));
    return this.dataAccess.post(paths.call, log).catch(arrived);
  }
}
