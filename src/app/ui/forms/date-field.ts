import { Component, computed, input, model, signal } from '@angular/core';
import { IonIcon } from '@core/ionic';
import { addIcons } from 'ionicons';
import { calendarOutline } from 'ionicons/icons';
import { formatDay } from '@core/dates/days';
import { TextInput } from './text-input';

addIcons({ calendarOutline });

/** A day, chosen with the phone's own calendar. Whatever it looks like, the value is "YYYY-MM-DD". */
@Component({
  selector: 'date-field',
  imports: [IonIcon, TextInput],
  host: { class: 'control', '[class.disabled]': 'disabled()', '[class.keyed]': 'isTyped()', '[attr.id]': 'null' },
  template: `
    <span aria-hidden="true">{{ shown() }}</span>
    <ion-icon name="calendar-outline" aria-hidden="true" />
    <input
      #day
      type="date"
      [id]="id()"
      [attr.aria-describedby]="describedBy()"
      [min]="min() ?? ''"
      [max]="max() ?? '9999-12-31'"
      [disabled]="disabled()"
      [text]="value() ?? ''"
      (click)="day.showPicker()"
      (keyup)="isTyped.set(true)"
      (blur)="isTyped.set(false)"
      (textChange)="value.set($any($event))"
    />
  `,
  styleUrl: './date-field.css',
})
export class DateField<D extends string | undefined> {
  readonly value = model.required<D>();
  readonly id = input.required<string>();
  readonly pattern = input<string>();
  readonly min = input<string>();
  readonly max = input<string>();
  readonly disabled = input(false);
  readonly describedBy = input<string>();

  protected readonly isTyped = signal(false);
  protected readonly shown = computed(() => formatDay(this.value(), this.pattern() ?? 'DD-MM-YYYY'));
}
