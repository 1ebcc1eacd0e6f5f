/*
 * Lists the cells of one table row in a modal, each under the title of its column. Links in the
 * values are reported to the widget that opened it, and the modal closes without an answer.
 */
import { Component, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import type { IGridCell, IGridColumn } from '../../thumbnails/grid.records';
import { ValueCell } from '../table/value-cell';

interface TransactionRowDetailParams {
  /**
   * Cells and columns are matched by position: the third cell gets the title of the third column.
   * `columns` must be at least as long as `rowData`, or reading the title of a missing column
   * throws.
   */
  rowData: IGridCell[];
  columns: IGridColumn[];
  /**
   * Asks for just the one method that it calls; TransactionalWidget passes its WidgetParent.
   */
  parent: { trackTxnWidgetClick(address: string, log?: string): void };
}

/** Everything about one record, also what its table hides or cuts short. */
@Component({
  selector: 'transaction-row-detail-modal',
  imports: [pageParts, ValueCell],
  template: `
    <page-header title="details"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <dl class="card flush facts">
          @for (cell of params().rowData; track $index) {
            <div class="row transactionalModal">
              <dt>
                <bdi>{{ params().columns[$index].value.text }}</bdi>{{ '' | colon: ' :' }}
              </dt>
              <dd><value-cell [cell]="cell" (link)="params().parent.trackTxnWidgetClick($event.address, $event.log)" /></dd>
            </div>
          }
        </dl>
      </div>
    </ion-content>
    <page-footer>
      <button class="button outline full" type="button" (click)="closeWith()">{{ 'cancel' | t }}</button>
    </page-footer>
  `,
})
export class TransactionRowDetailModal {
  readonly params = input.required<TransactionRowDetailParams>();
  readonly closeWith = closer();
}
