import { inject, Injectable } from '@angular/core';
import { from, type Observable } from 'rxjs';
import type { CoachInToPost, InviteeAction, PointsPage } from '@core/records/coach-in';
import { DataAccess } from '@core/server/data-access';
import { coachinPaths as paths } from './coachin.paths';

/** Coaching talks: recorded, looked back on, answered. */
@Injectable({ providedIn: 'root' })
export class CoachinProvider {
  private readonly dataAccess = inject(DataAccess);

  submitCoachIn(coachIn: CoachInToPost) {
    return this.dataAccess.post(paths.submit, coachIn);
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
}
