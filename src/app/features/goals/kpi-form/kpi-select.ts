import { afterRenderEffect, Component, computed, type ElementRef, input, output, signal, viewChild } from '@angular/core';
import { VariantTextPipe } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { type Named, notChosen } from '../goal.records';

export interface Choice<V> {
  value: V;
  name: string;
  /** Of the element. */
  id?: string;
  isDisabled?: boolean;
  /** Stands in the field until something is chosen, but is no choice itself. */
  isHidden?: boolean;
}

export const choicesOf = (list: Named[] | null | undefined): Choice<number>[] =>
  (list ?? []).map(({ id, name }) => ({ value: id, name }));

export const noChoice = (name: string, id?: string): Choice<number> => ({ value: notChosen, name, id });

/** One of a list, under its label. It always shows `value`, also when that has not followed the choice. */
@Component({
  selector: 'kpi-select',
  imports: [VariantTextPipe],
  host: { class: 'field' },
  template: `
    <label [for]="controlId()" [class.mandatory]="mandatory()">{{ label() | tv }}</label>
    <select #list class="control" [id]="controlId()" [disabled]="disabled()" (change)="take(list.selectedIndex)">
      @for (choice of choices(); track $index) {
        <option [attr.id]="choice.id" [value]="choice.value" [disabled]="!!choice.isDisabled" [hidden]="!!choice.isHidden">
          {{ choice.name }}
        </option>
      }
    </select>
  `,
})
export class KpiSelect<V extends string | number> {
  readonly controlId = input.required<string>();
  /** Variant key. */
  readonly label = input.required<string>();
  readonly choices = input.required<Choice<V>[]>();
  readonly value = input<V | null>();
  readonly mandatory = input(false);
  readonly disabled = input(false);
  readonly chosen = output<V>();

  private readonly list = viewChild.required<ElementRef<HTMLSelectElement>>('list');
  private readonly changes = signal(0);
  private readonly place = computed(() => this.choices().findIndex(({ value }) => isSame(value, this.value() ?? notChosen)));

  constructor() {
    afterRenderEffect(() => {
      this.changes();
      this.choices();
      this.list().nativeElement.selectedIndex = this.place();
    });
  }

  protected take(place: number) {
    this.changes.update(count => count + 1);
    this.chosen.emit(this.choices()[place].value);
  }
}
