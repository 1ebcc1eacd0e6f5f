import { inject, Injectable } from '@angular/core';
import { careerOperations, exactOperations, ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import type { JobQuery } from '@core/clients/profileinfo.rules';
import { DataAccess } from '@core/server/data-access';
import { Failure, unlessWords } from '@core/server/failure';
import { parsed } from '@core/values/encoded';
import { listOf } from '@core/values/lists';
import {
  type ApplicantOperations,
  type JobBody,
  type JobOperations,
  jobStatusChanges,
  type ParsedJob,
  type Rank,
  type StatusAction,
} from './jobs.operations';
import { jobPaths as paths } from './jobs.paths';

@Injectable({ providedIn: 'root' })
export class JobsProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);

  readonly ask = careerOperations<JobOperations>();
  readonly send = exactOperations<ApplicantOperations>();

  async getJobDeatails(jobId: string) {
    return (await this.ask('getJobDeatails', { jobId })) || undefined;
  }

  /** Which of the user's jobs have this rank already. */
  async checkIfPreferenceInUse(rank: Rank) {
    const answer = await this.send('checkIfPreferenceInUse', rank);
    const holders = parsed(answer) as { jobTitle: string }[] | undefined;
    // Words in place of a list do not say that the rank is free.
    if (answer && !Array.isArray(holders)) throw new Failure(200);
    return listOf(holders);
  }

  /** Gives the job as it was stored. */
  async postingJob(body: JobBody) {
    return unlessWords((await this.ask('postingJob', body))?.[0]);
  }

  getAllPostedJobsData(query: Omit<JobQuery, 'status'>) {
    return this.profileinfoProvider.jobs(paths.allPostedJobs, { ...query, status: 'All' });
  }

  getUpdatedPostedJobsJobs(action: StatusAction, ID: string) {
    return this.dataAccess.post(paths.jobStatus, { ...jobStatusChanges[action], ID });
  }

  /** Reads the fields of a job out of a document or a web page. */
  getJDLinkParser(request: object) {
    return this.dataAccess.post<ParsedJob>(paths.jobParser, request);
  }
}
