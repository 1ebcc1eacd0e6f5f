import { booleanAttribute, computed, Directive, effect, ElementRef, inject, input, output, signal } from '@angular/core';
import { askedFor, leadToUnclear } from '@core/navigation/page-marks';
import { Texts } from '@core/texts/texts';
import { showNumber } from '@core/values/typed-numbers';
import type { Problem } from './form.rules';
import { leadTo } from './lead-to';
import { LoneDash } from './lone-dash';
import { meantNumber } from './number.rules';

const goingOn = 'button:is(.button:not(.outline, .clear), [sends], [sends] *)';

const isSame = (one: string, other: string) => one === other || (!!one && !!other && Number(one) === Number(other));

function holdBack(event: Event) {
  if (!(event.target as Element).closest(goingOn) || !leadToUnclear(event.currentTarget as Element)) return;
  event.stopImmediatePropagation();
  event.preventDefault();
}

/**
 * `<input [(number)]="target" [places]="2">`: a number as the server writes it. What is typed stays as it is until the field
 * is left, which then shows what was understood. What is no such number stays, too, with a message; its value is empty, and
 * whatever leaves the page with `leave.after` leads to the field instead. So do the main buttons, ahead of the page's own checks,
 * and `<button sends>`: one that sends and stays, goes on, or would put other fields in its place.
 */
@Directive({
  selector: 'input[number]',
  hostDirectives: [LoneDash],
  host: {
    autocomplete: 'off',
    '[attr.inputmode]': 'keyboard()',
    '[attr.aria-invalid]': 'isWrong() || shownProblem() ? true : null',
    '[attr.data-unclear]': "problem() ? '' : null",
    '(input)': 'take()',
    '(change)': 'leave()',
    [`(${askedFor})`]: 'askAgain()',
  },
})
export class NumberInput {
  readonly number = input.required<string | number | null | undefined>();
  readonly numberChange = output<string>();
  /** Decimals are rounded to so many. Where nobody knows how many, they stay. */
  readonly places = input(Infinity, { transform: (places: number | string | null | undefined) => Number(places ?? Infinity) });
  readonly whole = input(false, { transform: booleanAttribute });
  readonly max = input<number>();
  readonly signed = input(false, { transform: booleanAttribute });
  readonly dna = input(false, { transform: booleanAttribute });
  /** A number, but not one that the page can take. */
  readonly isWrong = input(false);

  private readonly field: HTMLInputElement = inject(ElementRef).nativeElement;
  private readonly texts = inject(Texts);
  /** Where no key has changed the field, its value goes back to the digit. */
  private untouched = '';
  private value = '';
  protected readonly problem = signal<Problem | undefined>(undefined);
  private readonly wasLeft = signal(false);
  protected readonly shownProblem = computed(() => (this.wasLeft() ? this.problem() : undefined));

  /** The number pad of an iPhone has no minus. */
  protected readonly keyboard = computed(() => {
    if (this.signed() || this.dna()) return 'text';
    return this.whole() || this.places() === 0 ? 'numeric' : 'decimal';
  });

  constructor() {
    effect(() => {
      const value = String(this.number() ?? '');
      // 3.70 may come back as 3.7 while the next digit is typed.
      if (!isSame(value, this.value)) this.show(value);
    });
    effect(onCleanup => {
      const page = this.problem() && this.field.closest('.ion-page');
      page?.addEventListener('click', holdBack, true);
      onCleanup(() => page?.removeEventListener('click', holdBack, true));
    });
    effect(onCleanup => {
      const problem = this.shownProblem();
      if (!problem) return;
      const hint = document.createElement('span');
      hint.className = 'hint unread';
      hint.role = 'alert';
      hint.textContent = this.texts.t(problem.text, problem.values);
      this.field.closest('.field')?.append(hint);
      onCleanup(() => hint.remove());
    });
  }

  protected take() {
    const { value: text } = this.field;
    const limits = { whole: this.whole(), max: this.max(), signed: this.signed(), dna: this.dna() };
    const isUntouched = text === showNumber(this.untouched);
    const meant = isUntouched ? this.untouched : meantNumber(text, { ...limits, places: this.places() });
    if (typeof meant !== 'string') return this.problem.set(meant);
    this.problem.set(undefined);
    this.wasLeft.set(false);
    this.tell(meant);
  }

  protected leave() {
    this.wasLeft.set(true);
    if (this.problem()) this.tell('');
    else this.show(this.value);
  }

  protected askAgain() {
    this.leave();
    leadTo(this.field.parentElement);
  }

  private show(value: string) {
    this.untouched = this.value = value;
    this.problem.set(undefined);
    this.wasLeft.set(false);
    const text = showNumber(value);
    if (this.field.value !== text) this.field.value = text;
  }

  private tell(value: string) {
    this.value = value;
    this.numberChange.emit(value);
  }
}
