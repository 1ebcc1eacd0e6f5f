import { Component, inject, input } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { fresh } from '../fresh';
import { GroupCard } from '../people/group-card';
import { ProgramProvider } from '../program.provider';
import type { Program, Visit } from '../program.records';
import { type WorkActions, WorkDetails } from './work-details';

@Component({
  selector: 'program-details-page',
  imports: [pageParts, GroupCard, WorkDetails],
  template: `
    @let canManage = !!params().isAdmin && !params().readOnly;
    <page-header title="programDetails" />
    <ion-content>
      <div class="page">
        <work-details kind="program" [work]="program()" [actions]="canManage ? actions : undefined" />
        <group-card
          [group]="{ type: 'programOwners', id: program().id, program: program() }"
          [people]="program().owners ?? []"
          [canAdd]="canManage"
          [canRemove]="canManage"
          (changed)="program.reload()"
        />
      </div>
    </ion-content>
  `,
})
export class ProgramDetailsPage {
  readonly params = input.required<{ program: Program } & Visit>();

  private readonly navigator = inject(Navigator);
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly program = fresh(
    () => this.params().program,
    id => this.programProvider.getProgramById(id),
  );

  protected readonly actions: WorkActions = {
    update: async changes => {
      const editingProgram = { ...this.program(), ...changes, status: undefined };
      await this.programProvider.updateProgram(editingProgram);
      this.reusableUtils.showToast('programUpdateSuccess');
      await this.program.reload();
    },
    delete: async () => {
      await this.programProvider.deleteProgram(this.program().id);
      this.reusableUtils.showToast('programDeleteSuccess');
      await this.navigator.popTo('AllProgramsPage');
    },
  };
}
