import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add, createOutline, funnel, funnelOutline, trashOutline } from 'ionicons/icons';
import { htmlEntitiesDecode } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { freshList } from '@core/lists/fresh-list';
import { freshRecord } from '@core/lists/latest';
import { toPage } from '@core/lists/page';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { MissionBoardProvider } from '../mission-board.provider';
import type { StageTask } from '../mission.records';
import { dayText, periodText } from '../mission.rules';
import { StatusChip } from '../shared/status-chip';
import { rightsTo, type StageParams } from './stage.rules';

addIcons({ add, createOutline, funnel, funnelOutline, trashOutline });

/** One stage with its tasks. */
@Component({ selector: 'mission-stage-page', imports: [pageParts, StatusChip], templateUrl: './mission-stage.page.html' })
export class MissionStagePage {
  readonly params = input.required<StageParams>();

  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly leave = leaver();
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly stageId = computed(() => this.params().stage.id);
  private readonly again = returns();
  private readonly filter = signal<Record<string, boolean>>({ INPROGRESS: false, COMPLETED: false });

  protected readonly decode = htmlEntitiesDecode;
  protected readonly periodText = periodText;
  protected readonly day = (date?: string) => dayText(date, 'DD-MM-YYYY');
  protected readonly stage = freshRecord(
    () => this.params().stage,
    ({ id }) => this.missionBoardProvider.getStage(id),
    this.again,
  ).value;
  protected readonly rights = computed(() => rightsTo(this.stage(), this.params().mission));
  protected readonly statuses = computed(() => Object.keys(this.filter()).filter(status => this.filter()[status]));
  protected readonly list = freshList(
    async page => toPage(await this.missionBoardProvider.getStageTasks(this.stageId(), page, this.statuses()), page, 1),
    computed(() => [this.again(), this.filter()]),
    { id: task => task.missionTaskId },
  );

  protected addStageTask() {
    return this.navigator.push('CreateStageTaskPage', { stage: this.stage(), missionId: this.params().mission.id });
  }

  protected async filterStageTask() {
    const filter = await this.navigator.openModal('StageTaskFilterPage', { filter: this.filter() });
    if (filter) this.filter.set(filter);
  }

  protected editStage() {
    return this.navigator.push('EditStagePage', { ...this.params(), stage: this.stage() });
  }

  protected async deleteButtonClicked() {
    if (!(await this.reusableUtils.areYouSure('deleteStage'))) return;
    await this.leave.after(() => this.missionBoardProvider.deleteStage(this.stageId()));
  }

  protected viewStageTask({ missionTaskId }: StageTask) {
    return this.navigator.push('StageTaskViewPage', { taskId: missionTaskId, stage: this.stage() });
  }
}
