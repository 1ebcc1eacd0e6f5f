import { Component, inject, input } from '@angular/core';
import { toPage } from '@core/lists/page';
import { closer } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import type { PeopleQuestion } from '@ui/people/people';
import { PeopleChoice } from '@ui/people/people-choice';
import type { PeopleSource } from '@ui/people/selection.rules';
import { MissionBoardProvider } from '../mission-board.provider';

@Component({
  selector: 'stage-task-search-assignee-page',
  imports: [PeopleChoice],
  template: '<people-choice [question]="question" (done)="closeWith({ user: $event.people[0] })" />',
})
export class StageTaskSearchAssigneePage {
  readonly params = input.required<{ missionId: number }>();

  readonly closeWith = closer<{ user: Person }>();
  private readonly missionBoardProvider = inject(MissionBoardProvider);

  private readonly members: PeopleSource = {
    key: 'members',
    label: 'members',
    first: 1,
    load: async (name, page) =>
      toPage(await this.missionBoardProvider.getMissionMembers(this.params().missionId, page, name), page, 1),
    whenCleared: () => [],
    ids: ({ employeeId }) => {
      const avatar = `searchEmployeeImg_${employeeId}`;
      return { picture: avatar, initials: avatar, name: `searchEmployeeName_${employeeId}` };
    },
  };

  protected readonly question: PeopleQuestion = { title: 'chooseStageTaskOwner', one: true, sources: [this.members] };
}
