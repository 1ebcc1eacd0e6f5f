import { inject, Injectable } from '@angular/core';
import { careerOperations, exactOperations, ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import type { JobQuery } from '@core/clients/profileinfo.rules';
import type { ApplicationState, JobApplication, JobDetails } from '@core/records/jobs';
import { changeStored } from '@core/records/stored-record';
import { DataAccess } from '@core/server/data-access';
import { Failure, unlessArrived, unlessEmpty, unlessWords } from '@core/server/failure';
import { parsed } from '@core/values/encoded';
import { listOf } from '@core/values/lists';
import {
  type ApplicantChanges,
  type ApplicantOperations,
  type JdParseRequest,
  type JobBody,
  type JobChanges,
  type JobOperations,
  jobStatusChanges,
  type JobWrites,
  type ParserOperations,
  type Rank,
  type StatusAction,
  type StoredJob,
} from './jobs.operations';
import { jobPaths as paths } from './jobs.paths';
import { applicantsOf, holdsPeople, ownApplication } from './jobs.rules';

@Injectable({ providedIn: 'root' })
export class JobsProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);

  readonly ask = careerOperations<JobOperations>('postToRead');
  readonly askExactly = exactOperations<ApplicantOperations>('postToRead');
  readonly parse = careerOperations<ParserOperations>('postToRead', unlessWords);
  readonly change = careerOperations<JobChanges>('post');
  readonly send = exactOperations<ApplicantChanges>('post');
  private readonly write = careerOperations<JobWrites>('post', unlessEmpty);

  async getJobDeatails(jobId: string) {
    return (await this.ask('getJobDeatails', { jobId })) || undefined;
  }

  /** Which of the user's jobs have this rank already. */
  async checkIfPreferenceInUse(rank: Rank) {
    const answer = await this.askExactly('checkIfPreferenceInUse', rank);
    const holders = parsed(answer) as { jobTitle: string }[] | undefined;
    // Words in place of a list do not say that the rank is free.
    if (answer && !Array.isArray(holders)) throw new Failure(200);
    return listOf(holders);
  }

  /** Stores a new job, or changes the one with this id. Gives what was sent, with its ids. */
  postingJob(jobId: string | undefined, change: (stored?: JobDetails) => JobBody) {
    const write = async (body: JobBody) => {
      let there: StoredJob | undefined;
      const isThere = async () => (there = await this.findSent(body));
      const answer = await this.write('postingJob', body).catch(unlessArrived(isThere));
      const { _id, ID = body.ID } = unlessWords(answer === true ? there! : answer[0]);
      return { ...body, _id, ID };
    };
    return jobId ? changeStored(this.getJobDeatails(jobId), change, write) : write(change());
  }

  /** No two jobs are sent at the same moment. */
  private async findSent({ ID, status, jobTitle: searchText, postedOn }: JobBody): Promise<StoredJob | undefined> {
    const ownJobs = () => this.profileinfoProvider.getMyPostedJobs({ status, searchText, page: 1, limit: 25 });
    const found = ID ? [await this.getJobDeatails(ID)] : (await ownJobs())?.docs;
    return found?.find(job => job && Date.parse(job.postedOn) === Date.parse(postedOn));
  }

  /** Gives the job with its new people. */
  inviteOrApplyUsers(jobId: string, change: (stored: JobDetails) => JobDetails) {
    return changeStored(this.ask('getAJobAndUserDeatails', { jobId }), change, async jobDetails => {
      const isThere = async () => holdsPeople(await this.getJobDeatails(jobId), jobDetails);
      await this.write('inviteOrApplyUsers', { jobId, jobDetails }).catch(unlessArrived(isThere));
      return jobDetails;
    });
  }

  async applyToJob(jobId: string, application: JobApplication) {
    const isThere = async () => applicantsOf(await this.getJobDeatails(jobId)).includes(application.userID);
    await this.change('applyToJob', { jobId, application }).catch(unlessArrived(isThere));
  }

  async withdraw(jobId: string) {
    const { userID } = await this.profileinfoProvider.user();
    const isThere = async () => ownApplication(await this.getJobDeatails(jobId), { userID })?.profileStatus === 'withdrawn';
    await this.send('withdrawConfirmation', { jobId, userID, status: 'withdrawn' }).catch(unlessArrived(isThere));
  }

  async updateApplicationStatus(jobId: string, { userID }: JobApplication, profileStatus: ApplicationState) {
    const isThere = async () => ownApplication(await this.getJobDeatails(jobId), { userID })?.profileStatus === profileStatus;
    await this.change('updateApplicationStatus', { jobId, userID, profileStatus }).catch(unlessArrived(isThere));
  }

  async deleteDraftJob(jobId: string) {
    return this.dataAccess.post(paths.deleteDraftJob, { ...(await this.profileinfoProvider.user()), jobId });
  }

  getAllPostedJobsData(query: Omit<JobQuery, 'status'>) {
    return this.profileinfoProvider.jobs(paths.allPostedJobs, { ...query, status: 'All' });
  }

  getUpdatedPostedJobsJobs(action: StatusAction, ID: string) {
    const change = jobStatusChanges[action];
    const isThere = async () => (await this.getJobDeatails(ID))?.status === change.status;
    return this.dataAccess.post(paths.jobStatus, { ...change, ID }).catch(unlessArrived(isThere));
  }

  /** Reads the fields of a job out of a document or a web page. */
  getJDLinkParser(request: JdParseRequest) {
    return this.dataAccess.postToReadRecord(paths.jobParser, request);
  }
}
