import { Component, computed, inject, input, signal } from '@angular/core';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { InReach } from '@ui/lists/in-reach';
import { ListState } from '@ui/lists/list-state';
import { NomineeRow } from './nominee-row';
import { SearchFilter } from './search-filter';
import { SuccessionPlanningProvider } from './succession-planning.provider';
import type { ListKind, NominationPosition, Nominee } from './succession.operations';
import { nineBoxGridValues, type Query } from './succession.rules';

/** One list of nominees with a search and a filter of its own. A row opens the nominee. */
@Component({
  selector: 'nominee-list',
  imports: [InReach, ListState, NomineeRow, SearchFilter],
  host: { class: 'stack' },
  template: `
    <search-filter [filterValues]="nineBoxGridValues" [(query)]="query" />
    <list-state
      [state]="nominees.state()"
      [text]="isNarrowed() ? 'No Nominee Found' : emptyText()"
      (retry)="nominees.reload()"
    />
    <ul #near="inReach" class="card flush" [inReach]="rows()" [hidden]="nominees.state() !== 'ready'">
      @for (nominee of near.rows(); track $index) {
        <li>
          <button class="row" type="button" (click)="goToNomineeDetailsPage(nominee)">
            <nominee-row [nominee]="nominee" [second]="nominee.pos?.positionTitle" />
          </button>
        </li>
      }
    </ul>
  `,
  styles: '.row { padding: 0; }',
})
export class NomineeList {
  readonly kind = input.required<ListKind>();
  readonly supId = input.required<number>();
  /** Without it each nominee brings their own. */
  readonly pos = input<NominationPosition>();
  readonly mode = input<'view' | 'edit'>('edit');
  readonly emptyText = input('No Nominee Found');
  /** Another value reads the list again. */
  readonly round = input<unknown>();

  private readonly navigator = inject(Navigator);
  private readonly successionPlanningProvider = inject(SuccessionPlanningProvider);

  protected readonly nineBoxGridValues = nineBoxGridValues;
  protected readonly query = signal<Query>({});
  protected readonly isNarrowed = computed(() => !!(this.query().searchText || this.query().positions?.length));
  protected readonly nominees = latest(
    this.query,
    query =>
      this.successionPlanningProvider.getNominees(
        { empId: this.supId(), positionId: this.pos()?.id, listKind: this.kind() },
        query,
      ),
    this.round,
  );
  protected readonly rows = computed(() => this.nominees.value() ?? []);

  protected async goToNomineeDetailsPage(emp: Nominee) {
    const pos = this.pos() ?? emp.pos;
    if (pos) await this.navigator.push('SpNomineeDetailsPage', { pos, emp, mode: this.mode(), supId: this.supId() });
  }
}
