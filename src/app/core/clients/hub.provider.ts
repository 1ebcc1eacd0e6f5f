import { inject, Injectable, signal } from '@angular/core';
import { lastValueFrom } from 'rxjs';
import { BuildConfig } from '../config/build-config';
import { isSince } from '../dates/moments';
import type { HubQuickFilter, HubTask, HubThread } from '../records/hub';
import { Connection } from '../server/connection';
import { DataAccess } from '../server/data-access';
import { unlessArrived } from '../server/failure';
import { Http } from '../server/http';
import { Session } from '../server/session';
import { isSame } from '../values/likeness';
import { listOf } from '../values/lists';
import { hubPaths as paths } from './hub.paths';

/**
 * The hub's lists and what can be done to their items. Whatever changes something never comes from the cache, and may answer
 * anything: only a record that says no is a no.
 */
@Injectable({ providedIn: 'root' })
export class HubProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly http = inject(Http);
  private readonly connection = inject(Connection);
  private readonly session = inject(Session);
  /** When something of each type was last posted from here. */
  private readonly posted = new Map<string, number>();
  private readonly likes = signal<{ user: AbortSignal; threadId: number }[]>([]);

  getInfoWidgets(page: number, pageSize = 10) {
    return this.dataAccess.get(paths.allInfos, { page, pageSize });
  }

  getTasksWidgets(page: number) {
    return this.dataAccess.get(paths.allTasks, { page });
  }

  /** Every to-do, read on for as long as somebody asks for the next: there is no asking for a single one. */
  async *tasks(): AsyncGenerator<HubTask> {
    for (let page = 0, isLast = false; !isLast; page++) {
      const { data } = await lastValueFrom(this.getTasksWidgets(page));
      const tasks = listOf(data.tasks);
      yield* tasks;
      isLast = !data.hasNextPage || !tasks.length;
    }
  }

  /** For `catch`, behind a post that its author finds in their own hub too: once it is there, only the answer got lost. */
  unlessInHub(type: string, isIt: (thread: HubThread) => unknown) {
    const sentAt = Date.now();
    const isSecond = isSince(this.posted.get(type), sentAt);
    this.posted.set(type, sentAt);
    return unlessArrived(async () => {
      // Which of the two is there can't be told.
      if (isSecond) return false;
      const { data } = await lastValueFrom(this.getInfoWidgets(0));
      const isOwn = ({ employee }: HubThread) => isSame(employee?.id, this.session.employee()?.employeeId);
      const news = listOf(data.tasks).filter(one => one.type === type && isSince(one.createdOn, sentAt) && isOwn(one));
      for (const thread of news) if (await isIt(thread)) return true;
      return false;
    });
  }

  /** Whether a to-do has left the hub: where nothing else tells, that shows that what it asked for was done. */
  async isDone(threadGroupId: number | string): Promise<boolean> {
    for await (const task of this.tasks()) if (isSame(task.threadGroupId, threadGroupId)) return false;
    return true;
  }

  hubSearchFilter(filter: HubQuickFilter) {
    return this.dataAccess.postToReadRecord(paths.searchInfos, filter);
  }

  updateReadCount() {
    return this.dataAccess.noOfflineGet(paths.unreadCounts);
  }

  deleteThread(threadId: number) {
    return this.dataAccess.getToWrite(paths.closeThread, { threadId });
  }

  pinThread(threadId: number) {
    return this.dataAccess.getToWrite(paths.pinThread, { threadId, isPinned: true });
  }

  unPinThread(threadId: number) {
    return this.dataAccess.getToWrite(paths.pinThread, { threadId, isPinned: false });
  }

  pinThreadTtd(threadGroupId: number) {
    return this.dataAccess.getToWrite(paths.pinThreadTtd, { threadId: threadGroupId, isPinned: true });
  }

  unpinThreadTtd(threadGroupId: number) {
    return this.dataAccess.getToWrite(paths.pinThreadTtd, { threadId: threadGroupId, isPinned: false });
  }

  /** There is no way back from it. */
  async like(threadId: number) {
    const user = this.connection.userGone;
    await this.dataAccess.getToWrite(paths.like, { threadId });
    this.likes.update(likes => [...likes, { user, threadId }]);
  }

  /** Since the app was opened. A hub that was being read at that moment does not know of it. */
  hasLiked(threadId: number) {
    return this.likes().some(like => like.user === this.connection.userGone && isSame(like.threadId, threadId));
  }

  getCardInfo(threadId: number) {
    return this.dataAccess.noOfflineGet(paths.cardInfo, { threadId });
  }

  getCardInfoDeepLinking(threadId: number) {
    return this.dataAccess.noOfflineGet(paths.cardInfoOfLink, { threadId });
  }

  updateFirstLogin(employeeId: number) {
    return this.dataAccess.getToWrite(paths.firstLogin, { employeeId });
  }

  checkForUpdate(version: string, os: 'android' | 'iOS') {
    return this.dataAccess.postToReadRecord(paths.appUpdateInfo, { version, os });
  }

  /** Never stored: it holds a token. */
  getVimoDetails() {
    return this.dataAccess.noOfflineGet(paths.wellness);
  }

  saveVimoScore(score: { jid: string; score: string[] }) {
    return this.dataAccess.post(paths.wellnessScore, score);
  }

  /** Today's score, from the wellness service itself. */
  async getVimoScoreUsingToken(token: string): Promise<number> {
    const { data } = await this.http.send({
      method: 'GET',
      url: `${BuildConfig.wellnessLink}/brew/today-score`,
      headers: {
        'Ocp-Apim-Subscription-Key': BuildConfig.wellnessKey,
        'Content-Type': 'application/json',
        Authorization: token,
      },
    });
    return JSON.parse(data).score;
  }
}
