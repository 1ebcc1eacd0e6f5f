import { Component, computed, inject, input, signal } from '@angular/core';
import { EMPTY, map, type Observable, tap } from 'rxjs';
import { ProfileProvider } from '@core/clients/profile.provider';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { latest } from '@core/lists/latest';
import type { AnnualScore } from '@core/records/scores';
import { TextPipe } from '@core/texts/texts';
import { ProgressBar } from '../measures/progress-bar';

/** How an employee and their team stand, and the ratings of their years. Shows nothing where there is nothing. */
@Component({
  selector: 'scores-component',
  imports: [ProgressBar, TextPipe],
  templateUrl: './scores-component.html',
  styleUrl: './scores-component.css',
})
export class ScoresComponent {
  readonly empId = input<number>();
  /** The employee is not the signed-in one. */
  readonly isSubordinate = input(false);
  /** There the page has other things to say: no ratings of earlier years, and no word when the scores do not come. */
  readonly fromHomePage = input(false);
  /** Another value reads the scores again. */
  readonly playing = input<unknown>();

  private readonly profileProvider = inject(ProfileProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  private readonly overall = latest(
    () => this.about(),
    about => this.load(about, id => this.profileProvider.getScores(id)),
  );
  private readonly annual = latest(
    () => this.about(),
    about => (this.fromHomePage() ? EMPTY : this.load(about, id => this.profileProvider.getAnnualScore(id))),
  );

  protected readonly scores = computed(() => {
    const { myScore, myScoreColor, myScorePercentage, ratingLabel, teamScore, teamScoreColor, teamScorePercentage } =
      this.ofNow(this.overall.value()) ?? {};
    return [
      {
        caption: ratingLabel ? ['my', 'rating'] : ['myScore'],
        score: myScore,
        colour: myScoreColor,
        percent: myScorePercentage,
      },
      { caption: ['teamScore'], score: teamScore, colour: teamScoreColor, percent: teamScorePercentage },
    ].filter(({ score }) => score !== undefined && score !== null);
  });
  protected readonly annualScores = computed((): AnnualScore[] => {
    const answer = this.ofNow(this.annual.value());
    return Array.isArray(answer) ? answer : [];
  });
  /** Only the first two ratings are shown. */
  protected readonly isOn = signal(true);

  private about() {
    return { empId: this.empId(), isSubordinate: this.isSubordinate(), round: this.playing() };
  }

  private load<T>({ empId, isSubordinate }: ReturnType<typeof this.about>, read: (id?: number) => Observable<T>) {
    if (!empId) return EMPTY;
    return read(isSubordinate ? empId : undefined).pipe(
      map(data => ({ empId, data })),
      tap({ error: failure => this.fromHomePage() || this.reusableUtils.showHttpError(failure) }),
    );
  }

  /** The scores of one employee never stand under the name of the next. */
  private ofNow<T>(answer: { empId: number; data: T } | undefined): T | undefined {
    return answer?.empId === this.empId() ? answer?.data : undefined;
  }
}
