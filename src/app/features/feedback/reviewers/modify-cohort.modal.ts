import { Component, computed, inject, input, signal } from '@angular/core';
import type { SubjectSheet } from '@core/clients/competency.operations';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { plainText } from '@core/display/display.rules';
import { latest } from '@core/lists/latest';
import { closer } from '@core/navigation/navigator';
import type { Cohort, CohortChange, Invitee } from '@core/records/feedback';
import { InReach } from '@ui/lists/in-reach';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';

const cohortType: { type: Cohort; name: string }[] = [
  { type: 'OS', name: 'other_stakeholders' },
  { type: 'PI', name: 'peer' },
  { type: 'JI', name: 'junior' },
  { type: 'SI', name: 'senior' },
];

/** Moves reviewers from one group to another. What is chosen outlasts a search. */
@Component({
  selector: 'modify-cohort-page',
  imports: [pageParts, InReach, PersonRow, SearchField],
  templateUrl: './modify-cohort.modal.html',
  styles: '.field { flex: 0 0 40%; min-width: 0; }',
})
export class ModifyCohortPage {
  readonly params = input.required<SubjectSheet>();
  readonly closeWith = closer<object>();

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly changes = signal<CohortChange[]>([]);

  protected readonly cohortType = cohortType;
  protected readonly plainText = plainText;
  protected readonly myInput = signal('');
  protected readonly inviteeList = latest(
    this.params,
    ({ programId, subordinateId }) =>
      this.competencyProvider.ask('searchCohort', { programId, subordinateId, searchKey: this.myInput() }),
    this.myInput,
  );
  protected readonly state = computed(() => (this.inviteeList.failure() ? 'failed' : this.inviteeList.state()));

  protected cohortOf({ employeeId, inviteeType }: Invitee) {
    return this.changes().find(({ inviteeId }) => inviteeId === employeeId)?.inviteeType ?? inviteeType;
  }

  protected cohortChanged(inviteeType: Cohort, { employeeId: inviteeId, inviteeType: oldInviteeType }: Invitee) {
    const { programId, scorecardId, subordinateId: subjectId } = this.params();
    const others = this.changes().filter(change => change.inviteeId !== inviteeId);
    const change = { inviteeId, inviteeType, oldInviteeType, programId, scorecardId, subjectId };
    this.changes.set(inviteeType === oldInviteeType ? others : [...others, change]);
  }

  protected async saveChanges() {
    const shown = this.inviteeList.value()?.map(({ employeeId }) => employeeId) ?? [];
    const changes = [...this.changes()].sort((a, b) => shown.indexOf(a.inviteeId) - shown.indexOf(b.inviteeId));
    await this.closeWith.after(() => this.competencyProvider.change('saveInviteeCohort', changes), {}, {});
  }
}
