import { Component, input } from '@angular/core';
import { IonInfiniteScroll, IonInfiniteScrollContent } from '@core/ionic';
import type { PagedList } from '@core/lists/paged-list';
import { TextPipe } from '@core/texts/texts';

/** Stands behind the last row of a long list and fetches more in good time. Says so when that does not come. */
@Component({
  selector: 'list-end',
  imports: [IonInfiniteScroll, IonInfiniteScrollContent, TextPipe],
  template: `
    @if (list().stalled()) {
      <div class="centred" role="alert">
        <p class="small soft">{{ 'listFailed' | t }}</p>
        <button class="button clear" type="button" (click)="list().next()">{{ 'retry' | t }}</button>
      </div>
    } @else if (list().more() && list().items().length) {
      <ion-infinite-scroll threshold="1200px" [id]="scrollId()" (ionInfinite)="more($event)">
        <ion-infinite-scroll-content />
      </ion-infinite-scroll>
    }
  `,
})
export class ListEnd {
  readonly list = input.required<PagedList<unknown>>();
  /** Id of the element that waits for the end to come near. */
  readonly scrollId = input('');

  protected async more(event: Event) {
    await this.list().next();
    await (event.target as HTMLIonInfiniteScrollElement).complete();
  }
}
