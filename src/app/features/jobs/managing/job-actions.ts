import { inject } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import type { JobDetails } from '@core/records/jobs';
import type { StatusAction } from '../jobs.operations';
import { JobsProvider } from '../jobs.provider';

const toasts = { postJob: 'Job Posted', deactivateJob: 'updated successfully', deleteJob: 'Deleted Successfully.' };

/** For a page of a job: posts, deactivates or deletes it, and leads back to the list that then shows it. */
export function jobActions() {
  const [jobsProvider, reusableUtils, leave] = [inject(JobsProvider), inject(ReusableUtils), leaver()];
  const question = { title: 'confirmation', message: 'deletethisJobPost', yes: 'yes', no: 'no' };

  return async (action: StatusAction, { _id: jobId, status }: JobDetails) => {
    if (action === 'deleteJob' && !(await reusableUtils.confirm(question))) return;
    const isDropped = action === 'deleteJob' && status === 'Saved';
    const send = () => (isDropped ? jobsProvider.deleteDraftJob(jobId) : jobsProvider.getUpdatedPostedJobsJobs(action, jobId));
    await leave.after(send, { toast: toasts[action] }, { to: 'JobsPage' });
  };
}
