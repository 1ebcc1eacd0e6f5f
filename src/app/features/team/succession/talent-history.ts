/*
 * Prepares up to three years of ratings for the template, adding to each the label of its grid box
 * and the path of its rating's icon.
 */
import { Component, computed, input } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import { FigurePipe } from '@ui/text/figure';
import { FeedbackSection } from '../feedback-section';
import { FoldCard } from './fold-card';
import { degrees, type NomineeDetails } from './succession.operations';
import { nineBoxLabel } from './succession.rules';

/** How somebody has been rated, this year and in the two before. */
@Component({
  selector: 'talent-history',
  imports: [FeedbackSection, FigurePipe, FoldCard, TextPipe],
  host: { class: 'stack' },
  templateUrl: './talent-history.html',
})
export class TalentHistory {
  readonly history = input.required<NomineeDetails>();

  /**
   * The first three entries are taken as they come, so the order of the answer decides which years
   * show. Position 3 gives the box 'Leader' and a missing position gives none. `ratingIcon` is
   * `false` unless the rating is spelt exactly as in `degrees`, which keeps paths to other icons
   * from being built.
   */
  protected readonly years = computed(() =>
    (this.history().potentialPerformanceScoreInfo ?? []).slice(0, 3).map(year => ({
      ...year,
      box: nineBoxLabel(year?.gridPosition),
      ratingIcon:
        degrees.some(degree => degree === year?.potentialRating) && `assets/imgs/sp-icons/${year.potentialRating}.svg`,
    })),
  );
}
