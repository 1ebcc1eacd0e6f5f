import { Component, computed, inject, input, signal } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { backToHub } from '@core/navigation/back-to-hub';
import type { AttachmentOptions } from '@core/records/attachment';
import type { HubTask } from '@core/records/hub';
import { AttachmentField } from '@ui/forms/attachment-field';
import { Drafts } from '@ui/forms/drafts';
import { TextInput } from '@ui/forms/text-input';
import { StarBar } from '@ui/lists/star-bar';
import { pageParts } from '@ui/page/page-parts';
import { PerformanceProvider } from '../performance.provider';
import type { SatisfactionAnswer } from '../review.records';

const unanswered: SatisfactionAnswer = { satisfactionRating: 0, comment: '', attachment: null };

const attaching: AttachmentOptions = {
  from: ['library', 'camera', 'document'],
  most: 1,
  whenFull: 'hidden',
  rowIds: (_, index) => ({ icon: `createTaskAttDocIcon${index}`, remove: `createTaskRemoveAttachment${index}` }),
};

/** Where employees say how they found their appraisal. */
@Component({
  selector: 'appraisal-satisfaction-main',
  imports: [pageParts, AttachmentField, StarBar, TextInput],
  templateUrl: './satisfaction.page.html',
  styles: 'star-bar { padding-block: calc(2 * var(--step)); }',
})
export class AppraisalSatisfactionMain {
  readonly params = input.required<{ task: HubTask }>();

  private readonly performanceProvider = inject(PerformanceProvider);
  private readonly leave = backToHub(() => this.params().task);

  private readonly wasTried = signal(false);
  /** Reviewers are shown no answer that lacks one of the two. */
  private readonly isComplete = computed(() => this.answer().satisfactionRating > 0 && !!this.answer().comment.trim());

  protected readonly attaching = attaching;
  protected readonly answer = signal(unanswered);
  protected readonly files = computed(() => {
    const { attachment } = this.answer();
    return attachment ? [attachment] : [];
  });
  protected readonly showsError = computed(() => this.wasTried() && !this.isComplete());
  protected readonly programName = computed(() => plainText(this.params().task.programName));

  constructor() {
    inject(Drafts).keep(() => `satisfaction ${this.params().task.threadGroupId}`, this.answer);
  }

  protected change(change: Partial<SatisfactionAnswer>) {
    this.answer.update(answer => ({ ...answer, ...change }));
  }

  protected submit() {
    this.wasTried.set(true);
    if (!this.isComplete()) return;
    const send = () => this.performanceProvider.saveAppraisalSatisfaction(this.params().task.threadGroupId, this.answer());
    return this.leave.after(send, { toast: 'satisfactionSent' });
  }
}
