import { inject, Injectable } from '@angular/core';
import { from, type Observable } from 'rxjs';
import type {
  CoachInDetails,
  CoachInHistoryPage,
  CoachInToPost,
  InviteeAction,
  Invitees,
  PointsPage,
} from '../records/coach-in';
import type { Person } from '../records/people';
import { DataAccess } from '../server/data-access';
import { unlessWords } from '../server/failure';
import { coachinPaths as paths } from './coachin.paths';

/** Coaching talks: recorded, looked back on, answered. */
@Injectable({ providedIn: 'root' })
export class CoachinProvider {
  private readonly dataAccess = inject(DataAccess);

  submitCoachIn(coachIn: CoachInToPost) {
    return this.dataAccess.post<{ success: boolean }>(paths.submit, coachIn).then(unlessWords);
  }

  /** Without a text the people one talks to most. */
  searchEmployee(searchKey: string) {
    return this.dataAccess.show<(Person & { isSupervisor?: boolean })[]>(paths.employees, { searchKey });
  }

  getHistory(request: { employeeIds: number[]; page: number; pageSize: number }) {
    return this.dataAccess.post<CoachInHistoryPage>(paths.history, request);
  }

  /** Only the first page is shown from the store. */
  getRewards(page: number, size: number): Observable<PointsPage> {
    const values = { page, size };
    return page
      ? from(this.dataAccess.noOfflineGet<PointsPage>(paths.points, values))
      : this.dataAccess.show(paths.points, values);
  }

  getCoachinDetailsById(coachInId: number) {
    return this.dataAccess.show<CoachInDetails>(paths.details, { coachInId });
  }

  getCoachinInvitees(coachInId: number) {
    return this.dataAccess.show<Invitees>(paths.invitees, { coachInId });
  }

  /** The server reads the reason from a field called `id`. */
  saveInviteeResponse(coachInId: number, action: InviteeAction, reason: string | null = null) {
    const kind = action === 'ACCEPT' ? 'COACH_IN_REQUEST' : 'COACH_IN_INVITATION';
    return this.dataAccess.post(paths.response, { id: reason }, { coachInId, action, kind });
  }
}
