import { inject, Injectable } from '@angular/core';
import { escapeValues } from '@core/display/escape';
import type { Person } from '@core/records/people';
import { DataAccess } from '@core/server/data-access';
import { Texts, type TextValues } from '@core/texts/texts';
import { sharePaths as paths } from './share.paths';
import type { ShareRequest } from './share.rules';

@Injectable({ providedIn: 'root' })
export class ShareProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly texts = inject(Texts);

  /** Who shares with whom, as markup. */
  getShareTitle(employee: Person, people: number, first: string | undefined, groups: number): string {
    const text = (key: string, values: TextValues) => this.texts.t(key, escapeValues(values));
    return [
      text('sharingTitle', { empName: employee.displayName }),
      people === 1 ? text('sharingTitleOneEmp', { empName: first }) : '',
      people > 1 ? text('sharingTitleMore', { empName: first, count: people - 1 }) : '',
      groups ? text(people ? 'sharingTitleAndGroup' : 'sharingTitleGroup', { grpCount: groups }) : '',
    ].join('');
  }

  shareWidgetOrInsight(request: ShareRequest) {
    return this.dataAccess.post(request.pageSection ? paths.shareWidget : paths.shareThread, request);
  }

  getAllEmployees(search: string) {
    return this.dataAccess.get(paths.employees, { searchKey: search.trim() || undefined });
  }
}
