import { Component, computed, inject, input, model, signal, viewChild } from '@angular/core';
import { addIcons } from '@core/ionic';
import { arrowUndoOutline } from 'ionicons/icons';
import { from, tap } from 'rxjs';
import { cardDate, plainText } from '@core/display/display.rules';
import { AppEvents } from '@core/events/app-events';
import { freshList } from '@core/lists/fresh-list';
import { toPage } from '@core/lists/page';
import { Session } from '@core/server/session';
import { isSame } from '@core/values/likeness';
import { idsOf } from '@core/values/lists';
import { IonContent, pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { MissionBoardProvider } from '../mission-board.provider';
import type { CommentToPost, Mission, MissionComment } from '../mission.records';
import { CommentBody } from './comment-body';
import { DiscussionComposer } from './discussion-composer';
import type { Message } from './discussion.rules';

addIcons({ arrowUndoOutline });

/** The conversation of a mission, the newest at the foot. */
@Component({
  selector: 'mission-discussion',
  imports: [pageParts, CommentBody, DiscussionComposer, PersonAvatar],
  templateUrl: './mission-discussion.html',
  styleUrl: '../../../ui/text/discussion.css',
  styles: `
    :host {
      display: contents;
    }
    .line bdi {
      min-width: max-content;
    }
  `,
})
export class MissionDiscussion {
  readonly mission = input.required<Mission>();
  readonly again = input<unknown>();
  readonly message = model.required<Message>();

  private readonly events = inject(AppEvents);
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly user = inject(Session).employee;
  private readonly content = viewChild.required(IonContent);
  /** What the user has just written, until the list brings it. */
  private readonly echo = signal<MissionComment[]>([]);

  protected readonly cardDate = cardDate;
  protected readonly plainText = plainText;
  protected readonly composer = viewChild(DiscussionComposer);
  protected readonly list = freshList(
    page => from(this.getAllDiscussions(page)).pipe(tap(() => page || this.echo.set([]))),
    this.again,
    { first: 0, id: comment => comment.id, olderInFront: true },
  );
  protected readonly comments = computed(() => [...this.list.items(), ...this.echo()]);

  protected readonly finder = ({ comments }: CommentToPost) => {
    const known = idsOf(this.list.items());
    // As long as nobody has read them, the same words may have stood there before.
    const isRead = ['ready', 'empty'].includes(this.list.state());
    // The list has not brought these yet.
    const echoes = this.echo().filter(one => one.comments === comments).length;
    return async () => {
      const { items } = toPage((await this.missionBoardProvider.getDiscussions(this.mission().id, 0))?.discussions, 0);
      const isOwn = ({ commentedBy }: MissionComment) => isSame(commentedBy?.id, this.user()?.employeeId);
      const alike = items.filter(one => !known.includes(one.id) && one.comments === comments && isOwn(one));
      return isRead && alike.length > echoes;
    };
  };

  protected async show(comment: Omit<MissionComment, 'id'>) {
    this.echo.update(before => [...before, { ...comment, id: -1 - before.length }]);
    await this.list.reload();
    await this.content().scrollToBottom(300);
  }

  private async getAllDiscussions(page: number) {
    const answer = await this.missionBoardProvider.getDiscussions(this.mission().id, page);
    const { items, more } = toPage(answer?.discussions, page);
    this.events.publish('discussionRead');
    return { items: items.toReversed(), more };
  }
}
