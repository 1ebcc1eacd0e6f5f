import { Component, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { freshList } from '@core/lists/fresh-list';
import { timeOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { ProgramProvider } from '../program.provider';
import { running, withDrafts } from './lists.rules';
import { ProgramCards } from './program-cards';

addIcons({ timeOutline });

@Component({
  selector: 'all-programs-page',
  imports: [pageParts, ProgramCards],
  template: `
    <page-header title="program">
      <button class="icon-button" type="button" [attr.aria-label]="'programHistory' | t" (click)="programsHistory()">
        <ion-icon name="time-outline" aria-hidden="true" />
      </button>
    </page-header>
    <ion-content><program-cards [list]="programs" [isAdmin]="params().isAdmin" /></ion-content>
    @if (params().isAdmin) {
      <page-footer>
        <button class="button full" type="button" (click)="createProgram()">{{ 'newProgram' | t }}</button>
      </page-footer>
    }
  `,
})
export class AllProgramsPage {
  readonly params = input.required<{ isAdmin: boolean }>();

  private readonly navigator = inject(Navigator);
  private readonly programProvider = inject(ProgramProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly programs = freshList(
    page => this.programProvider.getAllPrograms(page, withDrafts(running, this.params().isAdmin)),
    returns(),
    { id: row => row.id },
  );

  protected programsHistory() {
    return this.navigator.push('ProgramsHistoryPage', this.params());
  }

  protected async createProgram() {
    const template = await this.reusableUtils.during(() => this.programProvider.getProgramTemplate());
    await this.navigator.push('CreateProgramStepOnePage', { template });
  }
}
