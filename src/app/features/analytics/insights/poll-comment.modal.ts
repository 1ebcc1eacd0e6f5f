import { Component, computed, inject, input } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import type { HubThread } from '@core/records/hub';
import { CommentForm } from '@ui/forms/comment-form';
import type { CommentQuestion } from '@ui/forms/comment-question';
import type { Poll, PollOption } from './insight.records';
import { pollResponse } from './insight.rules';
import { PollService } from './poll.service';

/** Sends the chosen answer together with a comment. */
@Component({
  selector: 'poll-comment-modal',
  imports: [CommentForm],
  template: `
    <comment-form [question]="question()" (done)="done()" (cancelled)="closeWith()">
      <p class="card strong">{{ params().option.name }}</p>
    </comment-form>
  `,
})
export class PollCommentModal {
  readonly params = input.required<{ thread: HubThread; pollData: Poll; option: PollOption }>();
  readonly closeWith = closer<true>();

  private readonly pollService = inject(PollService);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly question = computed((): CommentQuestion => ({
    heading: 'pollAddComment',
    note: 'pollResponseMessage',
    submit: 'pollVote',
    check: comment => (comment.trim() && comment.length > 200 ? 'commentCharacterLimit' : undefined),
    send: comment => {
      const { thread, pollData, option } = this.params();
      return this.pollService.savePollResponse(thread, pollResponse(pollData, option, comment));
    },
    keptAs: `comment on poll ${this.params().thread.id}`,
  }));

  protected async done() {
    await this.closeWith(true);
    this.reusableUtils.showToastWithOk('responseSubmitted', { outlivesPage: true });
  }
}
