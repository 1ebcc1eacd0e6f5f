import { afterRenderEffect, Component, computed, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { send } from 'ionicons/icons';
import { formatMoment } from '@core/dates/moments';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonContent } from '@core/ionic';
import { latest } from '@core/lists/latest';
import { returns } from '@core/navigation/on-return';
import { serverMessage, unlessArrived } from '@core/server/failure';
import { Session } from '@core/server/session';
import { isSame } from '@core/values/likeness';
import { Drafts } from '@ui/forms/drafts';
import { TextInput } from '@ui/forms/text-input';
import { pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { Markup } from '@ui/text/markup';
import { TaskManagementProvider } from '../task-management.provider';
import type { TaskComment, TaskRow } from '../task.records';
import { isWritten } from '../task.rules';
import { type DayGroup, daysOf } from './conversation.rules';

addIcons({ send });

@Component({
  selector: 'task-conversation',
  imports: [pageParts, Markup, PersonAvatar, TextInput],
  templateUrl: './conversation.page.html',
  styleUrl: './conversation.page.css',
})
export class TaskManagementConversation {
  readonly params = input.required<{ task: TaskRow }>();

  private readonly provider = inject(TaskManagementProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  protected readonly user = inject(Session).employee;
  private readonly content = viewChild.required(IonContent);

  protected readonly conversation = latest(
    () => this.params().task.id,
    id => this.provider.getAllConversations(id),
    returns(),
  );
  protected readonly isRead = computed(() => ['ready', 'empty'].includes(this.conversation.state()));
  /** What the user has written since the conversation was read. */
  private readonly written = linkedSignal({ source: this.conversation.value, computation: (): TaskComment[] => [] });
  protected readonly days = computed(() => daysOf(this.conversation.value(), this.written()));
  protected readonly newComment = signal({ text: '' });
  protected readonly isCommentDisabled = signal(false);
  protected readonly isOwn = ({ employeeId }: TaskComment) => isSame(employeeId, this.user()?.employeeId);

  constructor() {
    afterRenderEffect(() => this.days().length && void this.content().scrollToBottom(0));
    inject(Drafts).keep(() => `message on task ${this.params().task.id}`, this.newComment);
  }

  protected async post() {
    const { text } = this.newComment();
    if (!isWritten(text)) return this.reusableUtils.showToastWithOk('enterDetails');
    this.isCommentDisabled.set(true);
    const { id } = this.params().task;
    // As long as nobody has read it, the same words may have stood there before.
    const before = this.isRead() ? this.timesWritten(text, this.days()) : Infinity;
    const isThere = async () => this.timesWritten(text, daysOf(await this.provider.getAllConversations(id), [])) > before;
    const answer = await this.reusableUtils
      .during(() => this.provider.postNewConversation(id, text).catch(unlessArrived(isThere)), {
        indicator: false,
        refused: failure => this.reusableUtils.showToastWithOk(serverMessage(failure) ?? 'pleaseTryAfterSometime'),
      })
      .finally(() => this.isCommentDisabled.set(false));

    const { employeeId, displayName, imageUrl } = this.user()!;
    const { comments, commentedOn = Date.now() } = (answer !== true && answer.data) || { comments: text };
    const time = formatMoment(commentedOn, 'hh:mm A');
    this.written.update(written => [...written, { employeeId, displayName, imageUrl, comments, time }]);
    void this.conversation.reload();
    this.newComment.update(({ text: typed }) => ({ text: typed.startsWith(text) ? typed.slice(text.length) : typed }));
  }

  private timesWritten(text: string, days: DayGroup[]) {
    const messages = days.flatMap(({ commentsArray }) => commentsArray);
    return messages.filter(one => this.isOwn(one) && one.comments === text).length;
  }
}
