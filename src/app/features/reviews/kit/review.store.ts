import { computed, inject, type Signal, signal } from '@angular/core';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { today, utcMidnight } from '@core/dates/days';
import { ReusableUtils, Told } from '@core/messages/reusable-utils';
import type { Latest } from '@core/lists/latest';
import { isQualitative } from '@core/records/scorecard';
import { Session } from '@core/server/session';
import { Texts } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { Downloads } from '@ui/files/downloads';
import { askToLeave } from '@ui/forms/ask-to-leave';
import { Drafts } from '@ui/forms/drafts';
import { PerformanceProvider } from '../performance.provider';
import type { PerformanceReviewInfo, ReviewAnswers, ReviewKpi, ReviewQuestionSet } from '../review.records';
import { Competencies } from './competencies/competencies';
import type { Lacks, Obstacle } from './obstacles.rules';
import { PeriodChoice } from './period-choice';
import { answersOf, missingAnswer, noOption, savedAnswers, type Typed } from './questions/questions.rules';
import { partOf } from './review-parts';
import { readsAnswers, type Review, type ReviewSegment, type Role, segmentsOf, withSaved } from './review.rules';

/** Fails when one of them does not come. */
async function readAgain(...parts: Latest<unknown>[]) {
  await Promise.all(parts.map(part => part.reload()));
  const failed = parts.find(part => part.failure());
  if (failed) throw failed.failure();
}

interface StoreOptions {
  /** Whose review it is, where the review does not say. */
  employeeId?(): number | undefined;
  /** Segments that this page does not offer, whatever the review has. */
  without?(): ReviewSegment[];
}

/** One review on a page: what the server has of it, and where the user is in it. Make it while the page is made. */
export class ReviewStore {
  private readonly competencyProvider = inject(CompetencyProvider);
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
  private readonly check = signal<() => Obstacle[]>(() => []);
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
  readonly ownSet = partOf(
    this.review,
    // A supervisor's decision names their answers, also where there was nothing to answer.
    () => this.role() === 'reviewer' || (this.segments().includes('comments') && !readsAnswers(this.role())),
    async review => {
      const set = await this.performanceProvider.getPerformanceReviewCommentsInfo(review);
      return set?.feedbackId || set?.questionsList?.length ? set : undefined;
    },
  );
  readonly reviewerSets = partOf(
    this.review,
    () => this.segments().includes('comments') && this.role() !== 'employee',
    async review => (await this.performanceProvider.getPerformanceVerifyCommentsInfo(review)) || undefined,
  );
  readonly results360 = partOf(
    this.review,
    () => this.segment() === '360feedback',
    review => this.getCompetencyScorecards(review),
  );

  /** Where the questions on this page come from. */
  readonly questions = computed(() => (readsAnswers(this.role()) ? this.reviewerSets : this.ownSet));
  readonly typed = signal<Typed>({});
  /** The questions that the user answers. A verifier has some only where the server keeps a set open for them. */
  readonly answered = computed(() => {
    if (this.role() !== 'verifier') return this.ownSet.value();
    return this.reviewerSets
      .value()
      ?.find(set => set.isCommentEditable && isSame(set.reviewerId, this.session.employee()?.employeeId));
  });

  constructor(
    readonly role: Signal<Role>,
    readonly loaded: Latest<PerformanceReviewInfo | undefined>,
    private readonly options: StoreOptions = {},
  ) {
    // Decisions send what is typed in every segment. So it comes back only where it is seen.
    const within = (segment: ReviewSegment) => () =>
      this.segment() === segment && this.review() ? `${segment} of review ${this.review()!.reviewHistoryId}` : undefined;
    const answers = () => this.answered() && savedAnswers(this.answered()!);
    const drafts = inject(Drafts);
    drafts.keep(within('comments'), this.typed, answers);
    drafts.keep(within('competency'), this.competencies.unsent, this.competencies.sent);
    askToLeave();
  }

