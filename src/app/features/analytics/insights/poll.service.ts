import { inject, Injectable } from '@angular/core';
import type { HubThread } from '@core/records/hub';
import { DataAccess } from '@core/server/data-access';
import { unlessArrived } from '@core/server/failure';
import { insightPaths as paths } from './insight.paths';
import type { InsightReference, PollResponse } from './insight.records';

@Injectable({ providedIn: 'root' })
export class PollService {
  private readonly dataAccess = inject(DataAccess);

  /** Where nothing comes back, the insight tells whether it has been answered. */
  savePollResponse({ id: threadId, invitationId, reference }: HubThread, response: PollResponse) {
    const { snapshotId }: InsightReference = reference ?? {};
    const insight = () => this.dataAccess.postToRead(paths.insightWithPoll, {}, { threadId, snapshotId, invitationId });
    return this.dataAccess.post(paths.poll, response).catch(unlessArrived(async () => (await insight())?.isPollResponded));
  }
}
