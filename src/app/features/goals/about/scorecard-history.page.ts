import { Component, inject, input } from '@angular/core';
import { formatMoment } from '@core/dates/moments';
import { latest } from '@core/lists/latest';
import { pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { Markup } from '@ui/text/markup';
import { GoalSettingProvider } from '../goal-setting.provider';
import type { ScorecardHistoryEntry } from '../goal.records';

/** Who has done what with a scorecard, the latest first. */
@Component({
  selector: 'page-scorecard-history',
  imports: [pageParts, Markup, PersonAvatar],
  templateUrl: './scorecard-history.page.html',
  styles: `
    .row {
      align-items: flex-start;
      padding-block: calc(3 * var(--step));
    }
    .comment {
      margin-top: calc(2 * var(--step));
      padding: calc(2 * var(--step)) calc(3 * var(--step));
      border-radius: var(--corner-small);
      background: var(--shade);
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
  `,
})
export class ScorecardHistoryPage {
  /** `data` is the id of the scorecard. */
  readonly params = input.required<{ data: number }>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);

  protected readonly history = latest(this.params, async ({ data }) =>
    ((await this.goalSettingProvider.getScorecardHistory(data)) || []).toReversed(),
  );

  protected when({ reviewDate }: ScorecardHistoryEntry) {
    return formatMoment(reviewDate, 'D MMM YYYY, h:mm A');
  }
}
