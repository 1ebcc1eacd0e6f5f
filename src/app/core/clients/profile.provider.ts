import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { plainText } from '../display/display.rules';
import { DataAccess } from '../server/data-access';
import { listOf } from '../values/lists';
import { profilePaths as paths } from './profile.paths';

/** What the profile shows of an employee. Without an id it is about the signed-in user. */
@Injectable({ providedIn: 'root' })
export class ProfileProvider {
  private readonly dataAccess = inject(DataAccess);

  getEmployeeInfo(id: number) {
    return this.dataAccess.show(paths.employee, { id });
  }

  getActivePerformanceScorecards(year: number, empId?: number) {
    return this.dataAccess.show(paths.scorecards, { empId, year });
  }

  getCompetencyScorecards(year: number, empId?: number) {
    return this.dataAccess.show(paths.competencyScorecards, { empId, year });
  }

  /** Everything published about the user comes at once, about somebody else in pages from 0. */
  getProfileInfo(year: number, employeeId?: number, page = 0) {
    const values = { employeeId, year, page: employeeId && page };
    return this.dataAccess.show(paths.published, values);
  }

  getMyTeamMembers(employeeId?: number) {
    return this.dataAccess.show(paths.team, { employeeId });
  }

  /** The team with its scores, whose colours may hold markup. */
  getMyTeam(employeeId?: number) {
    return this.dataAccess
      .show(paths.scoredTeam, { employeeId })
      .pipe(map(team => listOf(team).map(member => ({ ...member, scoreColor: plainText(member.scoreColor) }))));
  }

  getScores(employeeId?: number) {
    return this.dataAccess.show(paths.overallScore, { employeeId });
  }

  /** The list may come in a record around it. */
  getAnnualScore(employeeId?: number) {
    return this.dataAccess
      .show(paths.annualScore, { employeeId })
      .pipe(map(answer => listOf(Array.isArray(answer) ? answer : Object.values(answer ?? {}).find(Array.isArray))));
  }
}
