import { Component, computed, inject, model } from '@angular/core';
import type { TargetType } from '@core/records/scorecard';
import { Session } from '@core/server/session';
import { TextPipe } from '@core/texts/texts';
import { targetTypes } from './kpi.rules';

/** How the actuals of a KPI become that of the year. */
@Component({
  selector: 'target-type-field',
  imports: [TextPipe],
  host: { class: 'field', '[hidden]': '!offered().length' },
  template: `
    <label for="targetType">{{ 'selectTargetType' | t }}</label>
    <select #choice id="targetType" class="control" (change)="value.set(offered().at(choice.selectedIndex) ?? value())">
      @for (type of offered(); track type) {
        <option [selected]="type === value()">{{ type | t }}</option>
      }
      @if (isOther()) {
        <option hidden selected>{{ value() || 'select' | t }}</option>
      }
    </select>
  `,
})
export class TargetTypeField {
  readonly value = model.required<TargetType | undefined>();

  private readonly session = inject(Session);

  protected readonly offered = computed(() => targetTypes(this.session.employee()).offered);
  /** The KPI keeps a type that is offered no more, until another is chosen. */
  protected readonly isOther = computed(() => !this.offered().some(type => type === this.value()));
}
