import { Component, computed, inject, input } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { PagedList } from '@core/lists/paged-list';
import { Navigator } from '@core/navigation/navigator';
import { ShareRing } from '@ui/measures/share-ring';
import { pageParts } from '@ui/page/page-parts';
import { DayPipe, emptyPicture, SharePipe } from '../display';
import type { Program } from '../program.records';
import { figuresOf, refusalOf } from './lists.rules';
import { WorkHead } from './work-head';

/** The running programs, or the completed ones. */
@Component({
  selector: 'program-cards',
  imports: [pageParts, DayPipe, SharePipe, ShareRing, WorkHead],
  host: { class: 'page' },
  templateUrl: './program-cards.html',
})
export class ProgramCards {
  readonly list = input.required<PagedList<Program>>();
  readonly isAdmin = input(false);
  readonly isHistory = input(false);

  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly emptyPicture = emptyPicture;
  protected readonly cards = computed(() =>
    this.list()
      .items()
      .map(program => ({ program, ...figuresOf(program, this.isHistory()) })),
  );

  protected programCardClicked(program: Program) {
    const refusal = refusalOf(program, this.isAdmin());
    if (refusal) return this.reusableUtils.alert('', refusal);
    return this.navigator.push('AllInitiativesPage', { program, isAdmin: this.isAdmin(), readOnly: this.isHistory() });
  }
}
