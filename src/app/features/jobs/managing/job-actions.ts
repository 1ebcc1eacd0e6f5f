import { inject, Injectable } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { JobDetails } from '@core/records/jobs';
import type { StatusAction } from '../jobs.operations';
import { JobsProvider } from '../jobs.provider';

/** Posts, deactivates or deletes a job, and leads back to the list that then shows it. */
@Injectable({ providedIn: 'root' })
export class JobActions {
  private readonly jobsProvider = inject(JobsProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  async run(action: StatusAction, { _id: jobId, status }: JobDetails) {
    const question = { title: 'confirmation', message: 'deletethisJobPost', yes: 'yes', no: 'no' };
    if (action === 'deleteJob' && !(await this.reusableUtils.confirm(question))) return;
    await this.reusableUtils.during(async () => {
      if (action === 'deleteJob' && status === 'Saved') await this.jobsProvider.ask('deleteDraftJob', { jobId });
      else await this.jobsProvider.getUpdatedPostedJobsJobs(action, jobId);
      if (!(await this.navigator.popTo('JobsPage'))) await this.navigator.pop();
    });
  }
}
