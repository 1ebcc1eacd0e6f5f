import { Component, computed, input, output } from '@angular/core';
import { chevronBack, chevronForward, playSkipBackOutline, playSkipForwardOutline } from 'ionicons/icons';
import { TextPipe } from '@core/texts/texts';
import { addIcons, IonIcon } from '@core/ionic';

addIcons({ chevronBack, chevronForward, playSkipBackOutline, playSkipForwardOutline });

interface PageChange {
  page: number;
  pageSize: number;
  endPage: number;
}

/** Leads through a list page by page. Whoever places it keeps the page and its size. */
@Component({
  selector: 'pagination',
  imports: [IonIcon, TextPipe],
  templateUrl: './pagination.html',
  styles: `
    :host {
      display: flex;
      align-items: center;
    }
    button:disabled {
      opacity: 0.35;
    }
    .field {
      margin-inline-start: auto;
    }
  `,
})
export class Pagination {
  /** Counted from 1. */
  readonly pageNumber = input.required<number>();
  /** How many entries the whole list has. */
  readonly totalNumbers = input.required<number>();
  readonly pageSize = input.required<number>();
  readonly pageSizeArray = input<readonly number[]>([2, 5, 7, 8, 10]);
  readonly changeEmitter = output<PageChange>();

  protected readonly endPage = computed(() => this.pagesOf(this.pageSize()));
  protected readonly steps = computed(() => {
    const [page, end] = [this.pageNumber(), this.endPage()];
    return [
      { text: 'firstPage', icon: 'play-skip-back-outline', page: 1, isOffered: page > 1 },
      { text: 'previousPage', icon: 'chevron-back', page: page - 1, isOffered: page > 1 },
      { text: 'nextPage', icon: 'chevron-forward', page: page + 1, isOffered: page < end },
      { text: 'lastPage', icon: 'play-skip-forward-outline', page: end, isOffered: page < end },
    ];
  });

  protected onPageChange(page: number, pageSize = this.pageSize()) {
    this.changeEmitter.emit({ page, pageSize, endPage: this.pagesOf(pageSize) });
  }

  private pagesOf(pageSize: number) {
    return Math.max(1, Math.ceil(this.totalNumbers() / pageSize));
  }
}
