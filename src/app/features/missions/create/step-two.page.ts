import { Component, computed, inject, input, viewChild, type WritableSignal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import { Texts } from '@core/texts/texts';
import { withoutRow } from '@core/values/rows';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { Drafts } from '@ui/forms/drafts';
import type { Problems } from '@ui/forms/form.rules';
import { StepIndicator } from '@ui/forms/step-indicator';
import { FormRow, TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { FirstAndMore } from '@ui/people/first-and-more';
import { MissionBoardProvider } from '../mission-board.provider';
import { employeeIds } from '../shared/employee-ids';
import {
  criteriaProblem,
  fieldsOfStep,
  type MissionDraft,
  type MissionTemplate,
  payloadOf,
  rewardsProblem,
} from './create.rules';
import { CriteriaField } from './criteria-field';
import { RewardsField } from './rewards-field';

addIcons({ add });

/** People are invited to a public mission, and added to a private one. */
const invitees = { field: 'employeesToBeInvited', button: 'invite', header: 'inviteMembers', pillId: 'CMInviteMember' };
const members = { field: 'employeesToBeAdded', button: 'addMembers', header: 'addMembers', pillId: 'CMAddedMember' };

const backToBoard = { to: 'MissionMenuPage' } as const;

/** Who leads the mission, who is to join it, and on which terms. */
@Component({
  selector: 'create-mission-step-two-page',
  imports: [pageParts, CriteriaField, FirstAndMore, FormRow, MixpanelListener, RewardsField, StepIndicator, TemplateForm],
  templateUrl: './step-two.page.html',
  styles: '.page .button { align-self: flex-start; }',
})
export class CreateMissionStepTwoPage {
  readonly params = input.required<{
    missionTemplate: MissionTemplate;
    payload: WritableSignal<MissionDraft>;
    privateKpi: boolean;
  }>();

  protected readonly leave = leaver();
  private readonly drafts = inject(Drafts);
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly form = viewChild.required(TemplateForm);

  protected readonly fields = computed(() => fieldsOfStep(2, this.params().missionTemplate, this.params().privateKpi));
  protected readonly team = computed(() => (this.params().privateKpi ? members : invitees));
  protected readonly draft = computed(() => this.params().payload());
  protected readonly owners = computed(() => this.draft().employeesToBeOwners);
  protected readonly joining = computed(() => {
    const { selectedEmployees, selectedGroups } = this.draft().joining;
    return [...selectedEmployees, ...selectedGroups];
  });

  protected readonly check = ({ privateKpi, qualCriteria, rewards }: MissionDraft): Problems<MissionDraft> => {
    if (privateKpi) return {};
    const problem = (text?: string) => (text ? { text } : undefined);
    return { qualCriteria: problem(criteriaProblem(qualCriteria)), rewards: problem(rewardsProblem(rewards)) };
  };

  protected change(part: Partial<MissionDraft>) {
    this.params().payload.update(draft => ({ ...draft, ...part }));
  }

  protected async selectOwners() {
    const answer = await this.navigator.openModal('SelectOwnerPage', { selectedEmployees: this.owners() });
    if (answer) this.change({ employeesToBeOwners: answer.selectedEmployees });
  }

  protected async removeOwner(owner: Person) {
    if (await this.reusableUtils.areYouSure('removeMissionOwner'))
      this.change({ employeesToBeOwners: withoutRow(this.owners(), owner) });
  }

  protected async choosePeople() {
    const params = { header: this.team().header, ...this.draft().joining };
    const joining = await this.navigator.openModal('MissionAddEmployeesPage', params);
    if (joining) this.change({ joining });
  }

  protected removeFirst(one: Person) {
    const { selectedEmployees, selectedGroups } = this.draft().joining;
    const joining = {
      selectedEmployees: withoutRow(selectedEmployees, one),
      selectedGroups: withoutRow(selectedGroups, one),
    };
    this.change({ joining });
  }

  protected async publishMission() {
    if (!this.form().isComplete()) return;
    const send = async () => {
      const joining = await employeeIds(this.draft().joining, this.missionBoardProvider);
      await this.missionBoardProvider.publishMission(payloadOf(this.draft(), joining));
      // The page with its name is still below.
      this.drafts.forget('mission');
    };
    const alert = this.texts.tv('missionPublishSuccess');
    await this.leave.after(send, { tellHub: true, alert: ['', alert] }, backToBoard);
  }

  protected async cancel() {
    if (await this.reusableUtils.areYouSure('discardMission')) await this.leave(backToBoard);
  }
}
