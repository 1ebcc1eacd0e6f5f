import { Component, input } from '@angular/core';
import type { PagedList } from '@core/lists/paged-list';
import { LoadMore } from './load-more';

/** Stands behind the last row of a long list and fetches more in good time. Says so when that does not come. */
@Component({
  selector: 'list-end',
  imports: [LoadMore],
  template: `
    @if (list().stalled() || (list().more() && list().items().length)) {
      <load-more [attr.id]="scrollId()" [reach]="1200" [load]="list().next" [stalled]="list().stalled()" />
    }
  `,
})
export class ListEnd {
  readonly list = input.required<PagedList<unknown>>();
  /** Id of the element that waits for the end to come near. */
  readonly scrollId = input<string>();
}
