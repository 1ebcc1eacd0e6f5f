/*
 * Shows people as pills and tells the parent the id of the one whose removal was tapped. The pill
 * list works with positions, so names, fixed marks and the tapped index must all follow the order
 * of `tags`.
 */
import { Component, computed, input, output } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { PillList } from '@ui/lists/pill-list';

/** Names of which only some can be taken away. */
@Component({
  selector: 'name-tags',
  imports: [PillList],
  host: { '[hidden]': '!tags().length' },
  template: '<pill-list action="remove" [names]="names()" [fixed]="fixed()" (tapped)="remove.emit(tags()[$event].id!)" />',
})
export class NameTags {
  readonly tags = input.required<{ id?: number; displayName?: string; canDelete?: boolean }[]>();
  readonly remove = output<number>();

  protected readonly names = computed(() => this.tags().map(tag => plainText(tag.displayName)));
  /**
   * An empty array adds nothing in `flatMap`, so the indexes of tags without `canDelete` remain:
   * flags true, undefined, true give [1].
   */
  protected readonly fixed = computed(() => this.tags().flatMap((tag, index) => (tag.canDelete ? [] : index)));
}
