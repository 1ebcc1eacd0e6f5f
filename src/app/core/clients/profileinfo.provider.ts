import { inject, Injectable } from '@angular/core';
import type { CareerProfile, LearningSkill, RoleTitle } from '../records/career';
import type { JobPage } from '../records/jobs';
import { DataAccess } from '../server/data-access';
import { Session } from '../server/session';
import type { CareerOperations, Colleague, ParsedJob } from './profileinfo.operations';
import { careerPaths as paths } from './profileinfo.paths';
import { employeeFilter, identity, jobListBody, type JobQuery, jobStatusChanges } from './profileinfo.rules';

/** The career service: profile, roles, learning, skills, jobs. Where no employee is named, it is the signed-in one. */
@Injectable({ providedIn: 'root' })
export class ProfileinfoProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly session = inject(Session);

  private get user() {
    return identity(this.session.employee()!);
  }

  /** Any of the operations that have no path of their own. A `userID` among the fields asks for somebody else. */
  ask<K extends keyof CareerOperations>(operation: K, fields: CareerOperations[K][0] & { userID?: string }) {
    return this.dataAccess.post<CareerOperations[K][1]>(paths.operation, { ...this.user, ...fields }, { operation });
  }

  /** The resume as a document. */
  downloadProfile(userID = this.user.userID) {
    const { tenantUniqueKey } = this.user;
    return this.dataAccess.postBlob(paths.downloadProfile, { userID, tenantUniqueKey });
  }

  getRecommendedRoles(userKey = this.user.userID) {
    const { tenantName, tenantType } = this.user;
    return this.dataAccess.post<{ recommendedTitles: RoleTitle[] }>(
      paths.recommendedRoles,
      { tenantName, tenantType },
      { userKey },
    );
  }

  /** What there is to learn for these kinds of role; for a given employee from their learning plan. */
  getCoursesDetailsTenantType(recommendations: string[], employeeKey?: string) {
    const { tenantUniqueKey, tenantType, tenantName, userID } = this.user;
    const userKey = employeeKey ?? userID;
    return this.dataAccess.post<LearningSkill[]>(
      employeeKey ? paths.learnings : paths.learningRecommendations,
      {
        tenantUniqueKey,
        tenantType,
        tenantName,
        userID: userKey,
        recommendations: recommendations.length ? recommendations : undefined,
      },
      { userKey },
    );
  }

  saveLearningCourses(
    courseDetails: Pick<LearningSkill, 'skillName' | 'recommendedLevel' | 'myLevel' | 'roleType' | 'addedToLearn'>,
  ) {
    const { userID, tenantUniqueKey, employeeCode, tenantType, email } = this.user;
    return this.dataAccess.post(paths.saveCourse, {
      courseDetails,
      userID,
      tenantUniqueKey,
      employeeCode,
      tenantType,
      email,
    });
  }

  getMyJobs(query: JobQuery) {
    return this.jobs(paths.jobs, query);
  }

  getMyPostedJobs(query: JobQuery) {
    return this.jobs(paths.myPostedJobs, query);
  }

  getAllPostedJobsData(query: Omit<JobQuery, 'status'>) {
    return this.jobs(paths.allPostedJobs, { ...query, status: 'All' });
  }

  getUpdatedPostedJobsJobs(action: keyof typeof jobStatusChanges, ID: string) {
    return this.dataAccess.post(paths.jobStatus, { ...jobStatusChanges[action], ID });
  }

  /** Reads the fields of a job out of a document or a web page. */
  getJDLinkParser(request: object) {
    return this.dataAccess.post<ParsedJob>(paths.jobParser, request);
  }

  /** The skills go to the supervisor for approval. */
  sendUserRequestSkillBySkill(skillsList: { text: string }[]) {
    const { userID, tenantName, tenantType, employeeCode } = this.user;
    const { primarySupervisor } = this.session.employee()!;
    return this.dataAccess.post<CareerProfile>(
      paths.skillApproval,
      { userID, tenantName, tenantType, tabName: 'Pending', employeeCode, skillsList, primarySupervisor },
      { userKey: userID },
    );
  }

  /** The whole company, ten people a page. The first page is number 1. */
  searchEmployees(text: string, page = 1) {
    return this.dataAccess.post<{ content: Colleague[]; totalPages: number; totalElements: number }>(
      paths.directory,
      employeeFilter(text, page),
    );
  }

  private jobs(path: string, query: JobQuery) {
    const { page, limit } = query;
    return this.dataAccess.post<JobPage>(path, jobListBody(this.user, query), { page, limit });
  }
}
