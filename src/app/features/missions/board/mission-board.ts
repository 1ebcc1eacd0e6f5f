import { Component, inject, input, output } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add } from 'ionicons/icons';
import { freshList } from '@core/lists/fresh-list';
import { toPage } from '@core/lists/page';
import { Navigator } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Mission } from '../mission.records';
import { boardFilter } from '../mission.rules';
import { MissionPicture } from '../shared/mission-picture';

addIcons({ add });

@Component({
  selector: 'mission-board-page',
  imports: [pageParts, MissionPicture],
  host: { class: 'stack' },
  templateUrl: './mission-board.html',
})
export class MissionBoardPage {
  readonly isAdmin = input(false);
  readonly again = input<unknown>();
  readonly create = output();

  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly navigator = inject(Navigator);

  protected readonly list = freshList(
    async page => toPage(await this.missionBoardProvider.getAllMission(page, boardFilter(this.isAdmin())), page, 1),
    this.again,
    { id: mission => mission.id },
  );

  protected open({ id }: Mission) {
    return this.navigator.push('MissionPage', { id, isAdmin: this.isAdmin() });
  }
}
