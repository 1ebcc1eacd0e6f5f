import { Component, inject, input } from '@angular/core';
import { tellFailures } from '@core/messages/tell-failures';
import { pagedList } from '@core/lists/paged-list';
import { pageParts } from '@ui/page/page-parts';
import { ProgramProvider } from '../program.provider';
import { ProgramCards } from './program-cards';

@Component({
  selector: 'programs-history-page',
  imports: [pageParts, ProgramCards],
  template: `
    <page-header title="programHistory" />
    <ion-content><program-cards [list]="programs" [isAdmin]="params().isAdmin" [isHistory]="true" /></ion-content>
  `,
})
export class ProgramsHistoryPage {
  readonly params = input.required<{ isAdmin: boolean }>();

  private readonly programProvider = inject(ProgramProvider);

  protected readonly programs = pagedList(page => this.programProvider.getAllPrograms(page, ['COMPLETED']), {
    first: 1,
  });

  constructor() {
    tellFailures(this.programs.failure);
    void this.programs.reload();
  }
}
