/*
 * Groups the reviews of a queue by program, lets the user tick programs and submits the ticked
 * ones for one group in a single call. Computed signals carry the data: the queue yields the
 * programs, the search text narrows what is shown, and the ticked ids decide what is counted and
 * sent. The chosen programs are taken from the whole queue and not from the shown part, so a tick
 * that the search hides still counts.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { aside } from '@core/lists/latest';
import { closer } from '@core/navigation/navigator';
import { sum } from '@core/values/numbers';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import { matching } from '@ui/people/subordinates.rules';
import { countsOf } from '../kit/queue.rules';
import { PerformanceProvider } from '../performance.provider';
import { programsOf, type QueueProgram } from './whole-queue.rules';

/** Sends the reviews of the chosen programs on, all in one. Closes with a record only once the server has them. */
@Component({
  selector: 'push-to-l1-review-modal',
  imports: [pageParts, SearchField],
  templateUrl: './bulk-submission.modal.html',
})
export class PushToL1ReviewModal {
  readonly params = input.required<ReturnType<typeof countsOf> & { groupThId: number; isPush?: boolean }>();
  readonly closeWith = closer<object>();

  private readonly performanceProvider = inject(PerformanceProvider);

  private readonly employees = aside(this.params, ({ groupThId, isPush }) =>
    this.performanceProvider.getSubordinateInfo(groupThId, isPush),
  );
  /** The opener's queue is as old as its page, so it stands only until the server's has come. */
  protected readonly queue = computed(() => {
    // An empty array is truthy, so an answer without rows also takes the place of the opener's
    // queue.
    const employees = this.employees.value();
    return employees ? countsOf(employees) : this.params();
  });
  private readonly programs = computed(() => programsOf(this.queue().subordinateInfo));
  /**
   * Ids are kept instead of program objects, because `programs` builds new objects whenever the
   * queue changes. Ticks made on the opener's queue thus still hold for the server's.
   */
  private readonly ticked = signal<number[]>([]);

  protected readonly searchText = signal('');
  protected readonly shown = computed(() => matching(this.programs(), ['name'], this.searchText()));
  /**
   * Starting from the programs drops a ticked id that the newer queue no longer contains.
   */
  protected readonly chosen = computed(() => this.programs().filter(program => this.isChecked(program)));
  protected readonly reviewCount = computed(() => sum(this.chosen().map(({ count }) => count)));
  /**
   * Looks at the shown programs alone: with five programs, two of them shown and both ticked, it
   * is true.
   */
  protected readonly selectAll = computed(() => this.shown().every(program => this.isChecked(program)));

  protected isChecked({ programId }: QueueProgram) {
    return this.ticked().includes(programId);
  }

  protected onSelect(isChecked: boolean, programs: QueueProgram[]) {
    const ids = programs.map(({ programId }) => programId);
    // The given ids are taken out before they are added again, so no id is stored twice. Ticking 2
    // and 3 on [1, 2] gives [1, 2, 3]; unticking them then leaves [1].
    this.ticked.update(before => [...before.filter(id => !ids.includes(id)), ...(isChecked ? ids : [])]);
  }

  protected publish() {
    const programIds = this.chosen().map(({ programId }) => programId);
    const send = () => this.performanceProvider.bulkSubmissionWithPrograms(this.params().groupThId, programIds);
    // The empty object is the sign of success for the opener: `pushToL1` in `ProgramInfoPage`
    // leaves its page on a truthy result.
    return this.closeWith.after(send, { toast: 'reviewsSentOn' }, {});
  }
}
