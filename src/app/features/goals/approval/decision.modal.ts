import { Component, computed, inject, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { kpiIn } from '@core/records/kpis';
import type { Kpi, ReportingHierarchy, Scorecard } from '@core/records/scorecard';
import { unlessArrived, unlessDenied } from '@core/server/failure';
import { CommentForm } from '@ui/forms/comment-form';
import { type CommentQuestion, unlessBlank } from '@ui/forms/comment-question';
import { Markup } from '@ui/text/markup';
import { type ApprovalAction, GoalSettingProvider, type SheetTask } from '../goal-setting.provider';

interface Decision extends SheetTask {
  /** "verify" and "reject" are the verifier's. */
  state: ApprovalAction | 'verify' | 'reject';
  /** In which the sheet waits for it. */
  before?: Scorecard['state'];
  /** Whose goals they are. */
  name?: string;
  /** The one that is declined. */
  kpi?: Kpi;
  /** Those to whom the verifier can send it back. */
  reportingHierarchy?: ReportingHierarchy;
}

/** After a single KPI that is declined, the sheet says so itself. */
const questions: Record<Decision['state'], CommentQuestion> = {
  approveAll: { heading: 'approveAllGoals', note: 'approveGoalsDesc', submit: 'approveAll', toast: 'goalsOfApproved' },
  decline: { heading: 'sendBackKpiOrGoals', note: 'sendBackKpiOrGoalsDesc', submit: 'sendBack' },
  sendBackAll: {
    heading: 'sendBackAllKpiOrGoals',
    note: 'sendBackAllKpiOrGoalsDesc',
    submit: 'sendBackAll',
    toast: 'goalsSentBackTo',
  },
  verify: {
    heading: 'verifyAllKpiOrGoals',
    note: 'verifyKpiOrGoalsDesc',
    submit: 'verifyAll',
    toast: 'goalsOfVerified',
  },
  reject: { heading: 'sendBackAllKpiOrGoals', submit: 'sendBackAll', toast: 'goalsSentBackTo' },
};

const roles = { USER: 'goalsOwner', PRIMARY_SUPERVISOR: 'primarySupervisor', SECONDARY_SUPERVISOR: 'secondarySupervisor' };

const recipients = (hierarchy: ReportingHierarchy | undefined) =>
  Object.entries(roles).flatMap(([key, role]) =>
    (hierarchy?.[key as keyof typeof roles] ?? []).map(person => ({ ...person, role })),
  );

/** Takes the comment for a decision on a goal sheet, and sends both. Closes with true once the server has it. */
@Component({
  selector: 'approve-and-verify-scorecard-modal',
  imports: [CommentForm, Markup],
  template: `
    <comment-form [question]="question()" (done)="closeWith(true)" (cancelled)="closeWith(false)">
      @if (params().kpi; as kpi) {
        <p class="card strong" [markup]="kpi.kpiName"></p>
      }
    </comment-form>
  `,
})
export class ApproveAndVerifyScorecardModal {
  readonly params = input.required<Decision>();
  readonly closeWith = closer<boolean>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);

  protected readonly question = computed((): CommentQuestion => {
    const { state, scorecardId, kpi, name, reportingHierarchy } = this.params();
    const to = state === 'reject' ? recipients(reportingHierarchy) : undefined;
    const blank = unlessBlank(['verify', 'reject'].includes(state) ? 'please enter the comment' : undefined);
    return {
      ...questions[state],
      ...{ name, to },
      keptAs: ['goals', scorecardId, state, kpi?.kpiId].join(' '),
      check: comment => blank(comment) ?? (to?.length === 0 ? 'nobodyToSendBackTo' : undefined),
      send: (comment, sendBackTo) => this.send(comment, sendBackTo).catch(unlessArrived(() => this.isDecided())),
    };
  });

  /** A sheet that waits for the user no longer may be refused as well. */
  private async isDecided() {
    const { state, scorecardId, threadId, kpi, before } = this.params();
    const isVerifier = state === 'verify' || state === 'reject';
    const sheet = await (
      isVerifier
        ? this.goalSettingProvider.getVerifyScorecardDetails(scorecardId)
        : this.goalSettingProvider.getApproveScorecardDetails({ scorecardId, threadId })
    ).catch(unlessDenied);
    // One that had been sent back before shows nothing.
    if (kpi) return kpi.state !== 'REJECTED' && kpiIn(sheet?.perspectiveList, kpi.kpiId)?.state === 'REJECTED';
    return !sheet || (!!sheet.state && sheet.state !== before);
  }

  private send(comment: string, sendBackTo?: number) {
    const decision = this.params();
    if (decision.state === 'verify') return this.goalSettingProvider.verifyScorecard(decision, comment);
    if (decision.state === 'reject') return this.goalSettingProvider.sendBackScorecard(decision, comment, sendBackTo!);
    return this.goalSettingProvider.approveScorecardPostComment(decision.state, comment, decision, decision.kpi);
  }
}
