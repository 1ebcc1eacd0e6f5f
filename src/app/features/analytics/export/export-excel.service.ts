/*
 * Turns widgets into workbooks and pictures and saves them on the device. `parse` either gives
 * rows for a preview, which `exportAsExcelFile` later writes, or starts a direct export and gives
 * none. Transaction tables are written on the phone, fetched from the server as a file, or ordered
 * as a bulk report, depending on the section. Requests for reports run through `report`, which
 * keeps `exporting` up to date, and most files end in `save`, which tells the user about success.
 */
import { inject, Injectable, signal } from '@angular/core';
import { UserUtils } from '@core/display/user-utils';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { DataAccess } from '@core/server/data-access';
import { unlessEmpty } from '@core/server/failure';
import { Http } from '@core/server/http';
import { Texts } from '@core/texts/texts';
import { FileService } from '@device/file-service';
import { describeChart } from '../charts/describe';
import { ContestDataService } from '../contests/contest-data.service';
import type { pageSection } from '../data/section.records';
import { readConfig } from '../data/section.rules';
import { tabularGrid } from '../thumbnails/tabular.rules';
import type { WidgetParent } from '../widgets/widget-parent';
import { exportPaths as paths } from './export.paths';
import * as rules from './export.rules';

const workbook = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet;charset=UTF-8';

/** Turns widgets into files on the phone. */
@Injectable({ providedIn: 'root' })
export class ExportExcelService {
  private readonly contestDataService = inject(ContestDataService);
  private readonly dataAccess = inject(DataAccess);
  private readonly fileService = inject(FileService);
  private readonly http = inject(Http);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly userUtils = inject(UserUtils);

  /** The section for which the server is writing a report. */
  readonly exporting = signal<number | undefined>(undefined);

  /** The rows for a preview. Transaction tables and team contests have none: they go straight to a file. */
  parse(widget: WidgetParent): rules.ExportRow[] | undefined {
    const section = widget.section();
    const notAvailable = this.texts.t('notAvailable');
    // A widget without `shownTable`, or one whose table is not there yet, yields empty lists, so
    // the parsers below get arrays in either case.
    const { columns = [], rows = [] } = widget.shownTable?.() ?? {};
    switch (widget.kind().workbook) {
      case 'table':
        return rules.parseGrid({ columns, rows }, notAvailable);
      case 'measures':
        return rules.parseMeasureRows(rows, { actual: 'actual', target: 'target', status: 'status' }, key => this.texts.t(key));
      case 'variances':
        return rules.parseMeasureRows(rows, { actual: 'actual', target: 'target', gap: 'variance' }, key => this.texts.t(key));
      case 'chart':
        return rules.parseChart(describeChart(section, { labels: widget.labels(), isPage: true }), this.texts.t('actual'));
      case 'records':
        // Not awaited: the caller gets undefined at once while the export goes on by itself.
        // Undefined therefore means that there is nothing to preview, not that something failed.
        void this.exportTransactions(widget);
        return undefined;
      case 'team':
        void this.downloadContestReport(section);
        return undefined;
      case undefined:
        return undefined;
    }
  }

  async exportAsExcelFile(rows: rules.ExportRow[], name: string): Promise<void> {
    const write = async () => {
      // The library is loaded on first use, not with the app. The import lies inside `write`, so
      // `during` covers loading as well as writing.
      const { default: writeExcelFile } = await import('write-excel-file/browser');
      return writeExcelFile(rules.sheetOf(rows), { sheet: 'data' }).toBlob();
    };
    const data = await this.reusableUtils.during(write, { online: false });
    await this.save({ name: rules.fileNameOf(name, 'xlsx'), type: workbook, data });
  }

  saveAsImageFile(data: Blob, name: string): Promise<boolean> {
    return this.save({ name: rules.fileNameOf(name, 'png'), type: 'image/png', data });
  }

  /** Gives the address of the stored picture. */
  async uploadImage(picture: Blob, name: string): Promise<string> {
    const form = new FormData();
    form.append('file', picture, rules.fileNameOf(name, 'png'));
    return unlessEmpty((await this.dataAccess.post(paths.image, form)).data);
  }

  async downloadImage(section: pageSection) {
    // `getImagePath` has to give an absolute address, since `URL` throws on a relative one without
    // a base.
    const { href, pathname } = new URL(this.userUtils.getImagePath(readConfig(section).imageUrl));
    const { data } = await this.reusableUtils.during(() => this.http.sendForBytes({ method: 'GET', url: href }));
    // The ending is read from the path, which excludes the query: "/a/chart.jpeg" with "?v=2"
    // behind it gives "jpeg". A path without an ending gives "png".
    const name = rules.fileNameOf(rules.exportName(section), /\.(\w+)$/.exec(pathname)?.[1] ?? 'png');
    if (await this.fileService.save({ name, type: data.type, data }, 'quiet'))
      this.reusableUtils.showToast('Downloaded Successfully!');
  }

  private async exportTransactions(widget: WidgetParent) {
    const section = widget.section();
    const name = rules.exportName(section);
    const order = { section: rules.withoutPaging(section), request: widget.createRequest(widget.filter()), name };
    // The writer decides where the work is done: 'phone' uses the rows already in the section,
    // 'server' waits for a finished file, and 'decks' places an order whose result is not saved
    // here.
    switch (rules.writerOf(section)) {
      case 'phone':
        return this.exportAsExcelFile(rules.parseGrid(tabularGrid(section), this.texts.t('notAvailable')), name);
      case 'server': {
        const { data, fileName } = await this.report(section, () => this.dataAccess.postBlob(paths.report, order));
        // A name from the server is used if it contains a dot, so "sales.csv" is kept. For "sales"
        // the name is built from the section, with the ending xlsx.
        return this.save({
          name: fileName.includes('.') ? fileName : rules.fileNameOf(name, 'xlsx'),
          type: data.type || workbook,
          data,
        });
      }
      case 'decks': {
        // Overrides the name in `order`: "Sales by region" becomes "Sales_by_region".
        const bulk = { ...order, name: name.replaceAll(' ', '_') };
        await this.report(section, () => this.dataAccess.post(paths.bulkReport, bulk));
        return this.reusableUtils.alert('', 'downloadedToDecks');
      }
    }
  }

  private async downloadContestReport(section: pageSection) {
    const { data } = await this.report(section, () => this.contestDataService.teamReport(section));
    await this.save(
      { name: rules.fileNameOf(rules.exportName(section), 'xlsx'), type: workbook, data },
      'contest report downloaded',
    );
  }

  private report<T>({ id }: pageSection, request: () => Promise<T>): Promise<T> {
    const work = () => {
      // Set when the work starts, not when `report` is called, and cleared after success and
      // failure alike, so a failed request does not leave the section marked as busy. The key for
      // `one` contains the section id, so different sections have different keys.
      this.exporting.set(id);
      return request().finally(() => this.exporting.set(undefined));
    };
    return this.reusableUtils.during(work, { indicator: false, one: `report ${id}` });
  }

  private async save(file: { name: string; type: string; data: Blob }, message = 'downloadedSuccessfully') {
    const isThere = await this.fileService.save(file, 'quiet');
    // Success is announced if the file was really saved. The message is not awaited, so the result
    // is returned without waiting for the user to close it.
    if (isThere) void this.reusableUtils.alert('', message);
    return isThere;
  }
}
