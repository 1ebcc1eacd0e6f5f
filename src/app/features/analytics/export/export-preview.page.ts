import { Component, computed, inject, input } from '@angular/core';
import { pageParts } from '@ui/page/page-parts';
import { PlainTable } from '../widgets/table/plain-table';
import { ExportExcelService } from './export-excel.service';
import { columnsOf, type ExportTable } from './export.rules';

/** What the workbook will hold. */
@Component({
  selector: 'export-preview-page',
  imports: [pageParts, PlainTable],
  template: `
    <page-header [title]="params().name" />
    <ion-content>
      <div class="page">
        @if (rows().length) {
          <plain-table class="card flush" [columns]="columns()" [rows]="rows()" />
        } @else {
          <list-state state="empty" text="NoDatatodisplay" />
        }
      </div>
    </ion-content>
    <page-footer>
      <button class="button full" type="button" [disabled]="!rows().length" (click)="exportFile()">
        {{ 'exportToExcel' | t }}
      </button>
    </page-footer>
  `,
})
export class ExportPreviewPage {
  readonly params = input.required<ExportTable>();

  private readonly exportExcelService = inject(ExportExcelService);

  protected readonly columns = computed(() => columnsOf(this.params().excelData));
  protected readonly rows = computed(() => this.params().excelData.map(row => this.columns().map(column => row.get(column))));

  protected exportFile() {
    return this.exportExcelService.exportAsExcelFile(this.params().excelData, this.params().name);
  }
}
