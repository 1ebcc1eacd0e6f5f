import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { checkmark, close, informationCircleOutline } from 'ionicons/icons';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { hubChanges } from '@core/navigation/hub-changes';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { Invitee } from '@core/records/feedback';
import type { HubTask } from '@core/records/hub';
import { Texts } from '@core/texts/texts';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { isAccepted, selectionProblem, stillToAnswer, withStatus } from './invitations.rules';

addIcons({ checkmark, close, informationCircleOutline });

/** The colleagues who ask for the user's feedback: accept or decline, then choose whom to answer for now. */
@Component({
  selector: 'approve-invitees',
  imports: [pageParts, PersonRow],
  templateUrl: './approve-invitees.page.html',
  styles: `
    label.row {
      padding: 0;
    }
    .icon-button.decision {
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
  protected readonly employees = latest(this.params, async ({ taskData, isPush = false, threadId, threadGroupId }) => {
    const id = isPush ? (threadId ?? threadGroupId) : taskData?.threadGroupId;
    return stillToAnswer((await this.competencyProvider.ask('getInviteeDetails', { threadId: id, isPush })) || []);
  });
  protected readonly rows = linkedSignal(() => this.employees.value() ?? []);
  protected readonly hasPending = computed(() => this.rows().some(({ status }) => status === 'INVITATION_SENT'));
  protected readonly showSelectAll = computed(() => this.rows().some(isAccepted));
  protected readonly selectAll = signal(false);
  /** In the order in which they were ticked. */
  protected readonly selectedIds = signal<number[]>([]);

  protected async acceptProvideFeedback({ invitationId, employeeId }: Invitee) {
    const answer = await this.reusableUtils.during(
      () => this.competencyProvider.ask('acceptInvitation', { invitationId }).catch(() => undefined),
      { one: invitationId },
    );
    if (!answer?.success) return this.reusableUtils.showResponseErrorToast('failedToAccept');
    this.rows.update(rows => withStatus(rows, employeeId, 'RESPONSE_CREATED'));
    if (this.selectAll()) this.selectedIds.update(ids => [...ids, employeeId]);
    this.reusableUtils.showToast('pleaseProvideFeedback');
  }

  protected async rejectProvideFeedback({ invitationId, employeeId }: Invitee) {
    const send = (id: string) => this.competencyProvider.change('declineInvitation', { invitationId, id });
    if (!(await this.navigator.openModal('rejectInviteesCommentmodal', { send }))) return;
    this.rows.update(rows => withStatus(rows, employeeId, 'INVITATION_CANCELLED'));
    this.tellHub();
    if (!stillToAnswer(this.rows()).length) await this.leave();
  }

  protected select({ employeeId }: Invitee, isTicked: boolean) {
    const others = this.selectedIds().filter(id => id !== employeeId);
    this.selectedIds.set(isTicked ? [...others, employeeId] : others);
    this.selectAll.set(this.selectedIds().length === this.rows().length);
  }

  protected selectAllInvitees(isTicked: boolean) {
    this.selectAll.set(isTicked);
    this.selectedIds.set(this.rows().flatMap(row => (isTicked && isAccepted(row) ? row.employeeId : [])));
  }

  protected moveNextToProvide() {
    const selectedEmpListIds = this.selectedIds();
    const problem = selectionProblem(selectedEmpListIds.length);
    if (problem) return this.reusableUtils.showResponseErrorToast(this.texts.tv(problem));
    const { taskData, threadType } = this.params();
    void this.navigator.push('ProvideFeedbackDetails', {
      task: taskData ?? { type: threadType },
      programId: taskData?.programId ?? this.rows()[0].programId,
      selectedEmployees: selectedEmpListIds.map(id => this.rows().find(({ employeeId }) => employeeId === id)!),
      selectedEmpListIds,
    });
  }

  protected alertMsg() {
    return this.reusableUtils.alert('information', 'approveInviteeInfo');
  }
}
