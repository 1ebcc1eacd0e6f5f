import { Component, computed, type ElementRef, input, model, output, signal, viewChild } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { send } from 'ionicons/icons';
import type { Observable } from 'rxjs';
import { plainText } from '@core/display/display.rules';
import { latest } from '@core/lists/latest';
import type { Person } from '@core/records/people';
import { TextPipe } from '@core/texts/texts';
import { SuggestionCount } from '../forms/suggestion-count';
import { PersonAvatar } from '../people/person-avatar';
import { emptyDraft, pickTag, tagKey } from './tag-composer.rules';

addIcons({ send });

/** Field at the foot of a conversation. It grows with the text, and "@" offers people to name. */
@Component({
  selector: 'tag-composer',
  imports: [IonIcon, PersonAvatar, SuggestionCount, TextPipe],
  templateUrl: './tag-composer.html',
  styleUrl: './tag-composer.css',
  host: { '(focusin)': 'hasFocus.set(true)', '(focusout)': 'hasFocus.set(false)' },
})
export class TagComposer {
  /** Finds the people who can be named, by the letters behind "@"; without any everybody. */
  readonly candidates = input.required<(key: string) => Observable<Person[]> | Promise<Person[]>>();
  readonly draft = model(emptyDraft);
  /** So many characters. */
  readonly most = input<number>();
  /** There is something to send besides the text. */
  readonly hasMore = input(false);
  readonly send = output();
  /** Somebody goes on typing when no more fits. */
  readonly full = output();

  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');
  private readonly caret = signal(0);
  private readonly key = computed(() => tagKey(this.draft().text.slice(0, this.caret())));

  protected readonly plainText = plainText;
  protected readonly hasFocus = signal(false);
  private readonly isSent = signal(false);
  /** What has been sent leaves the field once it has arrived. */
  protected readonly hasArrived = computed(() => this.isSent() && !this.draft().text && !this.hasMore());
  protected readonly isOpen = computed(() => this.hasFocus() && this.key() !== undefined);
  /** Everybody is known before the first "@" is typed. */
  protected readonly people = latest(
    () => this.key() ?? '',
    key => this.candidates()(key),
  );
  protected readonly count = computed(() =>
    this.isOpen() && this.people.state() !== 'loading' ? (this.people.value()?.length ?? 0) : undefined,
  );

  focus() {
    this.field().nativeElement.focus();
  }

  protected type() {
    this.isSent.set(false);
    this.moved();
    const text = this.field().nativeElement.value;
    this.draft.update(({ picked }) => ({ text, picked }));
  }

  protected willType({ data }: InputEvent) {
    const { value, selectionStart, selectionEnd } = this.field().nativeElement;
    const length = value.length - (selectionEnd - selectionStart) + (data?.length ?? 0);
    if (data && length > (this.most() ?? Infinity)) this.full.emit();
  }

  protected moved() {
    this.caret.set(this.field().nativeElement.selectionStart);
  }

  protected selectEmp(person: Person) {
    const field = this.field().nativeElement;
    const displayName = plainText(person.displayName);
    const before = pickTag(field.value.slice(0, this.caret()), displayName);
    field.value = before + field.value.slice(this.caret());
    field.focus();
    field.setSelectionRange(before.length, before.length);
    this.type();
    this.draft.update(({ text, picked }) => ({ text, picked: [...picked, { ...person, displayName }] }));
  }

  protected submit() {
    this.field().nativeElement.blur();
    this.isSent.set(true);
    this.send.emit();
  }
}
