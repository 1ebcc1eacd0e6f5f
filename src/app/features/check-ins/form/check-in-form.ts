import { Component, computed, ElementRef, inject, input, model, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { AttachmentOptions } from '@core/records/attachment';
import { TextPipe } from '@core/texts/texts';
import { AttachmentField } from '@ui/forms/attachment-field';
import { PlaceField } from '@ui/map/place-field';
import { Drafts } from '@ui/forms/drafts';
import type { Problem } from '@ui/forms/form.rules';
import { leadTo } from '@ui/forms/lead-to';
import { RatingCard } from '../answers/answer-parts';
import { fieldsOf, idOf } from '../answers/answers.rules';
import type { CheckInFormField, CheckInOptions } from '../check-in.records';
import { CommentBox } from '../comment-box';
import { UsefulnessCard } from '../usefulness/usefulness-card';
import { CheckInQuestion } from './check-in-question';
import { answerIn, answerKey, asked, askedFollowUps, type CheckInDraft, draftOf, gapsOf, type Mode } from './form.rules';

/** Everything that a check-in asks. */
@Component({
  selector: 'check-in-form',
  imports: [AttachmentField, CheckInQuestion, CommentBox, PlaceField, RatingCard, TextPipe, UsefulnessCard],
  host: { class: 'stack' },
  templateUrl: './check-in-form.html',
  styles: `
    .follow-up {
      margin-inline-start: calc(4 * var(--step));
    }
    .caption {
      color: var(--accent-strong);
    }
  `,
})
export class CheckInForm {
  readonly record = input.required<CheckInOptions>();
  readonly mode = input.required<Mode>();
  readonly draft = model.required<CheckInDraft>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly reusableUtils = inject(ReusableUtils);

  /** Gaps show from the first try to send on. */
  private readonly tried = signal(false);
  private readonly gaps = computed(() => gapsOf(this.record(), this.draft(), this.mode()));

  protected readonly answerIn = answerIn;
  protected readonly idOf = idOf;
  protected readonly asks = computed(() => asked(this.record(), this.mode()));
  protected readonly questions = computed(() =>
    fieldsOf(this.record().customFormData).map(field => ({ field, followUps: askedFollowUps(field, this.draft()) })),
  );
  protected readonly files: AttachmentOptions = {
    from: ['library', 'camera', 'document'],
    most: 5,
    eachMb: 5,
    same: 'content',
    button: { label: 'chooseFile' },
    whenFull: { text: 'attachmentShouldNotBeMoreThan5' },
    texts: { sheet: 'attachFile' },
    asksToRemove: 'all',
    documentsNeedNetwork: true,
  };

  constructor() {
    const record = () => draftOf(this.record(), this.mode());
    inject(Drafts).keep(() => `check-in ${this.record().checkinsId}`, this.draft, record);
  }

  /** Marks all that is missing, says what comes first, and leads there. */
  isComplete(): boolean {
    this.tried.set(true);
    const [gap] = this.gaps();
    if (!gap) return true;
    this.reusableUtils.showToastWithOk(gap.text, { values: gap.values });
    leadTo(this.element.querySelector(`[data-part="${CSS.escape(gap.at)}"]`));
    return false;
  }

  protected problemAt(id: string): Problem | undefined {
    const gap = this.tried() ? this.gaps().find(({ at }) => at === id) : undefined;
    return gap && { text: gap.mark ?? gap.text, values: gap.values };
  }

  protected change(changes: Partial<CheckInDraft>) {
    this.draft.update(draft => ({ ...draft, ...changes }));
  }

  protected answer(field: CheckInFormField, text: string) {
    this.change({ [answerKey(field)]: text });
  }
}
