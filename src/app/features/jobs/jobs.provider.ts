import { inject, Injectable } from '@angular/core';
import { careerOperations, ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import type { JobQuery } from '@core/clients/profileinfo.rules';
import { DataAccess } from '@core/server/data-access';
import { unlessEmpty, unlessRefused } from '@core/server/failure';
import { type JobBody, type JobOperations, jobStatusChanges, type ParsedJob, type StatusAction } from './jobs.operations';
import { jobPaths as paths } from './jobs.paths';

@Injectable({ providedIn: 'root' })
export class JobsProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);

  readonly ask = careerOperations<JobOperations>();

  /** For an operation that changes something: fails when the service says no. */
  async send<K extends keyof JobOperations>(operation: K, fields: JobOperations[K][0]) {
    return unlessRefused(await this.ask(operation, fields));
  }

  async getJobDeatails(jobId: string) {
    return (await this.ask('getJobDeatails', { jobId })) || undefined;
  }

  /** Gives the job as it was stored. */
  async postingJob(body: JobBody) {
    return unlessEmpty((await this.send('postingJob', body))?.[0]);
  }

  getAllPostedJobsData(query: Omit<JobQuery, 'status'>) {
    return this.profileinfoProvider.jobs(paths.allPostedJobs, { ...query, status: 'All' });
  }

  async getUpdatedPostedJobsJobs(action: StatusAction, ID: string) {
    return unlessRefused(await this.dataAccess.post(paths.jobStatus, { ...jobStatusChanges[action], ID }));
  }

  /** Reads the fields of a job out of a document or a web page. */
  getJDLinkParser(request: object) {
    return this.dataAccess.post<ParsedJob>(paths.jobParser, request);
  }
}
