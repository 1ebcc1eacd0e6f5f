import { inject, Injectable } from '@angular/core';
import { changeStored } from '@core/records/stored-record';
import { DataAccess } from '@core/server/data-access';
import { path } from '@core/server/path';
import {
  type Nomination,
  type NominationDetails,
  type Nominee,
  type NomineeDetails,
  type NomineeList,
  type SuccessionChanges,
  type SuccessionOperations,
  successionPath,
} from './succession.operations';
import type { Query } from './succession.rules';

const wholeLists = { funnel: 'getTalentFunnelEmpList', nominated: 'getNominatedEmpList', mine: 'getMyList' } as const;

@Injectable({ providedIn: 'root' })
export class SuccessionPlanningProvider {
  private readonly dataAccess = inject(DataAccess);

  ask<K extends keyof SuccessionOperations>(operation: K, fields: SuccessionOperations[K][0]) {
    type Operation = SuccessionOperations[K];
    return this.dataAccess.postToRead(path<Operation[1] | null, Operation[0]>(successionPath), fields, { operation });
  }

  getNominee(nomineeId: number, positionId: number): Promise<NomineeDetails> {
    type Operation = SuccessionOperations['getNomineeDetails'];
    const operation = 'getNomineeDetails';
    const nominee = { nomineeId, positionId };
    return this.dataAccess.postToReadRecord(path<Operation[1], Operation[0]>(successionPath), nominee, { operation });
  }

  /** It may have nothing to say to that. */
  saveNomination(
    empId: number,
    positionId: number,
    nomineeId: number,
    change: (stored: NominationDetails | undefined) => Nomination,
  ): Promise<unknown> {
    return changeStored(
      this.getNominee(nomineeId, positionId),
      ({ details }) => change(details),
      nomination => this.write('saveNomination', { empId, positionId, nomineeId, ...nomination }),
    );
  }

  async getNominees(list: NomineeList, { searchText, positions }: Query): Promise<Nominee[]> {
    if (searchText) return (await this.ask('searchEmpByName', { ...list, searchText }))?.content ?? [];
    if (positions?.length) return (await this.ask('filterByNBG', { ...list, positions }))?.content ?? [];
    const { listKind, ...whose } = list;
    return (await this.ask(wholeLists[listKind], whose)) || [];
  }

  private write<K extends keyof SuccessionChanges>(operation: K, fields: SuccessionChanges[K][0]) {
    type Operation = SuccessionChanges[K];
    return this.dataAccess.post(path<Operation[1], Operation[0]>(successionPath), fields, { operation });
  }
}
