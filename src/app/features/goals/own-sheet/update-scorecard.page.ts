import { Component, computed, inject, input } from '@angular/core';
import { latest } from '@core/lists/latest';
import { leaver } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { HubTask } from '@core/records/hub';
import type { Scorecard } from '@core/records/scorecard';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { stateLabel } from '@ui/kpi/active-scorecard.rules';
import { SentBackNotice } from '@ui/kpi/sent-back-notice';
import { pageParts } from '@ui/page/page-parts';
import { GoalSettingProvider } from '../goal-setting.provider';
import { GoalSheet } from '../sheet/goal-sheet';
import { GoalSheetTabs } from '../sheet/goal-sheet-tabs';
import { KpiSources } from './kpi-sources';
import { OwnKpis } from './own-kpis';
import { reloaded } from './own-sheet.rules';
import { StatusCard } from './status-card';
import { Submission } from './submission';

/** The scorecard itself, or the to-do that stands for it. */
interface UpdateScorecardParams {
  scorecardId?: number;
  threadGroupId?: number;
  taskData?: HubTask;
  isPush?: boolean;
}

/** Where people set their goals and send them to their supervisor. */
@Component({
  selector: 'update-scorecard-page',
  imports: [pageParts, GoalSheetTabs, KpiSources, MixpanelListener, OwnKpis, SentBackNotice, StatusCard],
  templateUrl: './update-scorecard.page.html',
})
export class UpdateScorecardPage {
  readonly params = input<UpdateScorecardParams>({});

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly submission = inject(Submission);
  protected readonly leave = leaver();

  protected readonly sheet: GoalSheet = new GoalSheet(
    latest(this.params, params => this.load(params), returns()),
    id => this.goalSettingProvider.getCompetencyCategory(id),
  );

  /** A sheet that comes with a to-do waits for the user, whatever its state says: a single KPI may have been sent back. */
  private stateOfTodo?: Scorecard['state'];

  /** It has been submitted already, from another device or before an answer got lost: it waits for somebody else. */
  protected readonly waitingLabel = computed(() => {
    const state = this.sheet.scorecard()?.state;
    if (state === this.stateOfTodo) return undefined;
    return state === 'SUBMITTED' || state === 'PENDING_VERIFICATION' ? stateLabel({ state }) : undefined;
  });

  /** Nobody submits what is still being prepared, and not shown. */
  protected readonly canSubmit = computed(() => !this.waitingLabel() && this.sheet.scorecard()?.scorecardState !== 'DRAFT');

  protected async submit(scorecard: Scorecard) {
    if (!(await this.submission.mayGo(scorecard, this.sheet.skills.value()))) return;
    await this.leave.after(() => this.submission.submitScorecard(scorecard), { tellHub: true, toast: 'goalsSentForApproval' });
  }

  private async load({ scorecardId, threadGroupId, isPush }: UpdateScorecardParams): Promise<Scorecard> {
    const before = this.sheet.scorecard();
    const id = before?.scorecardId ?? scorecardId;
    if (id) return reloaded(await this.goalSettingProvider.getScorecardWithScorecardId(id), before);
    const asked = await this.goalSettingProvider.getScorecard(threadGroupId!, isPush);
    this.stateOfTodo = asked?.state;
    return asked;
  }
}
