import { Component, computed, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { FilterForm } from '@ui/lists/filter-form';
import { CloseButton } from '@ui/page/close-button';

@Component({
  selector: 'page-filter-skills-modal',
  imports: [CloseButton, FilterForm, TextPipe],
  template: `
    <filter-form
      heading="Filter Skills"
      [options]="types()"
      [ticked]="params().payload"
      (applied)="closeWith($event)"
      (cancelled)="closeWith()"
    >
      <close-button />
      <h2>{{ 'Skill type' | t }}</h2></filter-form
    >
  `,
})
export class FilterSkillsModalPage {
  /** The types that are chosen, and all that there are. */
  readonly params = input.required<{ payload: string[]; skillTypes: string[] }>();
  readonly closeWith = closer<string[]>();

  protected readonly types = computed(() => this.params().skillTypes.map(value => ({ value, name: value })));
}
