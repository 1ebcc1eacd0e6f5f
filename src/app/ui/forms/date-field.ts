import { Component, computed, ElementRef, inject, input, model, signal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { calendarOutline, timeOutline } from 'ionicons/icons';
import { formatDay } from '@core/dates/days';
import { formatMoment } from '@core/dates/moments';
import { idle } from '@core/navigation/preloader';
import { language } from '@core/texts/language';
import { TextInput } from './text-input';

addIcons({ calendarOutline, timeOutline });

/** A day or a time, chosen with the phone's own picker. Whatever it looks like, the value is "YYYY-MM-DD" or "HH:mm". */
@Component({
  selector: 'date-field',
  imports: [IonIcon, TextInput],
  host: { class: 'control', '[class.disabled]': 'disabled()', '[class.keyed]': 'isTyped()', '[attr.id]': 'null' },
  template: `
    <span aria-hidden="true">{{ shown() }}</span>
    <ion-icon [name]="type() === 'date' ? 'calendar-outline' : 'time-outline'" aria-hidden="true" />
    <input
      #day
      [type]="isReady() ? type() : 'text'"
      [id]="id()"
      [attr.aria-describedby]="describedBy()"
      [min]="min() ?? ''"
      [max]="max() ?? (type() === 'date' ? '9999-12-31' : '')"
      [disabled]="disabled()"
      [text]="value() ?? ''"
      (pointerdown)="day.type = type()"
      (click)="day.showPicker()"
      (keyup)="day.type = type(); isTyped.set(true)"
      (blur)="leave()"
      (keydown)="isTyped.set(true)"
      (textChange)="take($event)"
    />
  `,
  styleUrl: './date-field.css',
})
export class DateField<D extends string | undefined> {
  readonly value = model.required<D>();
  readonly id = input.required<string>();
  readonly type = input<'date' | 'time'>('date');
  /** How English writes the day. Other languages do so only where their own words have no room. */
  readonly pattern = input<string>();
  readonly isNarrow = input(false);
  readonly min = input<string>();
  readonly max = input<string>();
  readonly disabled = input(false);
  readonly describedBy = input<string>();
  /** Typed key by key, a day passes through others. Where each is looked into, only the last one is told: on the way out. */
  readonly whole = input(false);

  private lastTyped?: D;
  protected readonly isTyped = signal(false);
  /** The browser takes long over such a field, and nobody sees it before it is touched: the page comes first. */
  protected readonly isReady = signal(false);
  protected readonly shown = computed(() =>
    this.type() === 'date'
      ? formatDay(this.value(), ((this.isNarrow() || language() === 'en_US') && this.pattern()) || 'DD-MM-YYYY')
      : // Today may lack this hour.
        formatMoment(this.value() && `2000-01-01T${this.value()}`, 'hh:mm A'),
  );

  constructor() {
    const element: Element = inject(ElementRef).nativeElement;
    // What is being typed there would go with the change.
    void idle().then(() => this.isReady.set(!element.matches(':focus-within')));
  }

  protected take(text: string) {
    if (this.whole() && this.isTyped()) this.lastTyped = text as D;
    else this.value.set(text as D);
  }

  protected leave() {
    this.isReady.set(true);
    this.isTyped.set(false);
    if (this.lastTyped !== undefined) this.value.set(this.lastTyped);
    this.lastTyped = undefined;
  }
}
