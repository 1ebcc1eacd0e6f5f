import { Component, computed, inject, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { AttachmentRows } from '@ui/files/attachment-rows';
import { PersonAvatar } from '@ui/people/person-avatar';
import { Markup } from '@ui/text/markup';
import { MissionBoardProvider } from '../mission-board.provider';
import type { MissionComment } from '../mission.records';
import { withLinks } from './discussion.rules';
import { LinkPreviewCard } from './link-preview';

/** What a comment says and brings. Quoted in an answer, it names its author too. */
@Component({
  selector: 'comment-body',
  imports: [AttachmentRows, LinkPreviewCard, Markup, PersonAvatar],
  host: { class: 'stack tight', '[class.quoted]': 'isQuoted()' },
  template: `
    @let it = comment();
    @if (isQuoted()) {
      <p class="line strong">
        <person-avatar [person]="it.commentedBy" [size]="24" />{{ plainText(it.commentedBy?.displayName) }}
      </p>
    }
    <div class="typed" [markup]="text()"></div>
    @if (it.linkPreview?.title && !isQuoted()) {
      <link-preview [preview]="it.linkPreview!" />
    }
    <attachment-rows [files]="it.attachments" [load]="download" [canOpen]="isStored" />
  `,
  styles: `
    :host(.quoted) {
      padding-inline-start: calc(2 * var(--step));
      border-inline-start: 3px solid var(--accent);
      color: var(--text-soft);
      font-size: var(--size-small);
    }
  `,
})
export class CommentBody {
  readonly comment = input.required<MissionComment>();
  readonly isQuoted = input(false);

  private readonly missionBoardProvider = inject(MissionBoardProvider);

  protected readonly plainText = plainText;
  protected readonly text = computed(() => withLinks(this.comment().comments).trim());
  protected readonly download = ({ docId }: CommentFile) => this.missionBoardProvider.downloadFile(docId);
  protected readonly isStored = ({ docId }: CommentFile) => !!docId;
}

type CommentFile = NonNullable<MissionComment['attachments']>[number];
