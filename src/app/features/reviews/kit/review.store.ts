import { computed, inject, type Signal, signal } from '@angular/core';
import { today, utcMidnight } from '@core/dates/days';
import { ReusableUtils, Told } from '@core/feedback/reusable-utils';
import { type Latest, latest } from '@core/lists/latest';
import { isQualitative } from '@core/records/scorecard';
import { Session } from '@core/server/session';
import { Texts } from '@core/texts/texts';
import { Downloads } from '@ui/files/downloads';
import { PerformanceProvider } from '../performance.provider';
import type { CompetencyItem, PerformanceReviewInfo, ReviewAnswers } from '../review.records';
import { supervisorField, type Unsent } from './competencies/competencies.rules';
import type { Obstacle } from './obstacles.rules';
import { PeriodChoice } from './period-choice';
import { answersOf, missingAnswer, type Typed } from './questions/questions.rules';
import { readsAnswers, type Review, type ReviewSegment, type Role, segmentsOf } from './review.rules';

interface StoreOptions {
  /** Whose review it is, where the review does not say. */
  employeeId?(): number | undefined;
  /** Segments that this page does not offer, whatever the review has. */
  without?(): ReviewSegment[];
}

/** One review on a page: what the server has of it, and where the user is in it. Make it while the page is made. */
export class ReviewStore {
  private readonly downloads = inject(Downloads);
  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly texts = inject(Texts);

  readonly review = computed(() => this.loaded.value() || undefined);
  readonly segments = computed(() =>
    segmentsOf(this.review() ?? {}, this.role()).filter(segment => !this.options.without?.().includes(segment)),
  );
  readonly segment = signal<ReviewSegment>('scorecard');
  /** Place of the 360 program that is shown. */
  readonly myIndex = signal(0);
  /** What the user has last been told to mend. */
  readonly obstacle = signal<Obstacle | undefined>(undefined);

  readonly period = new PeriodChoice(this.review);
  /** The review with the KPIs and the score of the chosen period. */
  readonly shown = computed((): Review => ({ ...this.review(), ...this.period.part() }));

  // What the checks look at is read with the review, whether its segment is opened or not.
  readonly competencies = this.part(
    () => this.segments().includes('competency'),
    async ({ scorecardId }) =>
      (await this.performanceProvider.getCompetencyRatingDetails(scorecardId, this.employeeId()))?.data,
  );
  readonly ownSet = this.part(
    () => this.segments().includes('comments') && !readsAnswers(this.role()),
    async review => (await this.performanceProvider.getPerformanceReviewCommentsInfo(review)) || undefined,
  );
  readonly reviewerSets = this.part(
    () => this.segments().includes('comments') && this.role() !== 'employee',
    async review => (await this.performanceProvider.getPerformanceVerifyCommentsInfo(review)) || undefined,
  );
  readonly results360 = this.part(
    () => this.segment() === '360feedback',
    ({ scorecardId, startDate, endDate }) => this.performanceProvider.getCompetencyScorecards(scorecardId, startDate, endDate),
  );

  /** Competencies as they are about to come back from the server. */
  private readonly changed = signal<CompetencyItem[]>([]);
  readonly ratings = computed(() => {
    const ratings = this.competencies.value();
    const present = (item: CompetencyItem) =>
      this.changed().findLast(({ employeeCompetencyId }) => employeeCompetencyId === item.employeeCompetencyId) ?? item;
    return ratings && { ...ratings, behaviour: ratings.behaviour?.map(present), technical: ratings.technical?.map(present) };
  });

  readonly unsent = signal<Unsent>({});
  /** Which comment on a competency is the user's. */
  readonly commentField = computed(() =>
    this.role() === 'employee' ? 'userComments' : supervisorField(this.review()?.reportingHierarchy, this.session.employee()),
  );

  readonly typed = signal<Typed>({});
  /** The questions that the user answers. A verifier has some only where the server keeps a set open for them. */
  readonly answered = computed(() => {
    if (this.role() !== 'verifier') return this.ownSet.value();
    return this.reviewerSets
      .value()
      ?.find(set => set.isCommentEditable && set.reviewerId === this.session.employee()?.employeeId);
  });

  constructor(
    readonly role: Signal<Role>,
    readonly loaded: Latest<PerformanceReviewInfo | undefined>,
    private readonly options: StoreOptions = {},
  ) {}

  show(segment: ReviewSegment) {
    this.segment.set(segment);
    this.obstacle.set(undefined);
    if (this.role() !== 'reader') this.myIndex.set(0);
    if (segment === 'competency') void this.competencies.reload();
    if (segment === 'comments') void Promise.all([this.ownSet.reload(), this.reviewerSets.reload()]);
  }

  /** To the next segment, or the one before. */
  step(by: 1 | -1) {
    const segments = this.segments();
    this.show(segments[segments.indexOf(this.segment()) + by] ?? this.segment());
  }

  /** After something was saved. */
  async reload() {
    await Promise.all([this.readAgain(this.loaded), this.period.selectChanged(this.period.key())]);
  }

