import { inject, Injectable } from '@angular/core';
import { DataAccess } from '@core/server/data-access';
import { insightPaths as paths } from './insight.paths';
import type { PollResponse } from './insight.records';

@Injectable({ providedIn: 'root' })
export class PollService {
  private readonly dataAccess = inject(DataAccess);

  savePollResponse(response: PollResponse) {
    return this.dataAccess.post(paths.poll, response);
  }
}
