import { Component, inject } from '@angular/core';
import { today } from '@core/dates/days';
import { freshList } from '@core/lists/fresh-list';
import { toPage } from '@core/lists/page';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { Session } from '@core/server/session';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Mission } from '../mission.records';
import { availableFilter, dayText, hasApplied, isNew } from '../mission.rules';
import { MissionPicture } from '../shared/mission-picture';

/** The missions that still take applications. */
@Component({
  selector: 'available-mission-page',
  imports: [pageParts, MissionPicture],
  templateUrl: './available-mission.page.html',
})
export class AvailableMissionPage {
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly navigator = inject(Navigator);
  private readonly session = inject(Session);

  protected readonly hasApplied = hasApplied;
  protected readonly isNew = (mission: Mission) => isNew(mission, today());
  protected readonly day = (date?: string) => dayText(date, 'DD-MM-YYYY');
  protected readonly list = freshList(
    async page => {
      const filter = availableFilter(today(), this.session.employee()?.employeeId);
      return toPage(await this.missionBoardProvider.getAllMission(page, filter), page, 1);
    },
    returns(),
    { id: mission => mission.id },
  );

  protected open({ id }: Mission) {
    return this.navigator.push('JoinMissionDetailPage', { missionId: id });
  }
}
