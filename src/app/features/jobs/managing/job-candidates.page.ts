import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { funnelOutline } from 'ionicons/icons';
import { toDoCard } from '@core/career/career.rules';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { JobCandidate, JobDetails } from '@core/records/jobs';
import { Failure } from '@core/server/failure';
import { sameAsAny } from '@core/values/likeness';
import { toggled } from '@core/values/lists';
import { InReach } from '@ui/lists/in-reach';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { JobsProvider } from '../jobs.provider';
import { nameOf, profileOf } from '../jobs.rules';
import { JobView } from '../view/job-view';
import { ApplicationList } from './application-list';
import { CandidateRow } from './candidate-row';
import { byMatch, holding, type Offer, notApplied, offerThread, withCandidates } from './candidates.rules';

addIcons({ funnelOutline });

const texts = {
  invite: { question: 'inviteCandidate', done: 'invitedSuccessfully' },
  apply: { question: 'applyCandidate', done: 'appliedSuccessfully' },
};

/** Who could fill a job, and who has applied. */
@Component({
  selector: 'page-job-candidates',
  imports: [pageParts, ApplicationList, CandidateRow, InReach, JobView, SearchField, SegmentBar],
  templateUrl: './job-candidates.page.html',
  styles: '.candidate { gap: 0; padding-block: 0; padding-inline-end: 0; }',
})
export class JobCandidatesPage {
  readonly params = input.required<{ jobDetails: Pick<JobDetails, '_id'> }>();

  protected readonly navigator = inject(Navigator);
  private readonly jobsProvider = inject(JobsProvider);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly job = latest(
    () => this.params().jobDetails._id,
    async jobId => (await this.jobsProvider.ask('getAJobAndUserDeatails', { jobId })) || undefined,
    returns(),
  );
  protected readonly jobsMatchSegment = signal('apply');
  protected readonly segments = computed(() => [
    { value: 'apply', label: 'jobCandidates' },
    { value: 'applications', label: 'Applications', count: this.job.value()?.usersApplied?.length },
    { value: 'job', label: 'theJob' },
  ]);

  private readonly all = computed(() => byMatch(this.job.value()?.allUsersData ?? []));
  protected readonly searchEmployee = signal('');
  private readonly selectedFilterValue = signal<'all' | 'aspired'>('all');
  /** Until the next search, which puts an end to the filter and leaves its choice. */
  private readonly isFiltered = signal(false);
  protected readonly shown = computed(() =>
    holding(this.all(), this.searchEmployee()).filter(({ isAspired }) => isAspired || !this.isFiltered()),
  );
  protected readonly ticked = signal<JobCandidate['userID'][]>([]);
  protected readonly selectAll = signal(false);
  protected readonly nameOf = nameOf;
  protected readonly profileOf = profileOf;

  protected getItems(text: string) {
    this.searchEmployee.set(text);
    this.isFiltered.set(false);
  }

  protected async filterCandidates() {
    const choices = (['all', 'aspired'] as const).map(value => ({ text: value, value }));
    const chosen = await this.reusableUtils.pick('filter', choices, this.selectedFilterValue());
    if (!chosen) return;
    if (chosen === 'all') return this.showAll();
    this.selectedFilterValue.set(chosen);
    this.isFiltered.set(true);
  }

  private showAll() {
    this.selectedFilterValue.set('all');
    this.getItems('');
  }

  protected selectAllEmployees(isTicked: boolean) {
    this.ticked.set(isTicked ? this.shown().map(({ userID }) => userID) : []);
    this.selectAll.set(isTicked);
  }

  protected selectEmployees({ userID }: JobCandidate) {
    this.ticked.update(ids => toggled(ids, userID));
    if (!this.ticked().length) this.selectAll.set(false);
  }

  protected async submit(offer: Offer) {
    const { question, done } = texts[offer];
    if (!(await this.reusableUtils.confirm({ title: 'confirmation', message: question, yes: 'yes', no: 'no' }))) return;
    const isTicked = sameAsAny(this.ticked());
    const candidates = this.all().filter(({ userID }) => isTicked(userID));
    await this.reusableUtils.during(() => this.submitCandidates(offer, candidates));
    this.reusableUtils.showToast(done);
  }

  private async submitCandidates(offer: Offer, candidates: JobCandidate[]) {
    const { _id } = this.params().jobDetails;
    let receivers = candidates.map(({ userID }) => userID);
    const job = await this.jobsProvider.inviteOrApplyUsers(_id, stored => {
      // By now somebody else may have put them forward, or they have applied themselves.
      if (offer === 'apply') receivers = notApplied(stored, candidates).map(({ userID }) => userID);
      if (!receivers.length) throw new Failure(409, JSON.stringify({ message: 'haveAppliedAlready' }));
      return withCandidates(stored, offer, candidates);
    });
    const { userID } = await this.profileinfoProvider.user();
    const card = toDoCard({ actionType: 'INFO', ...offerThread(offer, job) }, receivers, userID);
    this.jobsProvider.change('createToDoThread', card).catch(console.error);
    this.selectAllEmployees(false);
    this.showAll();
    await this.job.reload();
  }
}
