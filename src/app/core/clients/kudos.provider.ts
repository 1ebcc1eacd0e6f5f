import { inject, Injectable } from '@angular/core';
import { plainText } from '../display/display.rules';
import type { KudosToPost } from '../records/kudos';
import type { Person } from '../records/people';
import { knowTypes } from '../records/type-codes';
import { DataAccess } from '../server/data-access';
import { isSame } from '../values/likeness';
import { HubProvider } from './hub.provider';
import { kudosPaths as paths } from './kudos.paths';
import { readPraise } from './praise';

/** Public praise. Those who get it are its recipients, those who may read it its audience. */
@Injectable({ providedIn: 'root' })
export class KudosProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly hubProvider = inject(HubProvider);

  getKudosConfig() {
    return this.dataAccess.noOfflineGet(paths.config);
  }

  searchEmployee(searchKey: string) {
    return this.dataAccess.noOfflineGet(paths.employees, { searchKey });
  }

  searchMyTeam(searchKey: string) {
    return this.dataAccess.noOfflineGet(paths.myTeam, { searchKey });
  }

  searchMyGroup(searchString: string) {
    return this.dataAccess.noOfflineGet(paths.groups, { searchString });
  }

  getAllMissionEmployees(missionId: number, employeeName: string) {
    return this.dataAccess.noOfflineGet(paths.missionEmployees, { missionId, employeeName });
  }

  /** The first page is number 1. The recipients see their kudos anyway, so they are not offered. */
  searchOrganisation(pageNumber: number, text: string, employeeIds: number[]) {
    return this.dataAccess.postToRead(paths.organisation, { employeeIds }, { searchKey: text || undefined, pageNumber });
  }

  searchMyTeamAudience(text: string, employeeIds: number[]) {
    return this.dataAccess.postToRead(paths.myTeamAudience, { employeeIds }, { searchKey: text || undefined });
  }

  allOrganisation(employeeIds: number[]) {
    return this.dataAccess.postToRead(paths.allOrganisation, { employeeIds });
  }

  getBadgeList(type: KudosToPost['type']) {
    return this.dataAccess.noOfflineGet(paths.badges, { type });
  }

  getBannerList() {
    return this.dataAccess.noOfflineGet(paths.banners);
  }

  getKudosCompetency() {
    return this.dataAccess.noOfflineGet(paths.competencies);
  }

  postKudo(kudos: KudosToPost) {
    const arrived = this.hubProvider.unlessInHub(knowTypes.KUDOS_INFO, ({ id }) => this.isOnThread(kudos, id));
    return this.dataAccess.post(paths.post, kudos).catch(arrived);
  }

  getKudosByThreadId(threadId: number) {
    return readPraise((path, values) => this.dataAccess.show(path, values), threadId);
  }

  private async isOnThread({ content, employeeIds }: KudosToPost, threadId: number) {
    const given = await this.dataAccess.noOfflineGet(paths.ofThread, { threadId });
    const isTheirs = !employeeIds.length || employeeIds.some(id => isSame(id, given.sampleEmployee?.id));
    return isTheirs && plainText(given.content) === content.trim();
  }

  /** Everybody who got them. It is the id of the kudos that counts here, not that of their thread. */
  async getEmployeesByThreadId(kudosId: number): Promise<Person[]> {
    return (await this.dataAccess.noOfflineGet(paths.recipients, { kudosId })).content;
  }
}
