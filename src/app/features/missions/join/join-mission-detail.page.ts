import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { mailOutline } from 'ionicons/icons';
import { today } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import { belongsTo, canApply, dayText, hasApplied } from '../mission.rules';
import { MissionFacts } from '../shared/mission-facts';
import { RecordState } from '../shared/record-state';

addIcons({ mailOutline });

/** A mission as somebody sees it who might join. */
@Component({
  selector: 'join-mission-detail-page',
  imports: [pageParts, MissionFacts, RecordState],
  templateUrl: './join-mission-detail.page.html',
})
export class JoinMissionDetailPage {
  readonly params = input.required<{ missionId: number | undefined; comingFrom?: string }>();

  private readonly leave = leaver();
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly missionId = computed(() => this.params().missionId!);

  protected readonly belongsTo = belongsTo;
  protected readonly dayText = dayText;
  protected readonly hasApplied = hasApplied;
  private readonly round = returns();
  protected readonly mission = latest(this.missionId, id => this.missionBoardProvider.getMission(id), this.round);
  protected readonly canApply = computed(() => {
    const mission = this.mission.value();
    return !!mission && canApply(mission, today());
  });

  /** The hub's news of a mission leads here, also for those who are in it. */
  protected openMission() {
    return this.navigator.replace('MissionPage', { id: this.missionId(), comingFrom: 'HubPage' });
  }

  protected async apply() {
    // Also when its answer gets lost, or another phone was quicker, the page says that the user has applied.
    const send = () => this.missionBoardProvider.applyForMission(this.missionId()).finally(this.round.again);
    await this.leave.after(send, { tellHub: true, alert: ['', 'applicationSubmitted'] });
  }

  protected async notInterested() {
    if (await this.reusableUtils.areYouSure('notInterested')) await this.leave();
  }

  protected contactOwner() {
    return this.navigator.push('ContactOwnerPage', { missionId: this.missionId() });
  }
}
