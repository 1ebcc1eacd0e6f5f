import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { freshRecord } from '@core/lists/latest';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { GroupCard } from '../people/group-card';
import { ProgramProvider } from '../program.provider';
import type { Initiative, Program, Visit } from '../program.records';
import { type WorkActions, WorkDetails } from './work-details';

@Component({
  selector: 'initiative-details-page',
  imports: [pageParts, GroupCard, NgTemplateOutlet, WorkDetails],
  templateUrl: './initiative-details.page.html',
})
export class InitiativeDetailsPage {
  readonly params = input.required<{ initiative: Initiative; program: Program } & Visit>();

  private readonly leave = leaver();
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly initiative = freshRecord(
    () => this.params().initiative,
    ({ id }) => this.programProvider.getInitiativeById(id),
    returns(),
  );

  protected readonly actions: WorkActions = {
    update: async change => {
      await this.programProvider.updateInitiative(this.initiative.value().id, change);
      this.reusableUtils.showToast('initiativeUpdateSuccess');
      await this.initiative.reloadAfter(shown => ({ ...shown, ...change(shown) }));
    },
    delete: () => {
      const send = () => this.programProvider.deleteInitiative(this.initiative.value().id);
      return this.leave.after(send, { toast: 'initiativeDeleteSuccess' }, { to: 'AllInitiativesPage' });
    },
  };
}
