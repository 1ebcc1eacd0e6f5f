/*
 * Reads and saves succession data through one path, with the operation's name sent beside the
 * fields. `ask` is the typed way in for reads, and both `getNominee` and `getNominees` go through
 * it. Saving first reads the stored nomination and then posts what the caller makes of it.
 */
import { inject, Injectable } from '@angular/core';
import { changeStored } from '@core/records/stored-record';
import { DataAccess } from '@core/server/data-access';
import { unlessWords } from '@core/server/failure';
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

  /**
   * The name of the operation fixes the type of both the fields and the answer. The answer may be
   * null, so callers have to allow for that.
   */
  ask<K extends keyof SuccessionOperations>(operation: K, fields: SuccessionOperations[K][0]) {
    type Operation = SuccessionOperations[K];
    return this.dataAccess.postToRead(path<Operation[1] | null, Operation[0]>(successionPath), fields, { operation });
  }

  async getNominee(nomineeId: number, positionId: number): Promise<NomineeDetails> {
    return unlessWords(await this.ask('getNomineeDetails', { nomineeId, positionId }));
  }

  /** It may have nothing to say to that. */
  saveNomination(
    empId: number,
    positionId: number,
    nomineeId: number,
    change: (stored: NominationDetails | undefined) => Nomination,
  ): Promise<unknown> {
    // The caller's `change` gets `undefined` when the nominee has no stored details yet, so it
    // must be able to start from nothing.
    return changeStored(
      this.getNominee(nomineeId, positionId),
      ({ details }) => change(details),
      nomination => {
        const body = { empId, positionId, nomineeId, ...nomination };
        return this.dataAccess.post(path<unknown, SuccessionChanges['saveNomination'][0]>(successionPath), body, {
          operation: 'saveNomination',
        });
      },
    );
  }

  /**
   * A search text wins over boxes, and an empty array of boxes counts as none.
   */
  async getNominees(list: NomineeList, { searchText, positions }: Query): Promise<Nominee[]> {
    if (searchText) return (await this.ask('searchEmpByName', { ...list, searchText }))?.content ?? [];
    if (positions?.length) return (await this.ask('filterByNBG', { ...list, positions }))?.content ?? [];
    // Here `listKind` picks the operation and is left out of the fields, whereas the search and
    // the filter send it along. So `mine` with an `empId` of 7 asks `getMyList` with `{ empId: 7
    // }`.
    const { listKind, ...whose } = list;
    return (await this.ask(wholeLists[listKind], whose)) || [];
  }
}
