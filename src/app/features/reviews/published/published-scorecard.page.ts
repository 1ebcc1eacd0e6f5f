/*
 * Shows a published scorecard with its KPIs and, on a second tab, its competencies. `loaded`
 * fetches the scorecard by its thread, and the heading is computed from it. The competencies
 * depend on both the open tab and the loaded scorecard, so they come in a second step.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { ScorecardProvider } from '@core/clients/scorecard.provider';
import { plainText } from '@core/display/display.rules';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { stateLabel } from '@ui/kpi/active-scorecard.rules';
import { CompetencyCards } from '@ui/kpi/competency-cards';
import { KpiFacts } from '@ui/kpi/kpi-facts';
import { KpiList, type KpiListOptions } from '@ui/kpi/kpi-list';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';

/**
 * The same word serves as the tab's value and as its label. `segments` is compared with these
 * values.
 */
const tabs = ['scorecard', 'competency'].map(value => ({ value, label: value }));

const listOptions: KpiListOptions = { meta: () => '', groups: 'fixed', leads: true, score: true, bar: true };

/** The goals that a piece of news tells of, with what has been reached so far. */
@Component({
  selector: 'scorecard-publish-details',
  imports: [pageParts, CompetencyCards, KpiFacts, KpiList, SegmentBar],
  templateUrl: './published-scorecard.page.html',
})
export class ScorecardPublishDetails {
  readonly params = input.required<{ threadId: number; from?: string }>();

  private readonly scorecardProvider = inject(ScorecardProvider);
  protected readonly navigator = inject(Navigator);

  protected readonly tabs = tabs;
  protected readonly listOptions = listOptions;
  protected readonly segments = signal('scorecard');
  /**
   * `|| undefined` turns an empty answer such as `null` into `undefined`, the one form of
   * "nothing" the rest of the page deals with.
   */
  protected readonly loaded = latest(
    this.params,
    async ({ threadId }) => (await this.scorecardProvider.getPublishedScorecard(threadId)) || undefined,
    returns(),
  );
  protected readonly heading = computed(() => {
    // Stands in until the scorecard has arrived, so the heading can be computed at any time.
    const scorecard = this.loaded.value() ?? { scorecardId: 0 };
    const [owner, program] = [scorecard.reportingHierarchy?.USER?.[0]?.displayName, scorecard.programName].map(plainText);
    return { owner, program, state: stateLabel(scorecard) };
  });
  /**
   * Gives `false` or `undefined` until the competency tab is open and the scorecard is there; the
   * loader then returns without a request. Opening the tab changes the value to the scorecard's id
   * and starts the loading.
   */
  protected readonly competencyCategory = latest(
    () => this.segments() === 'competency' && this.loaded.value()?.scorecardId,
    async id => (id ? (await this.scorecardProvider.loadCompetencyInPushKpi(id))?.data : undefined),
  );
}
