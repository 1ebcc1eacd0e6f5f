/*
 * Shows the competencies of one scorecard, either as chosen or as rated. The `state` in the
 * parameters decides which provider `loaded` asks, and the result carries the answer under `rated`
 * or `chosen`. The page state and the cards are computed from that result, and `starRowsOf` turns
 * a rated item into rows of stars for the template.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ScorecardProvider } from '@core/clients/scorecard.provider';
import { latest } from '@core/lists/latest';
import type { CompetencyCategory } from '@core/records/scorecard';
import { CompetencyCards } from '@ui/kpi/competency-cards';
import { StarBar } from '@ui/lists/star-bar';
import { pageParts } from '@ui/page/page-parts';
import { FigurePipe } from '@ui/text/figure';
import { Markup } from '@ui/text/markup';
import { isScored } from '../kit/review.rules';
import { PerformanceProvider } from '../performance.provider';
import type { CompetencyItem, CompetencyRatings } from '../review.records';

/** Where the two agree, one row of stars says it all. */
function starRowsOf({ employeeRating, scoreColor, supervisorRating, supervisorScoreColor }: CompetencyItem) {
  // The caption is blank because this row may stand alone; it gets `epmRating` when there are two.
  const own = { caption: '', rating: employeeRating, color: scoreColor };
  // `?? null` makes `undefined` and `null` alike, so two missing ratings agree. Ratings of 3 and 3
  // give one row; 3 and 4 give two, the supervisor's first.
  if ((employeeRating ?? null) === (supervisorRating ?? null)) return [own];
  return [
    { caption: 'supRating', rating: supervisorRating, color: supervisorScoreColor },
    { ...own, caption: 'epmRating' },
  ];
}

/** The competencies of a scorecard: as they were chosen or, with `state`, as its review has rated them. */
@Component({
  selector: 'competency-page',
  imports: [pageParts, CompetencyCards, FigurePipe, Markup, StarBar],
  templateUrl: './competency.page.html',
  styles:
    'li { border-top: 1px solid var(--line); padding-top: calc(3 * var(--step)); } .stars { justify-content: space-between; margin-bottom: var(--step); }',
})
export class CompetencyPage {
  readonly params = input.required<{ id: number; state?: boolean }>();

  private readonly scorecardProvider = inject(ScorecardProvider);
  private readonly performanceProvider = inject(PerformanceProvider);

  /**
   * An empty answer still gives an object, with an undefined value in it, so loading ends normally
   * and `state` below can report it as empty.
   */
  protected readonly loaded = latest(
    this.params,
    async ({ id, state }): Promise<{ chosen?: CompetencyCategory; rated?: CompetencyRatings }> =>
      state
        ? { rated: (await this.performanceProvider.getCompetencyRatingDetails(id))?.data }
        : { chosen: (await this.scorecardProvider.loadCompetencyInPushKpi(id))?.data },
  );
  protected readonly state = computed(() => {
    const data = this.loaded.value()?.rated ?? this.loaded.value()?.chosen;
    const isEmpty = !data?.behaviour?.length && !data?.technical?.length;
    // Turns to `empty` only after loading is done. While loading or after a failure the lists are
    // missing too, and the state of `loaded` has to show through.
    return this.loaded.state() === 'ready' && isEmpty ? 'empty' : this.loaded.state();
  });
  /**
   * Built from rated data alone, so chosen competencies give no cards here. A group without items
   * is dropped together with its title.
   */
  protected readonly cards = computed(() => {
    const { behaviour, technical } = this.loaded.value()?.rated ?? {};
    return [
      { title: 'beSkill', items: behaviour },
      { title: 'technical', items: technical },
    ].filter(({ items }) => items?.length);
  });
  protected readonly isScored = isScored;
  protected readonly starRowsOf = starRowsOf;
}
