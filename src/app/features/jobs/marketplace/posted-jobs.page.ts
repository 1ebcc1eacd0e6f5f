import { Component, inject, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { funnelOutline, optionsOutline, swapVerticalOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { JobDetails } from '@core/records/jobs';
import { ShareRing } from '@ui/measures/share-ring';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { filterOptions, tabsOf, wholeSegment } from './marketplace.rules';

addIcons({ funnelOutline, optionsOutline, swapVerticalOutline });

const sample: JobDetails = {
  _id: '',
  userID: '',
  tenantUniqueKey: '',
  tenantName: '',
  jobTitle: 'UX Designer',
  companyName: 'Sample Company',
  location: 'Singapore',
  JobDescription: '',
  jobType: 'Full-Time',
  salary: { min: 500_000, max: 900_000, currency: '' },
  status: 'Saved',
  postedJob: false,
  postedOn: '2020-06-20T12:00:00Z',
};

const sampleFilters = [
  'Lead Name',
  'Occupation Type',
  'Lead Score',
  'Lead Contact Date',
  'Lead Owner',
  'Proposal Offered',
  'E-Application Submitted',
  'UW Review',
  'UW Approved',
  'UW Rejected',
  'Policy Generated',
  'Policy Issued',
  'Policy Sold',
];

/** A preview of the list of posted jobs, made of fixed content. The live one is a segment of `JobsPage`. */
@Component({
  selector: 'page-posted-jobs',
  imports: [pageParts, SegmentBar, ShareRing],
  templateUrl: './posted-jobs.page.html',
})
export class PostedJobsPage {
  protected readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly sample = sample;
  protected readonly sampleFilters = sampleFilters;
  protected readonly form = filterOptions([], wholeSegment('my_posted_jobs'));
  protected readonly tabs = tabsOf('my_posted_jobs');
  protected readonly show = signal(this.tabs[0].value);

  protected offer(title: string, choices: string[]) {
    void this.reusableUtils.pick(
      title,
      choices.map(value => ({ text: value, value })),
      undefined,
      'apply',
    );
  }
}
