import { inject, Injectable } from '@angular/core';
import { from, type Observable } from 'rxjs';
import { isSince } from '@core/dates/moments';
import { plainText } from '@core/display/display.rules';
import type { CoachInToPost, InviteeAction, PointsPage } from '@core/records/coach-in';
import { DataAccess } from '@core/server/data-access';
import { unlessArrived } from '@core/server/failure';
import { coachinPaths as paths } from './coachin.paths';

/** Coaching talks: recorded, looked back on, answered. */
@Injectable({ providedIn: 'root' })
export class CoachinProvider {
  private readonly dataAccess = inject(DataAccess);

  submitCoachIn(coachIn: CoachInToPost) {
    const sentAt = Date.now();
    return this.dataAccess.post(paths.submit, coachIn).catch(unlessArrived(() => this.isReported(coachIn, sentAt)));
  }

  /** Without a text the people one talks to most. */
  searchEmployee(searchKey: string) {
    return this.dataAccess.show(paths.employees, { searchKey });
  }

  getHistory(request: { employeeIds: number[]; page: number; pageSize: number }) {
    return this.dataAccess.postToRead(paths.history, request);
  }

  /** Only the first page is shown from the store. */
  getRewards(page: number, size: number): Observable<PointsPage> {
    const values = { page, size };
    return page ? from(this.dataAccess.noOfflineGet(paths.points, values)) : this.dataAccess.show(paths.points, values);
  }

  getCoachinDetailsById(coachInId: number) {
    return this.dataAccess.show(paths.details, { coachInId });
  }

  getCoachinInvitees(coachInId: number) {
    return this.dataAccess.show(paths.invitees, { coachInId });
  }

  /** The server reads the reason from a field called `id`. */
  saveInviteeResponse(coachInId: number, action: InviteeAction, reason: string | null = null) {
    const kind = action === 'ACCEPT' ? 'COACH_IN_REQUEST' : 'COACH_IN_INVITATION';
    return this.dataAccess.post(paths.response, { id: reason }, { coachInId, action, kind });
  }

  /** The history has talks that took place, not those that people are still invited to. */
  private async isReported({ employeeIds, data }: CoachInToPost, sentAt: number) {
    const history = await this.getHistory({ employeeIds, page: 0, pageSize: 5 });
    const recent = (history?.data.content ?? []).filter(({ createdOn }) => isSince(createdOn, sentAt));
    const talks = await Promise.all(recent.map(({ id }) => this.dataAccess.noOfflineGet(paths.ofThread, { threadId: id })));
    const names = ['title', 'description'] as const;
    return talks.some(talk => names.every(name => plainText(talk.data?.[name]) === String(data[name] ?? '').trim()));
  }
}
