import { Component, computed, ElementRef, inject, input, linkedSignal, output, signal, viewChild } from '@angular/core';
import { Timer } from '@core/dates/timer';
import { plainText } from '@core/display/display.rules';
import { addIcons, IonContent, IonIcon } from '@core/ionic';
import { close } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { endTyping } from '@core/navigation/page-marks';
import { TextPipe, Texts, VariantTextPipe } from '@core/texts/texts';
import { PageFooter } from '../page/page-footer';
import { PageHeader } from '../page/page-header';
import { PersonRow } from '../people/person-row';
import { type CommentQuestion, unlessBlank } from './comment-question';
import { Drafts } from './drafts';
import { TextInput } from './text-input';

addIcons({ close });

/** The keyboard waits until the page has slid in. */
const arrival = 600;

/** A whole screen that asks for one comment. What else the page has to show goes inside, and stands above the field. */
@Component({
  selector: 'comment-form',
  imports: [IonContent, IonIcon, PageFooter, PageHeader, PersonRow, TextInput, TextPipe, VariantTextPipe],
  templateUrl: './comment-form.html',
  styles: `
    :host {
      display: contents;
    }
    .hint {
      align-self: flex-end;
    }
    li + li {
      border-top: 1px solid var(--line);
    }
  `,
})
export class CommentForm {
  readonly question = input.required<CommentQuestion>();
  /** Off for a page on a stack, which has its way back. */
  readonly hasClose = input(true);
  /** The comment, as typed, once it is sent where the question sends it. */
  readonly done = output<string>();
  readonly cancelled = output();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly field = viewChild<ElementRef<HTMLElement>>('field');

  protected readonly draft = signal({ text: '' });
  private readonly check = computed(() => this.question().check ?? unlessBlank());
  protected readonly isMandatory = computed(() => !!this.check()(''));
  protected readonly recipient = linkedSignal(() => this.question().to?.[0]);
  /** Until the next key. */
  protected readonly isRefused = signal(false);
  /** Stays so after a success: the page takes a moment to go. */
  protected readonly isSent = signal(false);

  constructor() {
    inject(Drafts).keep(() => this.question().keptAs, this.draft);
    new Timer().start(arrival, () => {
      // Whoever was quicker keeps their place.
      if (!this.element.querySelector(':focus:not(h1)')) this.field()?.nativeElement.focus();
    });
  }

  protected write(text: string) {
    this.draft.set({ text });
    this.isRefused.set(false);
  }

  protected async submit() {
    if (this.isSent()) return;
    const { send, toast, name } = this.question();
    const [{ text }, recipient] = [this.draft(), this.recipient()];
    const problem = this.check()(text);
    if (problem) {
      this.isRefused.set(true);
      this.reusableUtils.showToast(this.texts.tv(problem));
      return this.field()?.nativeElement.focus();
    }

    this.isSent.set(true);
    // A failure has been told by then.
    const outcome = send && (await this.reusableUtils.during(() => send(text, recipient?.id)).catch(() => false));
    if (outcome === false) return this.isSent.set(false);
    endTyping(this.element);
    if (toast) this.reusableUtils.showToast(toast, { name: plainText(recipient?.displayName) || name });
    this.done.emit(text);
  }
}
