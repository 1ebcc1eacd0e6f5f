import { Component, computed, ElementRef, inject, input, model, output, signal } from '@angular/core';
import { latest } from '@core/lists/latest';
import { TextPipe } from '@core/texts/texts';
import { InReach } from '../lists/in-reach';
import { SuggestionCount } from './suggestion-count';

/** Autocomplete: a line of text that suggests what might be meant. Whatever is typed counts, picked or not. */
@Component({
  selector: 'suggest-field',
  imports: [InReach, SuggestionCount, TextPipe],
  host: { class: 'field', '[attr.id]': 'null', '(focusout)': 'leave($event)', '(keydown.escape)': 'close($event)' },
  templateUrl: './suggest-field.html',
  styleUrl: './suggest-field.css',
})
export class SuggestField {
  readonly id = input.required<string>();
  /** Text key. */
  readonly label = input.required<string>();
  readonly placeholder = input('');
  readonly isMandatory = input(false);
  /** Asks the server, or looks through a list. Gets the text trimmed, and never blank. */
  readonly suggest = input.required<(text: string) => string[] | Promise<string[]>>();
  /** How a suggestion is written in the list. */
  readonly display = input((suggestion: string) => suggestion);
  /** When nothing is found: the text key that says so, and whether the typed text is offered instead. */
  readonly notFound = input<string>();
  readonly offersTyped = input(false);
  readonly text = model<string | undefined>('');
  readonly picked = output<string>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /** Only typing asks: neither a pick does, nor a text that the page fills in. */
  protected readonly wanted = signal('');
  private readonly found = latest(this.wanted, async text => (text ? ((await this.suggest()(text)) ?? []) : []), undefined, {
    keeps: true,
  });
  protected readonly isNothing = computed(() => this.found.state() === 'empty');
  protected readonly suggestions = computed(() =>
    this.isNothing() && this.offersTyped() ? [this.wanted()] : (this.found.value() ?? []),
  );
  protected readonly count = computed(() =>
    this.wanted() && this.found.state() !== 'loading' ? this.suggestions().length : undefined,
  );

  protected type(text: string) {
    this.text.set(text);
    this.wanted.set(text.trim());
  }

  protected pick(suggestion: string) {
    this.wanted.set('');
    this.text.set(suggestion);
    this.picked.emit(suggestion);
  }

  /** Escape closes the list first, and only then a modal around it. */
  protected close(event: Event) {
    if (!this.element.querySelector('ul')) return;
    event.stopPropagation();
    this.element.querySelector('input')!.focus();
    this.wanted.set('');
  }

  protected leave({ relatedTarget }: FocusEvent) {
    if (!this.element.contains(relatedTarget as Node | null)) this.wanted.set('');
  }
}
