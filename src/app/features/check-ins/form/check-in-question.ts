import { Component, computed, inject, input, model } from '@angular/core';
import type { FormField } from '@core/records/form-field';
import { Texts } from '@core/texts/texts';
import { FormFieldControl } from '@ui/forms/form-field';
import type { Problem } from '@ui/forms/form.rules';
import { chosenOptions, optionsOf } from '../answers/answers.rules';
import type { CheckInFormField } from '../check-in.records';
import { maxCharLimit, newFieldName } from './form.rules';

/** A box without options would be one to tick for the question itself. */
function controlOf(kind: CheckInFormField['fieldType'], options: number): FormField['fieldType'] {
  if (kind === 'text') return 'textarea';
  return kind === 'checkbox' && !options ? 'radio' : kind;
}

/** One question of a template, or a follow-up. Whatever its kind, its answer is a text. */
@Component({
  selector: 'check-in-question',
  imports: [FormFieldControl],
  host: { class: 'card' },
  template: `
    <form-field
      class="question"
      [attr.id]="field().fieldType === 'list' ? 'checkInOptions' : null"
      [field]="control()"
      [problem]="problem()"
      [value]="value()"
      (valueChange)="set($event)"
    />
  `,
})
export class CheckInQuestion {
  readonly field = input.required<CheckInFormField>();
  /** "3." or "3.2." */
  readonly number = input.required<string>();
  readonly answer = model.required<string>();
  readonly problem = input<Problem>();

  private readonly texts = inject(Texts);
  private readonly fieldName = newFieldName();

  protected readonly control = computed((): FormField => {
    const { title, fieldType, isMandatory } = this.field();
    const menu = optionsOf(this.field()).map(({ name }) => ({ name, value: name }));
    return {
      fieldName: this.fieldName,
      fieldType: controlOf(fieldType, menu.length),
      title: `${this.number()} ${this.texts.t(title)}`,
      placeholder: 'enterYourAns',
      isMandatory,
      maxLength: maxCharLimit,
      countsLast: 200,
      menu,
      days: { pattern: 'DD MMM YYYY' },
    };
  });
  protected readonly value = computed(() =>
    this.field().fieldType === 'checkbox' ? chosenOptions(this.field(), this.answer()).map(({ name }) => name) : this.answer(),
  );

  protected set(value: string | string[]) {
    this.answer.set([value].flat().join(','));
  }
}
