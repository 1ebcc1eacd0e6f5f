import { Component, computed, inject, input, model, output, viewChild } from '@angular/core';
import { addIcons } from '@core/ionic';
import { attachOutline, close } from 'ionicons/icons';
import { of, switchMap, timer } from 'rxjs';
import { CommonProvider } from '@core/clients/common.provider';
import { KudosProvider } from '@core/clients/kudos.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import type { AttachmentOptions } from '@core/records/attachment';
import { unlessArrived } from '@core/server/failure';
import { Session } from '@core/server/session';
import { AttachmentField } from '@ui/forms/attachment-field';
import { pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { TagComposer } from '@ui/text/tag-composer';
import { MissionBoardProvider } from '../mission-board.provider';
import type { CommentToPost, MissionComment } from '../mission.records';
import { CommentBody } from './comment-body';
import { begunSince, commentOf, firstAddress, type Message, previewFromHtml } from './discussion.rules';
import { LinkPreviewCard } from './link-preview';

addIcons({ attachOutline, close });

/** An address that is still being typed is not fetched. */
const typingPause = 400;

@Component({
  selector: 'discussion-composer',
  imports: [pageParts, AttachmentField, CommentBody, LinkPreviewCard, PersonAvatar, TagComposer],
  templateUrl: './discussion-composer.html',
  styleUrl: './discussion-composer.css',
})
export class DiscussionComposer {
  readonly missionId = input.required<number>();
  readonly message = model.required<Message>();
  readonly sent = output<Omit<MissionComment, 'id'>>();
  /** Asked when a comment goes out. What it gives finds that comment where no answer comes. */
  readonly finder = input.required<(comment: CommentToPost) => () => Promise<boolean>>();

  private readonly commonProvider = inject(CommonProvider);
  private readonly kudosProvider = inject(KudosProvider);
  private readonly missionBoardProvider = inject(MissionBoardProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly field = viewChild.required(TagComposer);

  protected readonly textMaxLength = 500;
  protected readonly files: AttachmentOptions = {
    from: ['library', 'camera', 'document'],
    most: 5,
    asksToRemove: 'all',
    whenFull: { text: 'attachmentShouldNotBeMoreThan5' },
  };
  protected readonly user = computed(() => this.session.employee() ?? undefined);
  protected readonly address = computed(() => firstAddress(this.message().draft.text));
  protected readonly preview = latest(
    () => (this.address() === this.message().closedPreview ? undefined : this.address()),
    address => (address ? timer(typingPause).pipe(switchMap(() => this.getPreview(address))) : of(undefined)),
  );

  protected readonly candidates = async (name: string) =>
    (await this.kudosProvider.getAllMissionEmployees(this.missionId(), name)).content;

  replyTo(comment: MissionComment) {
    this.change({ replyTo: comment });
    this.field().focus();
  }

  protected change(part: Partial<Message>) {
    this.message.update(message => ({ ...message, ...part }));
  }

  protected tellLimit() {
    this.reusableUtils.showToast('characterLimit');
  }

  protected async addComment() {
    const message = this.message();
    const comment = commentOf(message, this.preview.value());
    const answer =
      comment &&
      (await this.reusableUtils.during(() =>
        this.missionBoardProvider.postComment(this.missionId(), comment).catch(unlessArrived(this.finder()(comment))),
      ));
    if (!answer) return this.reusableUtils.showToastWithOk('enterDetails');
    this.message.update(now => begunSince(message, now));
    this.sent.emit({ ...comment, commentedBy: this.user(), parentCommentData: message.replyTo });
  }

  private async getPreview(address: string) {
    return previewFromHtml((await this.commonProvider.getPreviewLink(address))?.data);
  }
}
