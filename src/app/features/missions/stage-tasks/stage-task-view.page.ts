import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { createOutline, trashOutline } from 'ionicons/icons';
import { htmlEntitiesDecode } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { Session } from '@core/server/session';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { StarBar } from '@ui/lists/star-bar';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Stage, StageTask } from '../mission.records';
import { dayText } from '../mission.rules';
import { RecordState } from '../shared/record-state';
import { StatusChip } from '../shared/status-chip';
import { completed, offers, unchanged } from './stage-task.rules';
import { TaskAttachments } from './task-attachments';

addIcons({ createOutline, trashOutline });

@Component({
  selector: 'stage-task-view-page',
  imports: [pageParts, MixpanelListener, RecordState, StarBar, StatusChip, TaskAttachments],
  templateUrl: './stage-task-view.page.html',
})
export class StageTaskViewPage {
  /** `taskId` is the `missionTaskId`. */
  readonly params = input.required<{ taskId: number; stage: Stage }>();

  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly leave = leaver();
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly taskId = computed(() => this.params().taskId);

  protected readonly decode = htmlEntitiesDecode;
  protected readonly dayText = dayText;
  protected readonly details = latest(this.taskId, id => this.missionBoardProvider.getStageTaskDetails(id), returns());
  protected readonly offers = computed(() => {
    const details = this.details.value();
    return details && offers(details, this.session.employee()?.employeeId);
  });
  protected readonly stars = computed(() => Number(this.details.value()?.task?.starRating ?? 0));
  /** The stars that are chosen and not sent yet. */
  protected readonly rateValue = signal(0);

  protected editTaskData(stageTaskObj: StageTask) {
    return this.navigator.push('EditTaskPage', { stageTaskObj, stage: this.params().stage });
  }

  protected async deleteButtonClicked() {
    if (!(await this.reusableUtils.areYouSure('deleteThisTask'))) return;
    await this.leave.after(() => this.missionBoardProvider.deleteStageTask(this.taskId()));
  }

  protected async completeTask() {
    if (!(await this.reusableUtils.areYouSure('completeThisTask'))) return;
    const complete = () =>
      this.missionBoardProvider.updateStageTask(this.taskId(), task => ({ ...unchanged(task), status: 'COMPLETED' }));
    await this.reusableUtils.during(async () => {
      await complete().catch(async failure => {
        // Its answer may have got lost, and somebody else may have been quicker.
        await this.details.reload();
        throw failure;
      });
      await this.details.reloadAfter(completed);
    });
  }

  protected async sendRating() {
    const rate = () => this.missionBoardProvider.rateStageTask(this.taskId(), this.rateValue());
    await this.reusableUtils.during(() => rate().finally(this.details.reload));
  }
}
