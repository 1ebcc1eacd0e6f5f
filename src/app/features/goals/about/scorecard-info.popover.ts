import { Component, computed, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { MenuEntries, type MenuEntry } from '@ui/page/menu-entries';

type Choice = 'ProgramInfoPage' | 'ScorecardHistoryPage' | 'ScorecardVersionPage';

/** What else there is to read about a scorecard. The opener opens the page. */
@Component({
  selector: 'scorecard-info-popover',
  imports: [MenuEntries],
  template: '<menu-entries [entries]="entries()" (chosen)="closeWith({ componentName: $event })" />',
})
export class ScorecardInfoPopover {
  readonly params = input<{ showonlyScorecardHistory?: boolean; hideVersion?: boolean }>({});
  readonly closeWith = closer<{ componentName: Choice }>();

  protected readonly entries = computed(() => {
    const { showonlyScorecardHistory, hideVersion } = this.params();
    const entries: MenuEntry<Choice>[] = [{ value: 'ScorecardHistoryPage', text: 'scorecardHistory' }];
    if (!showonlyScorecardHistory) entries.unshift({ value: 'ProgramInfoPage', text: 'programDetails' });
    if (!hideVersion) entries.push({ value: 'ScorecardVersionPage', text: 'scorecardVersions' });
    return entries;
  });
}
