import { Component, inject, input } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { fresh } from '../fresh';
import { GroupCard } from '../people/group-card';
import { ProgramProvider } from '../program.provider';
import type { Initiative, Program, Visit } from '../program.records';
import { type WorkActions, WorkDetails } from './work-details';

@Component({
  selector: 'initiative-details-page',
  imports: [pageParts, GroupCard, WorkDetails],
  templateUrl: './initiative-details.page.html',
})
export class InitiativeDetailsPage {
  readonly params = input.required<{ initiative: Initiative; program: Program } & Visit>();

  private readonly navigator = inject(Navigator);
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly initiative = fresh(
    () => this.params().initiative,
    id => this.programProvider.getInitiativeById(id),
  );

  protected readonly actions: WorkActions = {
    update: async changes => {
      await this.programProvider.updateInitiative(this.initiative().id, changes);
      this.reusableUtils.showToast('initiativeUpdateSuccess');
      await this.initiative.reload();
    },
    delete: async () => {
      await this.programProvider.deleteInitiative(this.initiative().id);
      this.reusableUtils.showToast('initiativeDeleteSuccess');
      await this.navigator.popTo('AllInitiativesPage');
    },
  };
}
