/*
 * Draws headings and rows as an HTML table, with no formatting or sorting of its own. The host is
 * the box that scrolls, which is what the sticky head cells hold on to, and its tabindex lets the
 * keyboard reach and scroll it. The `preview` class is set from outside; it fixes the table layout
 * and cuts long cells off with an ellipsis.
 */
import { Component, input } from '@angular/core';

/** Texts and numbers as they are, under a head that stays while they scroll. */
@Component({
  selector: 'plain-table',
  template: `
    <table>
      <thead>
        <tr>
          @for (column of columns(); track $index) {
            <th class="small soft" scope="col">{{ column }}</th>
          }
        </tr>
      </thead>
      <tbody>
        @for (row of rows(); track $index) {
          <tr>
            @for (cell of row; track $index) {
              <td [textContent]="cell ?? ''"></td>
            }
          </tr>
        }
      </tbody>
    </table>
  `,
  host: { tabindex: '0' },
  styles: `
    :host {
      display: block;
      max-height: 72dvh;
      overflow: auto;
    }
    table {
      width: 100%;
      border-collapse: collapse;
      font-variant-numeric: tabular-nums;
    }
    th,
    td {
      min-width: var(--column, 80px);
      max-width: 300px;
      padding: calc(2.5 * var(--step)) calc(3 * var(--step));
      text-align: var(--end);
      tab-size: 1;
      white-space: pre-wrap;
    }
    tr > :first-child {
      text-align: var(--start);
    }
    th {
      position: sticky;
      top: 0;
      background: var(--surface);
    }
    td {
      border-top: 1px solid var(--line);
    }
    th,
    :host(.preview) td {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    :host(.preview) table {
      table-layout: fixed;
    }
    :host(.preview) tr > * {
      padding-inline: 0;
    }
    :host(.preview) tr > :nth-child(2) {
      text-align: center;
    }
  `,
})
export class PlainTable {
  readonly columns = input.required<string[]>();
  /**
   * Cells meet their headings by position alone, so the values have to come in the order of
   * `columns`. An undefined cell is drawn empty, while 0 stays visible, as `??` replaces only null
   * and undefined.
   */
  readonly rows = input.required<(string | number | undefined)[][]>();
}
