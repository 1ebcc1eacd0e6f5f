import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { plainText } from '../display/display.rules';
import type { EmployeeDetails, EmployeeInfo } from '../records/employee';
import type { HubThread } from '../records/hub';
import type { Competency360 } from '../records/feedback';
import type { Scorecard } from '../records/scorecard';
import type { AnnualScore, OverallScore, TeamMember } from '../records/scores';
import { DataAccess } from '../server/data-access';
import { listOf } from '../values/lists';
import { profilePaths as paths } from './profile.paths';

/** What the profile shows of an employee. Without an id it is about the signed-in user. */
@Injectable({ providedIn: 'root' })
export class ProfileProvider {
  private readonly dataAccess = inject(DataAccess);

  getEmployeeInfo(id: number) {
    return this.dataAccess.show<EmployeeInfo & EmployeeDetails>(paths.employee, { id });
  }

  getActivePerformanceScorecards(year: number, empId?: number) {
    return this.dataAccess.show<{ data?: Scorecard[] | null }>(paths.scorecards, { empId, year });
  }

  getCompetencyScorecards(year: number, empId?: number) {
    return this.dataAccess.show<Competency360[]>(paths.competencyScorecards, { empId, year });
  }

  /** Everything published about the user comes at once, about somebody else in pages from 0. */
  getProfileInfo(year: number, employeeId?: number, page = 0) {
    const values = { employeeId, year, page: employeeId && page };
    return this.dataAccess.show<{ tasks: HubThread[]; hasNextPage: boolean }>(paths.published, values);
  }

  getMyTeamMembers(employeeId?: number) {
    return this.dataAccess.show<TeamMember[]>(paths.team, { employeeId });
  }

  /** The same with their scores, whose colours may hold markup. */
  getMyTeam(employeeId?: number) {
    return this.dataAccess
      .show<TeamMember[] | null>(paths.scoredTeam, { employeeId })
      .pipe(map(team => listOf(team).map(member => ({ ...member, scoreColor: plainText(member.scoreColor) }))));
  }

  getScores(employeeId?: number) {
    return this.dataAccess.show<OverallScore>(paths.overallScore, { employeeId });
  }

  getAnnualScore(employeeId?: number) {
    return this.dataAccess.show<AnnualScore[]>(paths.annualScore, { employeeId });
  }
}
