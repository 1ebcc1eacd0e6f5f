import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { checkmark, close, informationCircleOutline } from 'ionicons/icons';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { hubChanges } from '@core/navigation/hub-changes';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { Invitee } from '@core/records/feedback';
import type { HubTask } from '@core/records/hub';
import { Texts } from '@core/texts/texts';
import { InReach } from '@ui/lists/in-reach';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { isAccepted, selectionProblem, stillToAnswer, withStatus } from './invitations.rules';

addIcons({ checkmark, close, informationCircleOutline });

/** The colleagues who ask for the user's feedback: accept or decline, then choose whom to answer for now. */
@Component({
  selector: 'approve-invitees',
  imports: [pageParts, InReach, PersonRow],
  templateUrl: './approve-invitees.page.html',
  styles: `
    label.row {
      padding: 0;
    }
    .icon-button.decision {
      margin: 0;
      border: 1px solid var(--line);
    }
    .accept {
      color: var(--good-text);
    }
  `,
})
export class ApproveInvitees {
  readonly params = input.required<{
    taskData?: HubTask;
    isPush?: boolean;
    threadType?: string;
    threadId?: number;
    threadGroupId?: number;
  }>();

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly leave = leaver();
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly tellHub = hubChanges();

  protected readonly plainText = plainText;
  private readonly invitations = computed(() => {
    const { taskData, isPush = false, threadId, threadGroupId } = this.params();
    return { threadId: isPush ? (threadId ?? threadGroupId) : taskData?.threadGroupId, isPush };
  });
  protected readonly employees = latest(
    this.invitations,
    async invitations => stillToAnswer((await this.competencyProvider.ask('getInviteeDetails', invitations)) || []),
    returns(),
  );
  protected readonly rows = linkedSignal(() => this.employees.value() ?? []);
  protected readonly hasPending = computed(() => this.rows().some(({ status }) => status === 'INVITATION_SENT'));
  protected readonly showSelectAll = computed(() => this.rows().some(isAccepted));
  protected readonly selectAll = signal(false);
  private readonly tickedIds = signal<number[]>([]);
  /** In the order in which they were ticked. */
  protected readonly selectedEmployees = computed(() =>
    this.tickedIds().flatMap(id => this.rows().find(row => row.employeeId === id && isAccepted(row)) ?? []),
  );

  protected async acceptProvideFeedback({ invitationId, employeeId }: Invitee) {
    const accept = async () => {
      const answer = await this.competencyProvider.send('acceptInvitation', { invitationId }).catch(() => undefined);
      if (answer?.success) this.rows.update(rows => withStatus(rows, employeeId, 'RESPONSE_CREATED'));
      // A lost answer may have been a yes, and the invitation may be withdrawn by now: the list tells.
      else await this.employees.reload();
    };
    await this.reusableUtils.during(accept, { one: invitationId });
    if (this.statusOf(employeeId) !== 'RESPONSE_CREATED') return this.reusableUtils.showResponseErrorToast('failedToAccept');
    if (this.selectAll()) this.tickedIds.update(ids => [...ids, employeeId]);
    this.reusableUtils.showToast('pleaseProvideFeedback');
  }

  protected async rejectProvideFeedback({ invitationId, employeeId }: Invitee) {
    const send = (id: string) =>
      this.competencyProvider.change('declineInvitation', { invitationId, id }).catch(async failure => {
        await this.employees.reload();
        if (this.statusOf(employeeId)) throw failure;
      });
    const keptAs = `reason to decline invitation ${invitationId}`;
    if (!(await this.navigator.openModal('rejectInviteesCommentmodal', { send, keptAs }))) return;
    this.rows.update(rows => withStatus(rows, employeeId, 'INVITATION_CANCELLED'));
    this.tellHub();
    if (!stillToAnswer(this.rows()).length) await this.leave();
  }

  protected select({ employeeId }: Invitee, isTicked: boolean) {
    const others = this.tickedIds().filter(id => id !== employeeId);
    this.tickedIds.set(isTicked ? [...others, employeeId] : others);
    this.selectAll.set(this.selectedEmployees().length === this.rows().length);
  }

  protected selectAllInvitees(isTicked: boolean) {
    this.selectAll.set(isTicked);
    this.tickedIds.set(this.rows().flatMap(row => (isTicked && isAccepted(row) ? row.employeeId : [])));
  }

  protected moveNextToProvide() {
    const selectedEmployees = this.selectedEmployees();
    const problem = selectionProblem(selectedEmployees.length);
    if (problem) return this.reusableUtils.showResponseErrorToast(this.texts.tv(problem));
    const { taskData, threadType } = this.params();
    void this.navigator.push('ProvideFeedbackDetails', {
      task: taskData ?? { type: threadType },
      programId: taskData?.programId ?? this.rows()[0].programId,
      invitations: this.invitations(),
      selectedEmployees,
      selectedEmpListIds: selectedEmployees.map(({ employeeId }) => employeeId),
    });
  }

  protected alertMsg() {
    return this.reusableUtils.alert('information', 'approveInviteeInfo');
  }

  private statusOf(colleague: number) {
    return this.rows().find(({ employeeId }) => employeeId === colleague)?.status;
  }
}
