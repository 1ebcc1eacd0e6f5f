import { Component, computed, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { addIcons, IonContent } from '@core/ionic';
import { trashOutline } from 'ionicons/icons';
import { from, tap } from 'rxjs';
import { isMilliseconds } from '@core/dates/moments';
import { cardDate, htmlEntitiesDecode, plainText } from '@core/display/display.rules';
import { AppEvents } from '@core/events/app-events';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { toPage } from '@core/lists/page';
import { pagedList } from '@core/lists/paged-list';
import { serverMessage, unlessArrived } from '@core/server/failure';
import { Session } from '@core/server/session';
import { StorageAccess } from '@core/storage/storage-access';
import { isSame } from '@core/values/likeness';
import { idsOf } from '@core/values/lists';
import { Drafts } from '@ui/forms/drafts';
import { pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { Markup } from '@ui/text/markup';
import { TagComposer } from '@ui/text/tag-composer';
import { buildTaggedComment, emptyDraft, withoutSent } from '@ui/text/tag-composer.rules';
import { CommentsProvider } from './comments.provider';
import { commentsPerPage, type HubComment } from './comments.records';

addIcons({ trashOutline });

export interface CommentsParams {
  threadId: number;
  /** "missionHub": the thread is of a mission, whose members can be tagged. */
  pageInfo?: string;
  missionId?: number;
  /** Comments can only be read. */
  disableAction?: boolean;
}

/** What people have to say about a thread, the newest at the foot. */
@Component({
  selector: 'comments',
  imports: [pageParts, Markup, PersonAvatar, TagComposer],
  templateUrl: './comments.page.html',
  styleUrls: ['../../../ui/text/discussion.css', './comments.page.css'],
})
export class Comments implements OnInit {
  readonly params = input.required<CommentsParams>();

  private readonly commentsProvider = inject(CommentsProvider);
  private readonly events = inject(AppEvents);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly storageAccess = inject(StorageAccess);
  private readonly content = viewChild.required(IonContent);

  protected readonly plainText = plainText;
  protected readonly list = pagedList(page => from(this.load(page)).pipe(tap(() => page || this.echo.set([]))), {
    id: comment => comment.id,
    olderInFront: true,
  });
  /** What the user has just written, until the list brings it: a read that was overtaken by another takes nothing away. */
  private readonly echo = signal<HubComment[]>([]);
  protected readonly comments = computed(() => [...this.list.items(), ...this.echo()]);
  protected readonly draft = signal(emptyDraft);
  /** Comments that are being deleted. */
  protected readonly isDisabled = signal<number[]>([]);

  constructor() {
    inject(Drafts).keep(() => `comment on ${this.params().threadId}`, this.draft);
    this.events.on('answerLost', () => void this.refresh());
  }

  ngOnInit() {
    void this.list.next();
  }

  protected readonly candidates = (key: string) => {
    const { threadId, pageInfo, missionId } = this.params();
    return pageInfo === 'missionHub' && missionId
      ? this.commentsProvider.getAllMissionEmployees(missionId, key)
      : this.commentsProvider.getUsers(key, threadId);
  };

  protected time({ commentedOn }: HubComment) {
    return isMilliseconds(commentedOn) ? cardDate(commentedOn) : String(commentedOn ?? '');
  }

  protected async addComment() {
    const { text, picked } = this.draft();
    // With a blank behind it, a name at the very end counts too.
    const { comment, taggedUsersList } = buildTaggedComment({ text: `${text} `, picked });
    const message = comment.trim();
    if (!message) return this.reusableUtils.showToastWithOk('enterDetails');

    const { threadId } = this.params();
    const known = idsOf(this.list.items());
    // As long as nobody has read them, the same words may have stood there before.
    const isRead = ['ready', 'empty'].includes(this.list.state());
    // The list has not brought these yet.
    const echoes = this.echo().filter(one => one.comment === message).length;
    const isOwn = ({ commentedBy }: HubComment) => isSame(commentedBy?.id, this.session.employee()?.employeeId);
    const isThere = async () => {
      const { items } = await this.load(0);
      // Where one was deleted, an older one has moved up in front of those that are known.
      const news = items.slice(items.findLastIndex(({ id }) => known.includes(id)) + 1);
      return isRead && news.filter(one => one.comment === message && isOwn(one)).length > echoes;
    };
    const send = () => this.commentsProvider.postComment(threadId, message, taggedUsersList).catch(unlessArrived(isThere));
    await this.reusableUtils.during(send, {
      refused: failure => this.reusableUtils.showToastWithOk(serverMessage(failure) ?? 'enterDetails'),
    });

    this.draft.update(draft => withoutSent(draft, text));
    const commentedOn = this.reusableUtils.getTranslatedString('justnow');
    const written = { comment: message, commentedBy: this.session.employee(), commentedOn, canDelete: false };
    this.echo.update(before => [...before, { ...written, id: -before.length }]);
    await this.refresh();
    await this.content().scrollToBottom(300);
  }

  protected async deleteComment({ id }: HubComment) {
    const { threadId } = this.params();
    const remove = () => {
      this.isDisabled.update(ids => [...ids, id]);
      const end = () => this.isDisabled.update(ids => ids.filter(other => other !== id));
      return this.commentsProvider.deleteComment(id, threadId).finally(end);
    };
    await this.reusableUtils.during(remove, { indicator: false });
    this.list.change(comment => (comment.id === id ? undefined : comment));
    this.reusableUtils.showToast('commentRemovedSuccessfully');
    await this.refresh();
  }

  private async load(page: number) {
    const read = toPage(await this.commentsProvider.getAllComments(this.params().threadId, page), page, 0, commentsPerPage);
    // Some servers encode the markup, others send it as it is: an encoded text has no such sign left.
    const asSent = (comment: string) => (/[<>]/.test(comment) ? comment : htmlEntitiesDecode(comment));
    const items = read.items.map(one => ({ ...one, comment: asSent(one.comment) }));
    return { ...read, items: items.reverse() };
  }

  /** The hub counts comments too. */
  private async refresh() {
    void this.storageAccess.setValue('isDirty', true);
    this.events.publish('refreshData', { threadId: this.params().threadId });
    await this.list.reload();
    if (this.list.failure()) this.reusableUtils.showHttpError(this.list.failure());
  }
}
