import { Component, computed, input, model } from '@angular/core';
import type { FormField } from '@core/records/form-field';
import { FormFieldControl } from '@ui/forms/form-field';
import type { Problem } from '@ui/forms/form.rules';
import { maxCharLimit, newFieldName } from './form/form.rules';

/** Room for somebody's own words. */
@Component({
  selector: 'comment-box',
  imports: [FormFieldControl],
  template: '<form-field class="question" [field]="field()" [problem]="problem()" [(value)]="text" />',
})
export class CommentBox {
  readonly text = model.required<string>();
  /** Text key. */
  readonly label = input.required<string>();
  readonly isMandatory = input(false);
  readonly problem = input<Problem>();

  private readonly fieldName = newFieldName();

  protected readonly field = computed((): FormField => ({
    fieldName: this.fieldName,
    fieldType: 'textarea',
    title: this.label(),
    placeholder: 'writeComments',
    isMandatory: this.isMandatory(),
    maxLength: maxCharLimit,
    countsLast: 200,
  }));
}
