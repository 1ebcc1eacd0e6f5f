import { inject, Injectable } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { FileContent } from '@core/records/attachment';
import { FileService } from '@device/file-service';
import { fileToSave, fullName, type NamedFile } from './downloads.rules';

const reports = {
  PDF: { text: 'downloadAsPdf', docType: 'pdf' },
  EXCEL: { text: 'downloadAsExcel', docType: 'xlsx' },
  TEAM_EXCEL: { text: 'downloadTeamReportAsExcel', docType: 'xlsx' },
};

export type ReportFormat = keyof typeof reports;

/** Brings files from the server to the phone, and tells the user how that went. */
@Injectable({ providedIn: 'root' })
export class Downloads {
  private readonly fileService = inject(FileService);
  private readonly reusableUtils = inject(ReusableUtils);

  open(file: NamedFile, request: () => Promise<FileContent>): Promise<void> {
    return this.fetch(file, request, 'open');
  }

  keep(file: NamedFile, request: () => Promise<FileContent>): Promise<void> {
    return this.fetch(file, request, 'tell');
  }

  /** Asks first. */
  async download(file: NamedFile, request: () => Promise<FileContent>): Promise<void> {
    if (await this.reusableUtils.confirm({ title: 'Download', message: fullName(file) }))
      await this.fetch(file, request, 'tell');
  }

  /** Offers the formats in a sheet, and keeps the report in the chosen one. */
  async downloadReport<F extends ReportFormat>(formats: F[], request: (format: F) => Promise<FileContent>): Promise<void> {
    const choices = formats.map(value => ({ text: reports[value].text, value }));
    const format = await this.reusableUtils.choose('Download', choices);
    if (format) await this.fetch({ docName: 'report', docType: reports[format].docType }, () => request(format), 'tell');
  }

  private async fetch(listed: NamedFile, request: () => Promise<FileContent>, then: 'open' | 'tell') {
    const file = fileToSave(await this.reusableUtils.during(request), listed);
    if (file) await this.fileService.save(file, then);
    else this.reusableUtils.showResponseErrorToast('fileIsEmpty');
  }
}
