import { inject, Injectable } from '@angular/core';
import { DataAccess } from '@core/server/data-access';
import { unlessWords } from '@core/server/failure';
import { logPaths as paths } from './logs.paths';

/** Notes on meetings and calls with clients. */
@Injectable({ providedIn: 'root' })
export class MeetInProvider {
  private readonly dataAccess = inject(DataAccess);

  submitMeetIn(log: object) {
    return this.dataAccess.post(paths.meeting, log).then(unlessWords);
  }

  submitCallIn(log: object) {
    return this.dataAccess.post(paths.call, log).then(unlessWords);
  }
}