  show(segment: ReviewSegment) {
    this.segment.set(segment);
    this.obstacle.set(undefined);
    if (this.role() !== 'reader') this.myIndex.set(0);
    if (segment === 'competency') void this.competencies.stored.reload();
    if (segment === 'comments') for (const sets of [this.ownSet, this.reviewerSets]) void sets.reload();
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

  missingAnswer() {
    const isAsked = this.segments().includes('comments');
    return isAsked ? missingAnswer(this.answered(), this.shown(), this.typed(), this.role()) : undefined;
  }

  /** Nothing can be checked while it has not come. Fails, and says so, when it does not. */
  complete(needsRatings: boolean): Promise<unknown> {
    const parts = [...(needsRatings ? [this.competencies.stored] : []), this.ownSet];
    const missing = parts.filter(part => ['loading', 'failed'].includes(part.state()));
    return this.reusableUtils.during(() => readAgain(...missing));
  }

  /** The user's answers as they are sent. */
  private answersTo(set: ReviewQuestionSet, isDraft: boolean): ReviewAnswers {
    const isOwnReview = this.role() === 'employee';
    // Left out, the option that was stored before would stand.
    const none = isDraft || isOwnReview ? null : noOption;
    return {
      responseAnswer: answersOf(set, this.shown(), this.typed(), none),
      subjectId: this.session.employee()?.employeeId,
      meetingDate: utcMidnight(today()),
      scorecardId: this.review()!.scorecardId,
      ...(isDraft && !isOwnReview && { overAllScoreStatus: 'Select' }),
      ...(!isDraft && isOwnReview && { feedbackId: set.feedbackId }),
    };
  }

  /**
   * Gives the id of the stored answers, `null` where there are none to store, and fails when they were not stored. They go
   * out all at once, so what the user has typed is laid over what is stored now.
   */
  async saveAnswers(isDraft = false): Promise<number | null> {
    if (!this.answered()) return null;
    await readAgain(this.questions());
    const { reviewHistoryId } = this.review()!;
    // The questions can have gone meanwhile: then what was typed is not stored, and the user has to know.
    const set = this.answered();
    const id =
      set &&
      (await this.performanceProvider.submitPerformanceReviewComments(
        reviewHistoryId,
        set.feedbackId,
        this.answersTo(set, isDraft),
      ));
    if (id) return id;
    this.reusableUtils.showToastWithOk('couldNotSaveChanges');
    throw new Told('The answers were not stored');
  }

  async saveAsDraft() {
    await this.reusableUtils.during(async () => {
      await this.competencies.sendComments();
      const typed = this.typed();
      if (!(await this.saveAnswers(true))) return;
      const { reload, failure } = this.questions();
      await reload();
      // From now on it is the server's to say, unless somebody types on.
      if (!failure() && this.typed() === typed) this.typed.set({});
    });
  }

  /** Before a step that ends on the hub: the page goes, and what was typed on it must not. */
  async keepTyped() {
    if (Object.keys(this.typed()).length || Object.values(this.competencies.unsent()).some(Boolean)) await this.saveAsDraft();
  }

  readonly formats = computed((): ('PDF' | 'EXCEL')[] =>
    isQualitative(this.review()) || this.role() === 'employee' ? ['PDF'] : ['PDF', 'EXCEL'],
  );

  /** That of the 360 program which is shown, or of the first while none is. */
  async download360Feedback() {
    const load = () => this.getCompetencyScorecards(this.review()!);
    const programs = this.results360.value() ?? (await this.reusableUtils.during(load)) ?? [];
    const program = programs.at(this.myIndex()) ?? programs.at(0);
    if (!program) return this.reusableUtils.showToast('noFeedbackResults');
    return this.downloads.downloadReport(this.formats(), format =>
      this.competencyProvider.downloadFileByScorecard(format, program.scorecardId),
    );
  }

  downloadReport() {
    const { snapshotId, reviewHistoryId } = this.review()!;
    return this.downloads.downloadReport(this.formats(), format =>
      this.performanceProvider.downloadFileBySnapshot(snapshotId, reviewHistoryId, format),
    );
  }

  private getCompetencyScorecards({ scorecardId, startDate, endDate }: PerformanceReviewInfo) {
    return this.performanceProvider.getCompetencyScorecards(scorecardId, startDate, endDate);
  }
}
