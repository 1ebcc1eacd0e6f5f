import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { freshRecord } from '@core/lists/latest';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { GroupCard } from '../people/group-card';
import { ProgramProvider } from '../program.provider';
import type { Program, Visit } from '../program.records';
import { type WorkActions, WorkDetails } from './work-details';

@Component({
  selector: 'program-details-page',
  imports: [pageParts, GroupCard, NgTemplateOutlet, WorkDetails],
  template: `
    @let canManage = !!params().isAdmin && !params().readOnly;
    <page-header title="programDetails" />
    <ion-content>
      <div class="page">
        <work-details #details kind="program" [work]="program.value()" [actions]="canManage ? actions : undefined" />
        <group-card
          [group]="{ type: 'programOwners', id: program.value().id, program: program.value() }"
          [people]="program.value().owners ?? []"
          [canAdd]="canManage"
          [canRemove]="canManage"
          (changed)="program.reload()"
        />
      </div>
    </ion-content>
    <ng-container *ngTemplateOutlet="details.foot() ?? null" />
  `,
})
export class ProgramDetailsPage {
  readonly params = input.required<{ program: Program } & Visit>();

  private readonly leave = leaver();
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly program = freshRecord(
    () => this.params().program,
    ({ id }) => this.programProvider.getProgramById(id),
    returns(),
  );

  protected readonly actions: WorkActions = {
    update: async change => {
      await this.programProvider.updateProgram(this.program.value().id, change);
      this.reusableUtils.showToast('programUpdateSuccess');
      await this.program.reloadAfter(shown => ({ ...shown, ...change(shown) }));
    },
    delete: () => {
      const send = () => this.programProvider.deleteProgram(this.program.value().id);
      return this.leave.after(send, { toast: 'programDeleteSuccess' }, { to: 'AllProgramsPage' });
    },
  };
}
