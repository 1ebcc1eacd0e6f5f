import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { HubThread } from '@core/records/hub';
import { TextPipe } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import type { InsightSnapshot, Poll, PollOption } from './insight.records';
import { pollResponse } from './insight.rules';
import { PollService } from './poll.service';

let polls = 0;

/** The one question under an insight. */
@Component({
  selector: 'poll-component',
  imports: [TextPipe],
  template: `
    @if (question(); as question) {
      <div class="stack tight" role="radiogroup" [attr.aria-labelledby]="name">
        <p class="strong" [id]="name">{{ question.name || pollData().name }}</p>
        @for (option of question.options; track option.refId) {
          <label class="row pollRadioBtn">
            <span class="grow">{{ option.name }}</span>
            <input
              type="radio"
              [name]="name"
              [checked]="option === chosen()"
              [disabled]="isAnswered()"
              (change)="chosen.set(option)"
            />
          </label>
        }
      </div>
      @if (isAnswered()) {
        <p class="small soft" role="status">{{ 'pollAnswered' | t }}</p>
      } @else if (chosen(); as option) {
        <div class="line">
          <button class="button outline grow" type="button" (click)="openComment(option)">{{ 'pollAddComment' | t }}</button>
          <button class="button grow" type="button" (click)="submitWithoutComment(option)">{{ 'pollVote' | t }}</button>
        </div>
      }
    }
  `,
  host: { class: 'stack' },
  styles: `
    .pollRadioBtn {
      min-height: var(--target);
      border: 1px solid var(--line);
      border-radius: var(--corner-small);
      background: var(--ground);
    }
    .pollRadioBtn:has(:checked) {
      border-color: var(--accent);
      background: var(--accent-soft);
    }
  `,
})
export class PollComponent {
  readonly thread = input.required<HubThread>();
  readonly pollData = input.required<Poll>();
  readonly insightData = input.required<InsightSnapshot>();

  private readonly navigator = inject(Navigator);
  private readonly pollService = inject(PollService);
  private readonly reusableUtils = inject(ReusableUtils);

  /** One poll can be in the feed and on its thread's page at the same time. */
  protected readonly name = `poll_${++polls}`;
  protected readonly question = computed(() => this.pollData().questionCategory?.questionMetaData?.[0]);
  protected readonly isAnswered = linkedSignal(() => !!this.insightData().isPollResponded);
  protected readonly chosen = linkedSignal(() =>
    this.question()?.options?.find(({ refId }) => isSame(refId, this.pollData().responseAnswerList?.[0]?.refQuestionOptionId)),
  );

  protected async submitWithoutComment(option: PollOption) {
    const response = pollResponse(this.pollData(), option);
    await this.reusableUtils.during(() => this.pollService.savePollResponse(this.thread(), response));
    this.answered(option);
  }

  protected async openComment(option: PollOption) {
    const params = { thread: this.thread(), pollData: this.pollData(), option };
    if (await this.navigator.openModal('PollCommentModal', params)) this.answered(option);
  }

  /** Written into the snapshot: the card is made anew from that when it has been far from the screen. */
  private answered({ refId }: PollOption) {
    this.insightData().isPollResponded = true;
    this.pollData().responseAnswerList = [{ refQuestionOptionId: refId }];
    this.isAnswered.set(true);
  }
}
