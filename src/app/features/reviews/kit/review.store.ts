import { computed, inject, type Signal, signal } from '@angular/core';
import { latest, type Latest } from '@core/lists/latest';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { returns } from '@core/navigation/on-return';
import { unlessDenied } from '@core/server/failure';
import { Texts } from '@core/texts/texts';
import { askToLeave } from '@ui/forms/ask-to-leave';
import { Drafts } from '@ui/forms/drafts';
import type { PerformanceReviewInfo, ReviewKpi } from '../review.records';
import { Competencies } from './competencies/competencies';
import type { Lacks, Obstacle } from './obstacles.rules';
import { PeriodChoice } from './period-choice';
import { Answers } from './questions/answers';
import { Reports } from './reports';
import { readAgain } from './review-parts';
import { type Review, type ReviewSegment, type Role, segmentsOf, withSaved } from './review.rules';

interface StoreOptions {
  /** Whose review it is, where the review does not say. */
  employeeId?(): number | undefined;
  /** Segments that this page does not offer, whatever the review has. */
  without?(): ReviewSegment[];
}

type Loaded = PerformanceReviewInfo | undefined;

/** One review on a page: what the server has of it, and where the user is in it. Make it while the page is made. */
export class ReviewStore<Params = unknown> {
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);

  readonly loaded: Latest<Loaded>;
  readonly review = computed(() => this.loaded.value() || undefined);
  readonly segments = computed(() =>
    segmentsOf(this.review() ?? {}, this.role()).filter(segment => !this.options.without?.().includes(segment)),
  );
  readonly segment = signal<ReviewSegment>('scorecard');
  /** What the user has last been told to mend. */
  readonly obstacle = signal<Obstacle | undefined>(undefined);
  private readonly check = signal<() => Obstacle[]>(() => []);
  private readonly read: () => Promise<Loaded>;
  /** From a refusal on, what is missing where until it is mended: text keys by element id. */
  readonly lacks = computed((): Lacks => {
    const lacks: Lacks = {};
    for (const { at, lack } of this.check()()) for (const id of at) (lacks[id] ??= []).push(lack);
    return lacks;
  });

  readonly period = new PeriodChoice(this.review);
  /** The review with the KPIs and the score of the chosen period. */
  readonly shown = computed((): Review => {
    const review: Review = { ...this.review(), ...this.period.part() };
    return { ...review, perspectiveList: withSaved(review.perspectiveList, this.period.saved()) };
  });

  // What the checks look at is read with the review, whether its segment is opened or not.
  readonly competencies = new Competencies({
    review: this.review,
    role: () => this.role(),
    isWanted: () => this.segments().includes('competency'),
    employeeId: () => this.review()?.reportingHierarchy?.USER?.[0]?.id ?? this.options.employeeId?.(),
    rated: () => this.loaded.reload(),
  });
  readonly answers = new Answers({
    review: this.review,
    shown: this.shown,
    role: () => this.role(),
    isWanted: () => this.segments().includes('comments'),
  });
  readonly reports = new Reports({
    review: this.review,
    role: () => this.role(),
    isWanted: () => this.segment() === '360feedback',
  });

  constructor(
    readonly role: Signal<Role>,
    params: Signal<Params>,
    load: (params: Params) => Promise<Loaded>,
    private readonly options: StoreOptions = {},
  ) {
    this.loaded = latest(params, load, returns());
    this.read = () => load(params());
    // Decisions send what is typed in every segment. So it comes back only where it is seen.
    const within = (segment: ReviewSegment) => () =>
      this.segment() === segment && this.review() ? `${segment} of review ${this.review()!.snapshotId}` : undefined;
    const drafts = inject(Drafts);
    drafts.keep(within('comments'), this.answers.typed, this.answers.saved);
    drafts.keep(within('competency'), this.competencies.unsent, this.competencies.sent);
    askToLeave();
  }

  show(segment: ReviewSegment) {
    this.segment.set(segment);
    this.obstacle.set(undefined);
    if (this.role() !== 'reader') this.reports.myIndex.set(0);
    if (segment === 'competency') void this.competencies.stored.reload();
    if (segment === 'comments') this.answers.reload();
  }

  /** To the next segment, or the one before. */
  step(by: 1 | -1) {
    const segments = this.segments();
    this.show(segments[segments.indexOf(this.segment()) + by] ?? this.segment());
  }

  /** After the modal of a KPI, with that KPI if it was saved. */
  async reload(saved?: ReviewKpi) {
    if (saved) this.period.saved.update(kpis => [...kpis, saved]);
    await Promise.all([this.loaded.reload(), this.period.selectChanged(this.period.key())]);
  }

  /** Tells of the first obstacle and leads to it. What else is in the way is marked too. */
  passes(find: () => (Obstacle | undefined)[]): boolean {
    const check = () => find().filter(obstacle => obstacle !== undefined);
    const [first] = check();
    this.check.set(check);
    this.obstacle.set(first);
    if (!first) return true;
    this.segment.set(first.segment);
    this.reusableUtils.showToastWithOk(this.texts.tv(first.text, first.values));
    return false;
  }

  /** Nothing can be checked while it has not come. Fails, and says so, when it does not. */
  complete(needsRatings: boolean): Promise<unknown> {
    const parts = [...(needsRatings ? [this.competencies.stored] : []), this.answers.ownSet];
    const missing = parts.filter(part => ['loading', 'failed'].includes(part.state()));
    return this.reusableUtils.during(() => readAgain(...missing));
  }

  /** A decision whose answer got lost was taken if this is so. What waits for the user no longer may be refused as well. */
  readonly hasMovedOn = async () => {
    const { state } = this.review()!;
    const now = await this.read().catch(unlessDenied);
    return !now || (now.state ?? state) !== state;
  };

  saveAsDraft() {
    return this.reusableUtils.during(async () => {
      await this.competencies.sendComments();
      await this.answers.saveAsDraft();
    });
  }

  /** Before a step that ends on the hub: the page goes, and what was typed on it must not. */
  async keepTyped() {
    if (Object.keys(this.answers.typed()).length || Object.values(this.competencies.unsent()).some(Boolean))
      await this.saveAsDraft();
  }
}
