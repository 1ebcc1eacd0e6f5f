import { concat, map, type Observable, of, switchMap } from 'rxjs';
import type { Kudos } from '../records/kudos';
import type { Person } from '../records/people';
import type { DataAccess } from '../server/data-access';
import { isSame } from '../values/likeness';
import { listOf } from '../values/lists';
import { kudosPaths } from './kudos.paths';

/** Kudos with all who got them: their record names one at the most, who may be somebody else than the reader. */
export type Praise = Kudos & { recipients?: Person[] };

export const readPraise = (read: DataAccess['show'], threadId: number): Observable<Praise> =>
  read(kudosPaths.ofThread, { threadId }).pipe(
    switchMap(kudos => {
      if (kudos.sampleEmployee && (kudos.count ?? 1) <= 1) return of(kudos);
      const withAll = read(kudosPaths.recipients, { kudosId: kudos.id }).pipe(
        map(({ content }) => ({ ...kudos, recipients: content })),
      );
      return concat(of(kudos), withAll);
    }),
  );

/** The reader, if they were praised. */
export const readerAmong = (kudos: Praise | undefined, reader: number | undefined): Person | undefined =>
  [...listOf(kudos?.recipients), kudos?.sampleEmployee].find(one => isSame(one?.id ?? one?.employeeId, reader));

/** Of those who were praised the one who is named: the reader, if possible. */
export const namedIn = (kudos: Praise | undefined, reader: number | undefined): Person | undefined =>
  readerAmong(kudos, reader) ?? kudos?.sampleEmployee;
