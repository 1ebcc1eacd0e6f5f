import { inject, Injectable } from '@angular/core';
import { HubProvider } from '@core/clients/hub.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { HubTask } from '@core/records/hub';
import { missionTypes } from '@core/records/type-codes';
import { unlessGone } from '@core/server/failure';
import { Session } from '@core/server/session';
import { isSame } from '@core/values/likeness';
import type { PushPayload } from '@device/push';
import type { Target } from '@ui/cards/card-rows';
import { Cards } from '@ui/cards/cards';
import { ReadMarks } from '@ui/cards/read-marks';

/** Opens what a tapped notification is about: the page to which a tap on its card would lead. */
@Injectable({ providedIn: 'root' })
export class PushService {
  private readonly cards = inject(Cards);
  private readonly hubProvider = inject(HubProvider);
  private readonly navigator = inject(Navigator);
  private readonly readMarks = inject(ReadMarks);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);

  async consturctAndPush(payload: PushPayload): Promise<void> {
    const { pushType, referenceId } = payload;
    if (!pushType) return;
    const target = await this.reusableUtils.during(() => this.find(pushType, Number(referenceId)), { one: payload });
    if (target) return this.navigator.openFromOutside(adding(target, { isPush: true }));
    // The phone hears what its owner has to know, also while they act for somebody else.
    this.reusableUtils.showToast((await this.session.isOneself()) ? 'noLongerInHub' : 'notificationOfYourOwn');
  }

  private async find(pushType: string, id: number): Promise<Target | undefined> {
    await this.cards.ready;
    if (pushType in missionTypes) return { page: 'MissionPage', params: { id, threadType: pushType, comingFrom: 'HubPage' } };
    if (this.cards.todo(pushType)) return this.findTask(pushType, id);
    return this.findThread(id);
  }

  private async findThread(threadId: number): Promise<Target | undefined> {
    const thread = await this.hubProvider.getCardInfo(threadId).catch(unlessGone);
    if (!thread) return undefined;
    const target = await this.cards.threadTarget(thread);
    if (!target) return { page: 'NewInfoPage', params: { payload: { threadId } } };
    if (!this.cards.know(thread.type)?.small) this.readMarks.threadArrived(thread);
    return target;
  }

  /** A group may hold several to-dos. Where none of them is of this type any more, another of them has taken its place. */
  private async findTask(pushType: string, id: number): Promise<Target | undefined> {
    let next: HubTask | undefined;
    for await (const task of this.hubProvider.tasks()) {
      if (![task.threadGroupId, task.groupThreadId].some(group => isSame(group, id))) continue;
      if (task.type === pushType) return this.taskTarget(task);
      next ??= task;
    }
    return next && this.taskTarget(next);
  }

  private async taskTarget(task: HubTask) {
    if (this.cards.todo(task.type)?.read) this.readMarks.task(task);
    const target = await this.cards.taskTarget(task);
    // Opened by a notification, some pages look for these two in place of the task.
    return target && adding(target, { threadType: task.type, threadGroupId: task.threadGroupId, ...target.params });
  }
}

const adding = ({ page, params }: Target, more: object) => ({ page, params: { ...params, ...more } }) as Target;
