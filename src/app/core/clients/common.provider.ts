import { inject, Injectable } from '@angular/core';
import { DataAccess } from '../server/data-access';
import { commonPaths as paths } from './common.paths';
import { hubPaths } from './hub.paths';

/** What the hub, the menus and the pickers ask of the server. */
@Injectable({ providedIn: 'root' })
export class CommonProvider {
  private readonly dataAccess = inject(DataAccess);

  changeReadStatus(threadId: number) {
    return this.dataAccess.getToWrite(hubPaths.threadRead, { threadId });
  }

  updateReadStatus(unread: boolean | undefined, threadGroupId: number) {
    return this.dataAccess.post(hubPaths.groupRead, { unread, threadGroupId });
  }

  /** Everybody on a thread. */
  viewOther(threadId: number) {
    return this.dataAccess.noOfflineGet(hubPaths.participants, { threadId });
  }

  getLanguage() {
    return this.dataAccess.get(paths.languages);
  }

  /** The language in which the server writes to the user. */
  changeLanguage(locale: string) {
    return this.dataAccess.post(paths.language, { locale });
  }

  /** The first page is number 1. */
  getAllGroups(userGrpName: string, page: number) {
    return this.dataAccess.postToRead(paths.userGroups, { userGrpName, page, pageSize: 10 });
  }

  getMySubordinates(page: number, searchKey: string) {
    return this.dataAccess.noOfflineGet(paths.mySubordinates, { page, searchKey });
  }

  intiCoachIn() {
    return this.dataAccess.noOfflineGet(paths.coachInTemplate);
  }

  initCallIn() {
    return this.dataAccess.noOfflineGet(paths.callLogTemplate);
  }

  initMeetIn() {
    return this.dataAccess.noOfflineGet(paths.meetingLogTemplate);
  }

  /** The HTML of a page that somebody mentions, for a preview of it. */
  getPreviewLink(url: string) {
    return this.dataAccess.noOfflineGet(paths.linkPreview, { url });
  }

  sendInterested() {
    return this.dataAccess.post(paths.interested);
  }
}
