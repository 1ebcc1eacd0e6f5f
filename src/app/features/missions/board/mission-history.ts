import { Component, inject, input } from '@angular/core';
import { freshList } from '@core/lists/fresh-list';
import { toPage } from '@core/lists/page';
import { Navigator } from '@core/navigation/navigator';
import { ProgressBar } from '@ui/measures/progress-bar';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Mission } from '../mission.records';
import { completion } from '../mission.rules';
import { MissionPicture } from '../shared/mission-picture';
import { StatusChip } from '../shared/status-chip';

@Component({
  selector: 'mission-history-page',
  imports: [pageParts, MissionPicture, ProgressBar, StatusChip],
  host: { class: 'stack' },
  templateUrl: './mission-history.html',
})
export class MissionHistoryPage {
  readonly again = input<unknown>();

  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly navigator = inject(Navigator);

  protected readonly completion = completion;
  protected readonly list = freshList(
    async page => toPage(await this.missionBoardProvider.getMissionHistory(page), page, 1),
    this.again,
    { id: mission => mission.id },
  );

  protected missionDetail({ id }: Mission) {
    return this.navigator.push('MissionPage', { id });
  }
}
