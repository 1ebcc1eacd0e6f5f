import { Component, computed, inject, input, output } from '@angular/core';
import { ProgramProvider } from '../program.provider';
import type { MilestoneComment, MilestoneReply } from '../program.records';
import { type Remark, RemarkRow } from './remark-row';

/** Comments, each with its replies below it. One whose text is gone leaves its replies. */
@Component({
  selector: 'comment-list',
  imports: [RemarkRow],
  host: { class: 'card stack' },
  template: `
    @for (remark of remarks(); track (remark.reply ? 'comment' : 'reply') + remark.id) {
      <remark-row [class.reply]="!remark.reply" [remark]="remark" [readOnly]="readOnly()" (changed)="changed.emit()" />
    }
  `,
  styles: '.reply { margin-inline-start: calc(11 * var(--step)); }',
})
export class CommentList {
  readonly milestoneId = input.required<number>();
  readonly comments = input.required<MilestoneComment[]>();
  readonly readOnly = input(false);
  readonly changed = output();

  private readonly programProvider = inject(ProgramProvider);

  protected readonly remarks = computed(() =>
    this.comments().flatMap(comment => [
      ...(comment.comments ? [this.ofComment(comment)] : []),
      ...(comment.replayData ?? []).map(reply => this.ofReply(comment.id, reply)),
    ]),
  );

  private ofComment({ id, comments, commentedBy, createdOn }: MilestoneComment): Remark {
    return {
      id,
      text: comments,
      by: commentedBy,
      createdOn,
      edit: text => this.programProvider.editMilestoneComment(this.milestoneId(), id, text),
      delete: () => this.programProvider.deleteMilestoneComment(this.milestoneId(), id),
      reply: text => this.programProvider.replyMilestoneComment(this.milestoneId(), id, text),
    };
  }

  private ofReply(commentId: number, { id, replay, replayedBy, createdOn }: MilestoneReply): Remark {
    return {
      id,
      text: replay,
      by: replayedBy,
      createdOn,
      edit: text => this.programProvider.editMilestoneCommentReply(this.milestoneId(), commentId, id, text),
      delete: () => this.programProvider.deleteMilestoneCommentReply(this.milestoneId(), commentId, id),
    };
  }
}
