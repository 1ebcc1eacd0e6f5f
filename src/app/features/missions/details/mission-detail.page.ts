import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { createOutline, trashOutline } from 'ionicons/icons';
import { AppEvents } from '@core/events/app-events';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Mission } from '../mission.records';
import { canEditMembers, runs } from '../mission.rules';
import { MissionFacts } from '../shared/mission-facts';
import { RecordState } from '../shared/record-state';
import { type MemberType, MissionPeople } from './mission-people';

addIcons({ createOutline, trashOutline });

/** A mission in full, with its people. */
@Component({
  selector: 'mission-detail-page',
  imports: [pageParts, MissionFacts, MissionPeople, RecordState],
  templateUrl: './mission-detail.page.html',
})
export class MissionDetailPage {
  readonly params = input.required<{ id: number; isAdmin?: boolean; comingFrom?: string }>();

  private readonly events = inject(AppEvents);
  private readonly leave = leaver();
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly round = returns();
  protected readonly mission = latest(
    () => this.params().id,
    id => this.missionBoardProvider.getMission(id),
    this.round,
  );
  protected readonly canEditMembers = computed(() => {
    const mission = this.mission.value();
    return !!mission && canEditMembers(mission, this.params().isAdmin);
  });
  /** Also once it is completed: that can be taken back. */
  protected readonly canEdit = computed(() => {
    const mission = this.mission.value();
    return !!mission && !mission.deleted && runs(mission, this.params().isAdmin);
  });
  protected readonly memberTypes: MemberType[] = ['missionMembers', 'appliedMembers', 'invitedMembers'];

  protected edit(mission: Mission) {
    return this.navigator.push('EditMissionDetailPage', { mission });
  }

  protected async deleteMission({ id }: Mission) {
    if (!(await this.reusableUtils.areYouSure('deleteMission'))) return;
    const isFromHub = this.params().comingFrom === 'HubPage';
    const send = async () => {
      await this.missionBoardProvider.deleteMission(id);
      if (!isFromHub) this.events.publish('updateMissionTabPage');
    };
    await this.leave.after(send, { tellHub: true }, { to: isFromHub ? 'first' : 'MissionMenuPage', orStay: true });
    // Without a board to go back to, the page is still there and says that the mission is deleted.
    this.round.again();
  }
}
