/*
 * Fetches a team and then what is known of its roles and skills. `getMyTeam` supplies the members
 * whom `about` turns into ids, and both answer with an empty list when there is nothing.
 */
import { inject, Injectable } from '@angular/core';
import type { Teammate } from '@core/clients/profileinfo.operations';
import { careerOperations, ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import type { TalentOperations } from './talent.operations';

/** What the career service knows of a team. */
@Injectable({ providedIn: 'root' })
export class TalentProvider {
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly ask = careerOperations<TalentOperations>('postToRead');

  /** Without an id the user's own. */
  async getMyTeam(employeeId?: number) {
    return (await this.profileinfoProvider.ask('getMyTeam', { employeeId })) || [];
  }

  /**
   * An empty team is answered with an empty list without asking the server, so callers need no
   * check of their own.
   */
  async about<K extends keyof TalentOperations>(operation: K, team: Teammate[]): Promise<TalentOperations[K][1]> {
    const userIDs = team.map(({ employeeUniqueKey }) => employeeUniqueKey);
    return (userIDs.length > 0 && (await this.ask(operation, { userIDs }))) || [];
  }
}
