import { inject, Injectable } from '@angular/core';
import type { Kudos } from '../records/kudos';
import type { Person } from '../records/people';
import { DataAccess } from '../server/data-access';
import { kudosPaths as paths } from './kudos.paths';

@Injectable({ providedIn: 'root' })
export class KudosProvider {
  private readonly dataAccess = inject(DataAccess);

  /** The kudos behind a hub thread. */
  getKudosByThreadId(threadId: number) {
    return this.dataAccess.noOfflineGet<Kudos>(paths.ofThread, { threadId });
  }

  /** Everybody who got them. */
  async getEmployeesByThreadId(kudosId: number): Promise<Person[]> {
    const { content } = await this.dataAccess.noOfflineGet<{ content: Person[] }>(paths.recipients, { kudosId });
    return content;
  }
}
