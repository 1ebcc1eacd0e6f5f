import { inject, Injectable } from '@angular/core';
import { DataAccess } from '@core/server/data-access';
import { logPaths as paths, type SentLog } from './logs.paths';

/** Notes on meetings and calls with clients. */
@Injectable({ providedIn: 'root' })
export class MeetInProvider {
  private readonly dataAccess = inject(DataAccess);

  submitMeetIn(log: SentLog) {
    return this.dataAccess.post(paths.meeting, log);
  }

  submitCallIn(log: SentLog) {
    return this.dataAccess.post(paths.call, log);
  }
}
