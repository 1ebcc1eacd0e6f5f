import { inject, Injectable } from '@angular/core';
import { DataAccess } from '@core/server/data-access';
import { unlessEmpty } from '@core/server/failure';
import { logPaths as paths } from './logs.paths';

/** Notes on meetings and calls with clients. */
@Injectable({ providedIn: 'root' })
export class MeetInProvider {
  private readonly dataAccess = inject(DataAccess);

  submitMeetIn(log: object) {
    return this.dataAccess.post(paths.meeting, log).then(unlessEmpty);
  }

  submitCallIn(log: object) {
    return this.dataAccess.post(paths.call, log).then(unlessEmpty);
  }
}
