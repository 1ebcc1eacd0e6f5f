import { Component, computed, effect, inject, input, linkedSignal, signal, untracked } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add, funnelOutline, swapVerticalOutline } from 'ionicons/icons';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import type { Page } from '@core/lists/page';
import { pagedList } from '@core/lists/paged-list';
import { Navigator } from '@core/navigation/navigator';
import { onReturn, returns } from '@core/navigation/on-return';
import type { JobDetails } from '@core/records/jobs';
import { Session } from '@core/server/session';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { JobsProvider } from '../jobs.provider';
import { rankOf } from '../jobs.rules';
import { JobCard } from './job-card';
import {
  appliedFilters,
  entrySegment,
  filterOptions,
  type JobSegment,
  lastRank,
  orderOf,
  segments,
  type Selection,
  tabsOf,
  wholeSegment,
} from './marketplace.rules';

addIcons({ add, funnelOutline, swapVerticalOutline });

const pageSize = 25;
const searchPause = 700;
/** Fewer cards than this may leave nothing to scroll. */
const screenful = 6;

/** The jobs of the company: to apply for, the user's own, and all that are posted. */
@Component({
  selector: 'page-jobs',
  imports: [pageParts, JobCard, SearchField, SegmentBar],
  templateUrl: './jobs.page.html',
  styles: `
    .search:not(:focus-within) > .button {
      display: none;
    }
  `,
})
export class JobsPage {
  readonly params = input<{ set?: string }>();

  protected readonly navigator = inject(Navigator);
  private readonly jobsProvider = inject(JobsProvider);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);

  private readonly entry = computed(() => entrySegment(this.params()?.set, operation => this.session.can(operation)));
  protected readonly segments = computed(() =>
    segments.filter(({ value, operation }) => value === this.entry() || this.session.can(operation)),
  );
  protected readonly selection = linkedSignal(() => wholeSegment(this.entry()));
  protected readonly typed = signal('');
  private readonly sortVal = signal('Date');
  private readonly sources = latest(
    () => this.session.employee()?.tenantUniqueKey ?? '',
    tenantUniqueKey => this.jobsProvider.askExactly('getMyPostedJobsSourceTypes', { tenantUniqueKey }),
    returns(),
  );

  protected readonly tabs = computed(() => tabsOf(this.selection().segment));
  protected readonly emptyText = computed(() => this.tabs().find(({ value }) => value === this.selection().status)!.empty);
  protected readonly appliedFiltersNum = computed(
    () => this.selection().restrictions.length + this.selection().sourceType.length,
  );
  protected readonly list = pagedList(page => this.load(page), { first: 1, id: job => job._id });

  constructor() {
    effect(() => {
      this.selection();
      this.sortVal();
      untracked(() => this.startAgain());
    });
    effect(cleanUp => {
      const searchText = this.typed();
      if (searchText === this.selection().searchText) return;
      const pause = setTimeout(() => this.narrow({ searchText }), searchPause);
      cleanUp(() => clearTimeout(pause));
    });
    // Sorted by preference, a page may bring few jobs or none.
    effect(() => {
      const { state, more, items, failure, next } = this.list;
      if (state() !== 'loading' && more() && !failure() && items().length < screenful) void untracked(next);
    });
    onReturn(() => this.segmentChanged(this.entry()));
  }

  protected segmentChanged(segment: JobSegment) {
    this.typed.set('');
    this.selection.set(wholeSegment(segment));
  }

  protected narrow(change: Partial<Selection>) {
    this.selection.update(selection => ({ ...selection, ...change }));
  }

  protected async filterModal() {
    const form = filterOptions(this.sources.value()?.result ?? [], this.selection());
    const result = await this.navigator.openModal('FilterJobsPage', { form, segment: this.selection().segment });
    if (result) this.narrow(appliedFilters(result.filters));
  }

  protected async sort() {
    const result = await this.navigator.openModal(
      'SorJobsPage',
      { from: this.selection().segment, sortval: this.sortVal() },
      { sheet: true },
    );
    if (result?.sortVal) this.sortVal.set(result.sortVal);
  }

  protected open(jobDetails: JobDetails) {
    const { segment, status } = this.selection();
    if (segment === 'my_jobs') return this.navigator.push('JobDetailsPage', { jobDetails, type: status });
    if (segment === 'all_posted_jobs') return this.navigator.push('JobCandidatesPage', { jobDetails });
    return this.navigator.push(status === 'Saved' ? 'JobDetails3Page' : 'JobDetails2Page', { jobDetails });
  }

  /** Whatever comes of it, the list is read again: it then shows the ranks as they are stored. */
  protected async changePreference(preferences: number, { _id: jobId }: JobDetails) {
    const { reusableUtils, jobsProvider } = this;
    const { tenantUniqueKey, userID } = await this.profileinfoProvider.user();
    const rank = { tenantUniqueKey, userID, preferences, jobId };
    try {
      const [holder] = preferences ? await reusableUtils.during(() => jobsProvider.checkIfPreferenceInUse(rank)) : [];
      const message = reusableUtils.getTranslatedString('preferenceInUse', {
        rank: preferences,
        title: plainText(holder?.jobTitle),
      });
      if (holder && !(await reusableUtils.confirm({ title: 'delete', message, yes: 'yes', no: 'no' }))) return;
      await reusableUtils.during(() =>
        holder
          ? jobsProvider.send('updateJobPreference', { ...rank, changeupto: lastRank })
          : jobsProvider.send('setjobpreferences', rank),
      );
      reusableUtils.showToast('updated successfully');
    } finally {
      this.startAgain();
    }
  }

  private startAgain() {
    this.list.change(() => undefined);
    void this.list.reload();
  }

  private async load(page: number): Promise<Page<JobDetails>> {
    const { segment, ...selection } = this.selection();
    const query = { ...selection, ...orderOf(this.sortVal()), page, limit: pageSize };
    const { userID } = await this.profileinfoProvider.user();
    const answer = await {
      my_jobs: () => this.profileinfoProvider.getMyJobs(query),
      my_posted_jobs: () => this.profileinfoProvider.getMyPostedJobs(query),
      all_posted_jobs: () => this.jobsProvider.getAllPostedJobsData(query),
    }[segment]();
    const isRankedOnly = segment === 'my_jobs' && query.sortBy === 'preferences';
    const items = (answer?.docs ?? []).filter(job => job && (!isRankedOnly || rankOf(job, userID) > 0));
    return { items, more: !!answer?.hasNextPage };
  }
}
