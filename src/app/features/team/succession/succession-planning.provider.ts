import { inject, Injectable } from '@angular/core';
import { DataAccess } from '@core/server/data-access';
import { type Nominee, type NomineeList, type SuccessionOperations, successionPath } from './succession.operations';
import type { Query } from './succession.rules';

const wholeLists = { funnel: 'getTalentFunnelEmpList', nominated: 'getNominatedEmpList', mine: 'getMyList' } as const;

@Injectable({ providedIn: 'root' })
export class SuccessionPlanningProvider {
  private readonly dataAccess = inject(DataAccess);

  ask<K extends keyof SuccessionOperations>(operation: K, fields: SuccessionOperations[K][0]) {
    return this.dataAccess.post<SuccessionOperations[K][1]>(successionPath, fields, { operation });
  }

  async getNominees(list: NomineeList, { searchText, positions }: Query): Promise<Nominee[]> {
    if (searchText) return (await this.ask('searchEmpByName', { ...list, searchText }))?.content ?? [];
    if (positions?.length) return (await this.ask('filterByNBG', { ...list, positions }))?.content ?? [];
    const { listKind, ...whose } = list;
    return (await this.ask(wholeLists[listKind], whose)) || [];
  }
}
