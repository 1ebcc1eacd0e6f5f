import { computed, inject, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Session } from '@core/server/session';
import { isSame } from '@core/values/likeness';
import { PerformanceProvider } from '../../performance.provider';
import type { CompetencyItem, CompetencyRatings, PerformanceReviewInfo } from '../../review.records';
import { partOf } from '../review-parts';
import type { Role } from '../review.rules';
import { supervisorField, type Unsent } from './competencies.rules';

/** The review that they belong to. */
interface Whole {
  review(): PerformanceReviewInfo | undefined;
  role(): Role;
  isWanted(): boolean;
  employeeId(): number | undefined;
  /** A rating changes the review's scores. */
  rated(): Promise<void>;
}

const withEach = (ratings: CompetencyRatings | undefined, change: (item: CompetencyItem) => CompetencyItem) =>
  ratings && { ...ratings, behaviour: ratings.behaviour?.map(change), technical: ratings.technical?.map(change) };

/** The competencies of a review, with the user's ratings and comments. */
export class Competencies {
  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);

  readonly stored = partOf(
    () => this.of.review(),
    () => this.of.isWanted(),
    async ({ scorecardId }) =>
      (await this.performanceProvider.getCompetencyRatingDetails(scorecardId, this.of.employeeId()))?.data,
  );

  /** Competencies as they are about to come back from the server. */
  private readonly changed = signal<CompetencyItem[]>([]);
  readonly ratings = computed(() => {
    const ratings = this.stored.value();
    const present = (item: CompetencyItem) =>
      this.changed().findLast(({ employeeCompetencyId: id }) => isSame(id, item.employeeCompetencyId)) ?? item;
    return withEach(ratings, present);
  });

  private lastRating: Promise<unknown> = Promise.resolve();

  readonly unsent = signal<Unsent>({});
  /** Which comment on a competency is the user's. */
  readonly commentField = computed(() =>
    this.of.role() === 'employee'
      ? 'userComments'
      : supervisorField(this.of.review()?.reportingHierarchy, this.session.employee()),
  );

  /** The user's comments as they are stored. */
  readonly sent = computed((): Unsent | undefined => {
    const [ratings, field] = [this.stored.value(), this.commentField()];
    const items = [...(ratings?.behaviour ?? []), ...(ratings?.technical ?? [])];
    return ratings && field && Object.fromEntries(items.map(item => [item.employeeCompetencyId, item[field]]));
  });

  /** With the comments that are still open, as they will stand once the user has moved on. */
  readonly written = computed(() => {
    const field = this.commentField();
    return withEach(this.ratings(), item => {
      const text = this.unsent()[item.employeeCompetencyId]?.trim();
      return field && text ? { ...item, [field]: text } : item;
    });
  });

  constructor(private readonly of: Whole) {}

  async onRateChange({ data, newValue: rating }: { data: CompetencyItem; newValue: number }) {
    const isOwn = this.of.role() === 'employee';
    const change = {
      employeeId: isOwn ? null : (this.of.employeeId() ?? null),
      employeeCompetencyId: data.employeeCompetencyId,
      rating,
    };
    await this.whileChanged({ ...data, [isOwn ? 'employeeRating' : 'supervisorRating']: rating }, async () => {
      const send = () =>
        this.reusableUtils.during(() => this.performanceProvider.updateRating(change), { one: Symbol(), online: false });
      // One after the other: the last tap has to win.
      await (this.lastRating = this.lastRating.then(send, send));
      await Promise.all([this.of.rated(), this.stored.reload()]);
    });
  }

  refreshData(item: CompetencyItem) {
    return this.whileChanged(item, () => this.stored.reload());
  }

  /** Whoever moves on without tapping "send" below a competency means that comment all the same. */
  async sendComments() {
    const field = this.commentField();
    const written = Object.entries(this.unsent()).filter(([, text]) => text?.trim());
    if (!field || !written.length) return;
    const { scorecardId } = this.of.review()!;
    for (const [id, text] of written)
      await this.performanceProvider.saveCompetencyComments({
        scorecardId,
        employeeCompetencyId: Number(id),
        [field]: text?.trim(),
      });
    await this.stored.reload();
    this.unsent.set({});
  }

  private async whileChanged(item: CompetencyItem, work: () => Promise<void>) {
    this.changed.update(items => [...items, item]);
    await work().finally(() => this.changed.update(items => items.filter(other => other !== item)));
  }
}
