import { Component, computed, inject, input, signal } from '@angular/core';
import { EMPTY, type Observable, tap } from 'rxjs';
import { ProfileProvider } from '@core/clients/profile.provider';
import { shownScores } from '@core/clients/profile.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { TextPipe } from '@core/texts/texts';
import { ProgressBar } from '../measures/progress-bar';
import { FigurePipe } from '../text/figure';

/** How an employee and their team stand, and the ratings of their years. Shows nothing where there is nothing. */
@Component({
  selector: 'scores-component',
  imports: [FigurePipe, ProgressBar, TextPipe],
  host: { class: 'stack' },
  templateUrl: './scores-component.html',
  styleUrl: './scores-component.css',
})
export class ScoresComponent {
  readonly empId = input<number>();
  /** The employee is not the signed-in one. */
  readonly isSubordinate = input(false);
  /** There the page has other things to say: no ratings of earlier years, and no word when the scores do not come. */
  readonly fromHomePage = input(false);
  /** The page shows how they stand in its own way. */
  readonly hasOnlyYears = input(false);
  /** Another value reads the scores again. */
  readonly playing = input<unknown>();

  private readonly profileProvider = inject(ProfileProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  private readonly about = computed(() => ({ empId: this.empId(), isSubordinate: this.isSubordinate() }));
  private readonly overall = latest(
    this.about,
    () => (this.hasOnlyYears() ? EMPTY : this.load(id => this.profileProvider.getScores(id))),
    this.playing,
  );
  protected readonly annual = latest(
    this.about,
    () => (this.fromHomePage() ? EMPTY : this.load(id => this.profileProvider.getAnnualScore(id))),
    this.playing,
  );

  protected readonly scores = computed(() => {
    const { myScore, myScoreColor, myScorePercentage, ratingLabel, teamScore, teamScoreColor, teamScorePercentage } =
      shownScores(this.overall.value()) ?? {};
    const ownCaption = ratingLabel ? 'myRating' : 'myScore';
    return [
      {
        caption: this.isSubordinate() ? 'overallScore' : ownCaption,
        score: myScore,
        colour: myScoreColor,
        percent: myScorePercentage,
      },
      { caption: 'teamScore', score: teamScore, colour: teamScoreColor, percent: teamScorePercentage },
    ].filter(({ score }) => score !== undefined && score !== null);
  });
  /** Only the first two ratings are shown. */
  protected readonly isOn = signal(true);

  private load<T>(read: (id?: number) => Observable<T>) {
    const { empId, isSubordinate } = this.about();
    if (!empId) return EMPTY;
    return read(isSubordinate ? empId : undefined).pipe(
      tap({ error: failure => this.fromHomePage() || this.reusableUtils.showHttpError(failure) }),
    );
  }
}
