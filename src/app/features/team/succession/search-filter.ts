import { Component, inject, input, model, signal } from '@angular/core';
import { funnelOutline } from 'ionicons/icons';
import { Timer } from '@core/dates/timer';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonIcon } from '@core/ionic';
import { TextPipe } from '@core/texts/texts';
import { SearchField } from '@ui/lists/search-field';
import { afterSearch, type Query } from './succession.rules';

addIcons({ funnelOutline });

const searchPause = 300;

/** Narrows a list of nominees by name, or by the boxes of the grid. Each of the two puts an end to the other. */
@Component({
  selector: 'search-filter',
  imports: [IonIcon, SearchField, TextPipe],
  host: { class: 'line' },
  template: `
    <search-field class="grow" [text]="searchKey()" (textChange)="onSearchInput($event)" />
    <button class="icon-button" type="button" (click)="openFiltersModal()">
      <span class="unseen">{{ 'filterByGrid' | t }}</span>
      <ion-icon name="funnel-outline" aria-hidden="true" />
      @if (query().positions?.length; as filtersNum) {
        <span class="badge">{{ filtersNum }}</span>
      }
    </button>
  `,
})
export class SearchFilter {
  /** The names of the boxes, from position 1. */
  readonly filterValues = input.required<string[]>();
  readonly query = model.required<Query>();

  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly searchKey = signal('');
  private readonly pause = new Timer();

  protected onSearchInput(text: string) {
    this.searchKey.set(text);
    this.pause.start(searchPause, () => this.query.update(query => afterSearch(query, text.trim())));
  }

  /** To cancel is to clear the filter; to tap beside the question is not. */
  protected async openFiltersModal() {
    const boxes = this.filterValues().map((text, index) => ({ text, value: String(index + 1) }));
    const selectedFilters = this.query().positions?.map(String) ?? [];
    const ticked = await this.reusableUtils.pickSome('9 Box Grid Qudarants', boxes, selectedFilters, 'apply', []);
    if (!ticked) return;
    this.pause.stop();
    this.searchKey.set('');
    this.query.set({ positions: ticked.length ? ticked.map(Number) : undefined });
  }
}
