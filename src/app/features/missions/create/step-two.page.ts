import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import type { Person } from '@core/records/people';
import { Texts } from '@core/texts/texts';
import { idsOf } from '@core/values/lists';
import { withoutRow } from '@core/values/rows';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { Drafts } from '@ui/forms/drafts';
import type { Problems } from '@ui/forms/form.rules';
import { StepIndicator } from '@ui/forms/step-indicator';
import { FormRow, TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { FirstAndMore } from '@ui/people/first-and-more';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Criterion, MissionPayload, Reward } from '../mission.records';
import type { ChosenEmployees } from '../shared/add-employees.modal';
import { employeeIds } from '../shared/employee-ids';
import { criteriaProblem, fieldsOfStep, rewardsProblem } from './create.rules';
import { CriteriaField } from './criteria-field';
import { RewardsField } from './rewards-field';

addIcons({ add });

interface TeamDraft {
  employeesToBeOwners: Person[];
  qualCriteria: Criterion[];
  rewards: Reward[];
}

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
  readonly params = input.required<{ missionTemplate: FormField[]; payload: MissionPayload; privateKpi: boolean }>();

  protected readonly leave = leaver();
  private readonly drafts = inject(Drafts);
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly form = viewChild.required(TemplateForm);
  private readonly chosen = signal<ChosenEmployees>({ selectedEmployees: [], selectedGroups: [] });

  protected readonly fields = computed(() => fieldsOfStep(2, this.params().missionTemplate, this.params().privateKpi));
  protected readonly team = computed(() => (this.params().privateKpi ? members : invitees));
  protected readonly draft = signal<TeamDraft>({ employeesToBeOwners: [], qualCriteria: [], rewards: [] });
  protected readonly owners = computed(() => this.draft().employeesToBeOwners);
  protected readonly joining = computed(() => [...this.chosen().selectedEmployees, ...this.chosen().selectedGroups]);

  protected readonly check = ({ qualCriteria, rewards }: TeamDraft): Problems => {
    const problem = (text?: string) => (text ? { text } : undefined);
    return { qualCriteria: problem(criteriaProblem(qualCriteria)), rewards: problem(rewardsProblem(rewards)) };
  };

  protected change(part: Partial<TeamDraft>) {
    this.draft.update(draft => ({ ...draft, ...part }));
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
    const answer = await this.navigator.openModal('MissionAddEmployeesPage', { header: this.team().header, ...this.chosen() });
    if (answer) this.chosen.set(answer);
  }

  protected removeFirst(one: Person) {
    this.chosen.update(({ selectedEmployees, selectedGroups }) => ({
      selectedEmployees: withoutRow(selectedEmployees, one),
      selectedGroups: withoutRow(selectedGroups, one),
    }));
  }

  protected async publishMission() {
    if (!this.form().isComplete()) return;
    const send = async () => {
      await this.missionBoardProvider.publishMission({
        ...this.params().payload,
        employeesToBeOwners: idsOf(this.owners()),
        [this.team().field]: await employeeIds(this.chosen(), this.missionBoardProvider),
        qualificationCriteria: this.draft().qualCriteria,
        rewards: this.draft().rewards,
      });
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
