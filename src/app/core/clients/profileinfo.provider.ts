import { computed, inject, Injectable } from '@angular/core';
import type { Attachment } from '../records/attachment';
import type { SkillToLearn, StoredFile } from '../records/career';
import type { JobPage, JobSearch } from '../records/jobs';
import { Connection } from '../server/connection';
import { DataAccess, type DownloadedFile } from '../server/data-access';
import { Failure, unlessEmpty } from '../server/failure';
import { Http } from '../server/http';
import { type Path, path } from '../server/path';
import { Session } from '../server/session';
import type { CareerChanges, CareerOperations, OperationTable } from './profileinfo.operations';
import { careerPaths as paths } from './profileinfo.paths';
import { companyFilter, type Identity, identity, jobListBody, type JobQuery, trustedAddress } from './profileinfo.rules';

type Check = <T>(answer: T) => T;

/** Reads and writes are in tables of their own: when no answer comes, only a write may have been done. */
type Sending = 'postToRead' | 'post';

/**
 * For the operations of a table whose body is told whole: nothing is added to it. What the service has to confirm is in a
 * table of its own: `exactOperations<RankChanges>('post', unlessWords)`.
 */
export function exactOperations<Table extends OperationTable<Table>>(sending: Sending, check: Check = answer => answer) {
  const dataAccess = inject(DataAccess);
  return async <K extends keyof Table & string>(operation: K, body: Table[K][0]) => {
    const answer = await dataAccess[sending](path<Table[K][1] | null, Table[K][0]>(paths.operation), body, { operation });
    return check(answer as Table[K][1]);
  };
}

/**
 * Asks the operations of a table, for a feature's provider: `ask = careerOperations<JobOperations>('postToRead')`. The body
 * says who asks as well. A `userID` among the fields asks about somebody else.
 */
export function careerOperations<Table extends OperationTable<Table>>(sending: Sending, check?: Check) {
  const session = inject(Session);
  const send = exactOperations<Table>(sending, check);
  return async <K extends keyof Table & string>(operation: K, fields: Table[K][0] & { userID?: string }) => {
    const user = identity(await session.user());
    return send(operation, { ...user, ...fields, userID: fields.userID || user.userID });
  };
}

/** What several features want of the career service. Where no employee is named, it is the signed-in one. */
@Injectable({ providedIn: 'root' })
export class ProfileinfoProvider {
  private readonly connection = inject(Connection);
  private readonly dataAccess = inject(DataAccess);
  private readonly http = inject(Http);
  private readonly session = inject(Session);

  readonly ask = careerOperations<CareerOperations>('postToRead');
  readonly change = careerOperations<CareerChanges>('post');

  /** For what is shown: as far as the user is known by now. */
  readonly known = computed((): Partial<Identity> => {
    const employee = this.session.employee();
    return employee ? identity(employee) : {};
  });

  /** For what is sent. */
  async user(): Promise<Identity> {
    return identity(await this.session.user());
  }

  async getRecommendedRoles(userKey?: string) {
    const { tenantName, tenantType, userID } = await this.user();
    return this.dataAccess.postToRead(paths.recommendedRoles, { tenantName, tenantType }, { userKey: userKey ?? userID });
  }

  /** What there is to learn for these kinds of role. */
  async getCoursesDetailsTenantType(recommendations: string[]) {
    const { tenantUniqueKey, tenantType, tenantName, userID } = await this.user();
    const body = { tenantUniqueKey, tenantType, tenantName, userID, recommendations };
    return this.dataAccess.postToRead(paths.learningRecommendations, body, { userKey: userID });
  }

  async saveLearningCourses(courseDetails: SkillToLearn) {
    const { userID, tenantUniqueKey, employeeCode, tenantType, email } = await this.user();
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

  /** Puts a file into the server's store, for a record to point to. */
  async saveFiles({ docName, docType, document }: Attachment): Promise<StoredFile[]> {
    const answer = await this.dataAccess.post(paths.saveFiles, [{ docId: 0, docName, docType, document }]);
    return unlessEmpty(answer?.data?.length ? answer.data : undefined);
  }

  /** A file that a record points to. It may lie with somebody else, so no token goes along. */
  async fileAt(address: string | undefined): Promise<DownloadedFile> {
    const url = trustedAddress(address, this.connection.baseUrl);
    if (!url) throw new Failure(400, JSON.stringify({ message: 'addressNotSafe' }));
    const { data } = await this.http.sendForBytes({ method: 'GET', url });
    return { data, fileName: '' };
  }

  /** The whole company, ten people a page. The first page is number 1. */
  searchEmployees(text: string, page = 1) {
    return this.dataAccess.postToRead(paths.directory, companyFilter(text, page));
  }

  /** One page of any of the lists of jobs. */
  async jobs(from: Path<JobPage | null, JobSearch>, query: JobQuery) {
    const { page, limit } = query;
    return this.dataAccess.postToRead(from, jobListBody(await this.user(), query), { page, limit });
  }
}
