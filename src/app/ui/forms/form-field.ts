import { Component, computed, inject, input, model } from '@angular/core';
import type { Attachment, AttachmentOptions } from '@core/records/attachment';
import type { FormField } from '@core/records/form-field';
import { TextPipe, Texts } from '@core/texts/texts';
import { AttachmentField } from './attachment-field';
import { ChoiceControl } from './choice-control';
import { DateField } from './date-field';
import { DigitsInput } from './digits-input';
import { nameOf, phoneNumber, type Problem, remaining } from './form.rules';
import { NumberInput } from './number-input';
import { PasswordInput } from './password-input';
import { tellWrong } from './tell-wrong';

/** One field as the server describes it: label, control, and what is wrong with it. */
@Component({
  selector: 'form-field',
  imports: [AttachmentField, ChoiceControl, DateField, DigitsInput, NumberInput, PasswordInput, TextPipe],
  host: { class: 'field', '[class.wrong]': '!!problem()', '[attr.id]': 'field().rowId' },
  templateUrl: './form-field.html',
})
export class FormFieldControl<V = unknown> {
  readonly field = input.required<FormField>();
  readonly value = model.required<V>();
  readonly problem = input<Problem>();
  /** Passwords of one form are shown and hidden together. */
  readonly passwordVisible = model(false);
  readonly hasEye = input(true);

  private readonly texts = inject(Texts);

  protected readonly anyFiles: AttachmentOptions = { from: ['library', 'camera', 'document'], most: 5 };
  protected readonly id = computed(() => this.field().controlId ?? nameOf(this.field()));
  protected readonly labelId = computed(() => this.field().labelId ?? `${this.id()}-label`);
  protected readonly hintId = computed(() => `${this.id()}-hint`);
  protected readonly text = computed(() => String(this.value() ?? ''));
  protected readonly files = computed(() => (this.value() ?? []) as Attachment[]);
  protected readonly isChoice = computed(() => ['list', 'radio', 'checkbox'].includes(this.field().fieldType));
  /** Several things under one label. */
  protected readonly isGroup = computed(() => {
    const { fieldType, menu } = this.field();
    return fieldType === 'radio' || fieldType === 'file' || (fieldType === 'checkbox' && !!menu?.length);
  });
  protected readonly left = computed(() => remaining(this.value(), this.field().maxLength ?? 0));

  protected readonly hint = computed(() => {
    const { fieldType, minValue, maxValue } = this.field();
    const problem = this.problem();
    if (problem) return this.texts.t(problem.text, problem.values);
    const hasRange = fieldType === 'number' && typeof minValue === 'number' && typeof maxValue === 'number';
    return hasRange ? this.texts.t('numberRange', { least: minValue, most: maxValue }) : '';
  });

  constructor() {
    tellWrong(() => !!this.problem());
  }

  protected readonly phoneNumber = (text: string) => {
    const { defaultValue, maxLength } = this.field();
    return phoneNumber(text, defaultValue).slice(0, maxLength || undefined);
  };

  protected set(value: unknown) {
    this.value.set(value as V);
  }
}
