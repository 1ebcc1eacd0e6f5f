/*
 * Derives read-only signals from the form and the field it is given, so that a subclass follows
 * each change of the draft or of the field states by itself.
 */
import { computed, Directive, input } from '@angular/core';
import type { Field } from './fields.rules';
import type { KpiForm } from './kpi-form';

/** Shows one of a few fields that belong together. */
@Directive()
export abstract class FieldGroup {
  readonly form = input.required<KpiForm>();
  readonly field = input.required<Field>();

  protected readonly draft = computed(() => this.form().draft());
  protected readonly scorecard = computed(() => this.form().context.scorecard);
  protected readonly isNew = computed(() => this.form().context.mode === 'create');
  /**
   * False for a hidden field too, so this alone does not tell that a field can be edited.
   */
  protected readonly locked = computed(() => this.form().fields()[this.field()] === 'locked');
}
