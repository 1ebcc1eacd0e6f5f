import { inject, Injectable } from '@angular/core';
import type { FormField } from '../records/form-field';
import type { Group } from '../records/groups';
import type { LanguageList } from '../records/menu';
import type { Person } from '../records/people';
import type { AnnualScore, OverallScore } from '../records/scores';
import { DataAccess } from '../server/data-access';
import { commonPaths as paths } from './common.paths';
import { hubPaths } from './hub.paths';

interface AnswerPage<T> {
  content: T[];
  totalPages: number;
  totalElements: number;
}

/** What the hub, the menus and the pickers ask of the server. */
@Injectable({ providedIn: 'root' })
export class CommonProvider {
  private readonly dataAccess = inject(DataAccess);

  changeReadStatus(threadId: number) {
    return this.dataAccess.noOfflineGet(hubPaths.threadRead, { threadId });
  }

  updateReadStatus(unread: boolean | undefined, threadGroupId: number) {
    return this.dataAccess.post(hubPaths.groupRead, { unread, threadGroupId });
  }

  /** Everybody on a thread. */
  viewOther(threadId: number) {
    return this.dataAccess.noOfflineGet<Person[]>(hubPaths.participants, { threadId });
  }

  getLanguage() {
    return this.dataAccess.noOfflineGet<LanguageList>(paths.languages);
  }

  /** The language in which the server writes to the user. */
  changeLanguage(locale: string) {
    return this.dataAccess.post(paths.language, { locale });
  }

  /** The first page is number 1. */
  getAllGroups(userGrpName: string, page: number) {
    return this.dataAccess.post<AnswerPage<Group>>(paths.userGroups, { userGrpName, page, pageSize: 10 });
  }

  getMySubordinates(page: number, searchKey: string) {
    return this.dataAccess.noOfflineGet<AnswerPage<Person>>(paths.mySubordinates, { page, searchKey });
  }

  intiCoachIn() {
    return this.dataAccess.noOfflineGet<{ fields: FormField[] }>(paths.coachInTemplate);
  }

  initCallIn() {
    return this.dataAccess.noOfflineGet<{ fieldData: FormField[] }>(paths.callLogTemplate);
  }

  initMeetIn() {
    return this.dataAccess.noOfflineGet<{ fieldData: FormField[] }>(paths.meetingLogTemplate);
  }

  /** The HTML of a page that somebody mentions, for a preview of it. */
  getPreviewLink(url: string) {
    return this.dataAccess.noOfflineGet<{ data: string }>(paths.linkPreview, { url });
  }

  sendInterested() {
    return this.dataAccess.post(paths.interested);
  }

  getKudosConfig() {
    return this.dataAccess.noOfflineGet<{ configHolder: { key: string; value: string }[] }>(paths.kudosConfig);
  }

  /** How an employee and their team stand. Without an id it is about the signed-in user. */
  getScores(employeeId?: number) {
    return this.dataAccess.get<OverallScore>(paths.overallScore, { employeeId });
  }

  getAnnualScore(employeeId?: number) {
    return this.dataAccess.get<AnnualScore[]>(paths.annualScore, { employeeId });
  }
}
