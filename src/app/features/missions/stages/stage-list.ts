import { Component, inject, input, output } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add } from 'ionicons/icons';
import { freshList } from '@core/lists/fresh-list';
import { toPage } from '@core/lists/page';
import { Navigator } from '@core/navigation/navigator';
import { ShareRing } from '@ui/measures/share-ring';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Mission, Stage } from '../mission.records';
import { periodText } from '../mission.rules';
import { StatusChip } from '../shared/status-chip';

addIcons({ add });

@Component({
  selector: 'stage-list',
  imports: [pageParts, ShareRing, StatusChip],
  host: { class: 'page' },
  templateUrl: './stage-list.html',
})
export class StageList {
  readonly mission = input.required<Mission>();
  readonly again = input<unknown>();
  readonly create = output();

  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly navigator = inject(Navigator);

  protected readonly periodText = periodText;
  /** A stage whose progress nobody tells has not come to nothing. */
  protected readonly isTold = (figure?: number | null) => figure !== undefined && figure !== null;
  protected readonly list = freshList(
    async page => toPage(await this.missionBoardProvider.getStages(this.mission().id, page), page, 1),
    this.again,
    { id: stage => stage.id },
  );

  protected open(stage: Stage, index: number) {
    return this.navigator.push('MissionStagePage', { stage, mission: this.mission(), index });
  }
}