  async onRateChange({ data, newValue: rating }: { data: CompetencyItem; newValue: number }) {
    const isOwn = this.role() === 'employee';
    const change = {
      employeeId: isOwn ? null : (this.employeeId() ?? null),
      employeeCompetencyId: data.employeeCompetencyId,
      rating,
    };
    await this.whileChanged({ ...data, [isOwn ? 'employeeRating' : 'supervisorRating']: rating }, async () => {
      await this.reusableUtils.during(() => this.performanceProvider.updateRating(change), { one: Symbol(), online: false });
      await Promise.all([this.readAgain(this.loaded), this.readAgain(this.competencies)]);
    });
  }

  refreshData(item: CompetencyItem) {
    return this.whileChanged(item, () => this.readAgain(this.competencies));
  }

  /** Tells of an obstacle and leads to it. */
  passes(obstacle: Obstacle | undefined): boolean {
    this.obstacle.set(obstacle);
    if (!obstacle) return true;
    this.segment.set(obstacle.segment);
    this.reusableUtils.showToastWithOk(this.texts.tv(obstacle.text, obstacle.values));
    return false;
  }

  missingAnswer() {
    return missingAnswer(this.answered(), this.shown(), this.typed(), this.role());
  }

  /** Nothing can be checked or sent while competencies or questions have not come. Fails, and says so, when they do not. */
  complete(): Promise<unknown> {
    const missing = [this.competencies, this.ownSet].filter(part => ['loading', 'failed'].includes(part.state()));
    return this.reusableUtils.during(async () => {
      await Promise.all(missing.map(part => part.reload()));
      const failed = missing.find(part => part.failure());
      if (failed) throw failed.failure();
      await this.sendComments();
    });
  }

  /** The user's answers as they are sent; nothing where they are asked none. */
  answers(isDraft = false): ReviewAnswers | undefined {
    const set = this.answered();
    if (!set) return undefined;
    const isOwnReview = this.role() === 'employee';
    return {
      responseAnswer: answersOf(set, this.shown(), this.typed(), isDraft),
      subjectId: this.session.employee()?.employeeId,
      meetingDate: utcMidnight(today()),
      scorecardId: this.review()!.scorecardId,
      ...(isDraft && !isOwnReview && { overAllScoreStatus: 'Select' }),
      ...(!isDraft && isOwnReview && { feedbackId: set.feedbackId }),
    };
  }

  /** Gives the id of the stored answers, `null` where there are none to store, and fails when they were not stored. */
  async saveAnswers(isDraft = false): Promise<number | null> {
    const answers = this.answers(isDraft);
    if (!answers) return null;
    const { reviewHistoryId } = this.review()!;
    const id = await this.performanceProvider.submitPerformanceReviewComments(
      reviewHistoryId,
      this.answered()!.feedbackId,
      answers,
    );
    if (id) return id;
    this.reusableUtils.showToastWithOk('couldNotSaveChanges');
    throw new Told('The answers were not stored');
  }

  async saveAsDraft() {
    await this.reusableUtils.during(async () => {
      await this.sendComments();
      if (await this.saveAnswers(true)) await this.ownSet.reload();
    });
  }

  /** Before a step that ends on the hub: the page goes, and what was typed on it must not. */
  async keepTyped() {
    if (Object.keys(this.typed()).length || Object.values(this.unsent()).some(Boolean)) await this.saveAsDraft();
  }

  readonly formats = computed((): ('PDF' | 'EXCEL')[] =>
    isQualitative(this.review()) || this.role() === 'employee' ? ['PDF'] : ['PDF', 'EXCEL'],
  );

  downloadReport() {
    const { snapshotId, reviewHistoryId } = this.review()!;
    return this.downloads.downloadReport(this.formats(), format =>
      this.performanceProvider.downloadFileBySnapshot(snapshotId, reviewHistoryId, format),
    );
  }

  /** Whoever moves on without tapping "send" below a competency means that comment all the same. */
  private async sendComments() {
    const field = this.commentField();
    const written = Object.entries(this.unsent()).filter(([, text]) => text?.trim());
    if (!field || !written.length) return;
    const { scorecardId } = this.review()!;
    for (const [id, text] of written)
      await this.performanceProvider.saveCompetencyComments({
        scorecardId,
        employeeCompetencyId: Number(id),
        [field]: text?.trim(),
      });
    await this.readAgain(this.competencies);
    this.unsent.set({});
  }

  private employeeId() {
    return this.review()?.reportingHierarchy?.USER?.[0]?.id ?? this.options.employeeId?.();
  }

  /** Something more of the review. It is not read again each time the review is. */
  private part<T>(isWanted: () => boolean, load: (review: PerformanceReviewInfo) => Promise<T>): Latest<T | undefined> {
    return latest(
      () => isWanted() && this.review()?.scorecardId,
      async scorecardId => (scorecardId ? load(this.review()!) : undefined),
    );
  }

  private async whileChanged(item: CompetencyItem, work: () => Promise<void>) {
    this.changed.update(items => [...items, item]);
    await work().finally(() => this.changed.update(items => items.filter(other => other !== item)));
  }

  private async readAgain(shown: Latest<unknown>) {
    await shown.reload();
    if (shown.failure()) this.reusableUtils.showHttpError(shown.failure());
  }
}
