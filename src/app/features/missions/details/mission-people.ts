import { Component, computed, inject, input, output } from '@angular/core';
import { addIcons } from '@core/ionic';
import { checkmark, close } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { freshList } from '@core/lists/fresh-list';
import { everyPage, type Page, toPage } from '@core/lists/page';
import { hubChanges } from '@core/navigation/hub-changes';
import { Navigator } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import { isSame } from '@core/values/likeness';
import { pageParts } from '@ui/page/page-parts';
import { PeopleCard } from '@ui/people/people-card';
import { MissionBoardProvider } from '../mission-board.provider';
import type { Paged } from '../mission.records';
import { employeeIds } from '../shared/employee-ids';

addIcons({ checkmark, close });

export type MemberType = 'missionMembers' | 'appliedMembers' | 'invitedMembers';

/** A member, or the person of an application or invitation with the id of that. */
type Entry = Person & { entryId: number; isAnswered?: boolean };

const firstFew = 3;

/** One of the three lists of people that a mission has, and what its owners do with it. */
@Component({
  selector: 'mission-people',
  imports: [pageParts, PeopleCard],
  host: { class: 'stack', '[hidden]': 'hasNothing()' },
  templateUrl: './mission-people.html',
  styles: '.accept { color: var(--good-text); }',
})
export class MissionPeople {
  readonly missionId = input.required<number>();
  readonly memberType = input.required<MemberType>();
  readonly canEditMembers = input(false);
  /** All of them, on a page of their own. */
  readonly isWhole = input(false);
  readonly again = input<unknown>();
  /** A change may show in the other lists too. */
  readonly changed = output();

  private readonly tellHub = hubChanges();
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly list = freshList(page => this.load(page), this.again, { id: entry => entry.entryId });
  protected readonly max = computed(() => (this.isWhole() ? Infinity : firstFew));
  protected readonly shown = computed(() => {
    const entries = this.list.items();
    return this.isWhole() ? entries : entries.slice(0, firstFew).filter(({ isAnswered }) => !isAnswered);
  });

  protected readonly canAdd = computed(
    () => this.canEditMembers() && this.memberType() === 'missionMembers' && !this.isWhole(),
  );

  /** A card that would show no row and has no button. */
  protected readonly hasNothing = computed(() => {
    const isRead = ['ready', 'empty'].includes(this.list.state());
    return isRead && !this.isWhole() && !this.canAdd() && !this.shown().length && this.list.items().length <= firstFew;
  });

  async addMembers() {
    // Also those whom the list has not shown yet are in the team already.
    const members = await this.reusableUtils.during(() => everyPage(page => this.load(page + 1)));
    const chosen = await this.navigator.openModal('MissionAddEmployeesPage', { members });
    if (!chosen) return;
    await this.send(async () => {
      const ids = await employeeIds(chosen, this.missionBoardProvider);
      const joining = ids.filter(id => !members.some(member => isSame(member.id, id)));
      if (joining.length) await this.missionBoardProvider.addMissionMember(this.missionId(), joining);
      else this.reusableUtils.showToast('allInMission');
    });
  }

  protected async remove({ entryId }: Entry) {
    const isMember = this.memberType() === 'missionMembers';
    if (!(await this.reusableUtils.areYouSure(isMember ? 'removeMissionMember' : 'cancelMissionInvitation'))) return;
    await this.send(
      () =>
        isMember
          ? this.missionBoardProvider.removeMissionMember(this.missionId(), entryId)
          : this.missionBoardProvider.cancelInvitation([entryId]),
      entryId,
    );
  }

  protected async acceptApplication({ entryId }: Entry) {
    await this.send(() => this.missionBoardProvider.acceptAppliedMember(entryId, 'ACCEPTED'), entryId);
  }

  protected async rejectApplication({ entryId }: Entry) {
    if (await this.reusableUtils.areYouSure('declineMissionApplication'))
      await this.navigator.push('SendFeedbackPage', { data: entryId });
  }

  protected showApplicant(applicant: Person) {
    return this.navigator.openModal('EmployeeList', { empMap: [applicant] });
  }

  protected viewAll() {
    const params = { missionId: this.missionId(), memberType: this.memberType(), canEditMembers: this.canEditMembers() };
    return this.navigator.push('ViewAllMissionMembersPage', params);
  }

  /** The lists are read again whatever comes of it: its answer may get lost, and another owner may have been quicker. */
  private send(change: () => Promise<unknown>, leaving?: number) {
    const done = () => this.list.change(entry => (entry.entryId === leaving ? undefined : entry));
    const tellOfChange = () => {
      this.changed.emit();
      this.tellHub();
    };
    return this.reusableUtils.during(() => change().then(done).finally(tellOfChange));
  }

  private async load(page: number): Promise<Page<Entry>> {
    const [provider, missionId] = [this.missionBoardProvider, this.missionId()];
    const entries = <T>(answer: Paged<T>, toEntry: (row: T) => Entry) => {
      const { items, more } = toPage(answer, page, 1);
      return { items: items.map(toEntry), more };
    };
    switch (this.memberType()) {
      case 'missionMembers':
        return entries(await provider.getMissionMembers(missionId, page), member => ({ ...member, entryId: member.id! }));
      case 'appliedMembers':
        return entries(await provider.getApplications(missionId, page), ({ id, applicant }) => ({ ...applicant, entryId: id }));
      case 'invitedMembers':
        return entries(await provider.getInvitations(missionId, page), ({ id, invitee, status }) => ({
          ...invitee,
          entryId: id,
          isAnswered: status !== 'INVITED',
        }));
    }
  }
}
