import {
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  model,
  type OnInit,
  output,
  signal,
  untracked,
} from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronForward, informationCircleOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { toPage } from '@core/lists/page';
import { pagedList } from '@core/lists/paged-list';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import { DashboardMetaService } from '../data/dashboard-meta.service';
import type { DimensionValue, filterConfig, SortType } from '../data/filter.records';
import { FiltersService } from '../data/filters.service';
import { readRecord } from '../data/section.rules';
import { chainAt, includesValue, type LevelPlace, pageSize, selectLevel, valuesRequest, withChoice } from './choices.rules';

addIcons({ chevronForward, informationCircleOutline });

/** The values of one level, to choose from. It keeps them while the level below is open. */
@Component({
  selector: 'level-values',
  imports: [pageParts, SearchField],
  templateUrl: './level-values.html',
  styles: `
    .tools {
      gap: var(--step);
    }
    .tools .button {
      padding-inline: calc(2 * var(--step));
    }
    .icon-button[aria-pressed='true'] {
      background: var(--accent-soft);
    }
    .row {
      gap: 0;
      padding-block: 0;
    }
    label {
      align-self: stretch;
    }
    .row .button {
      gap: var(--step);
      padding-inline: calc(3 * var(--step));
      font-size: var(--size-small);
    }
    .row .button ion-icon {
      font-size: 1rem;
    }
  `,
})
export class LevelValues implements OnInit {
  readonly filter = model.required<filterConfig>();
  readonly place = input.required<LevelPlace>();
  readonly isInFront = input(true);
  readonly relatedMeasures = input<number[]>();
  readonly deeper = output<LevelPlace>();

  private readonly filtersService = inject(FiltersService);
  private readonly metaService = inject(DashboardMetaService);
  protected readonly reusableUtils = inject(ReusableUtils);

  private readonly chain = computed(() => chainAt(this.filter(), this.place()));
  private readonly chosen = computed(() => this.chain()[this.place().depth].chosen);
  private readonly firstSort = computed(
    () => this.level().sortType ?? readRecord(this.filtersService.currentDashboard()?.metadata).sortType,
  );
  protected readonly level = computed(() => this.chain()[this.place().depth].level);
  protected readonly allowMultiselect = computed(() => this.level().multiSelect !== false);
  protected readonly hasDeeper = computed(() => this.place().depth < this.chain().length - 1);
  protected readonly searchInput = signal('');
  protected readonly sortType = linkedSignal(this.firstSort);
  protected readonly list = pagedList((pageNo, keyword) => this.getLevels(pageNo, keyword), { id: value => value.key });
  protected readonly values = computed(() => this.list.items().filter(({ name }) => name?.trim()));
  /** Every member that fits the search is listed, and no other. */
  protected readonly isWhole = computed(() => !this.list.more() && this.list.shownSearch() === this.searchInput().trim());
  protected readonly isChecked = computed(() => this.values().every(value => this.checkIfSelected(value)));

  /** Below a member, the first page comes in the server's own order. */
  private isOpened = true;

  constructor() {
    effect(() => {
      const text = this.searchInput().trim();
      untracked(() => this.list.search(text));
    });
  }

  ngOnInit() {
    this.isOpened = !this.place().depth;
    void this.list.next();
  }

  protected checkIfSelected(value: DimensionValue) {
    return includesValue(this.chosen(), value);
  }

  protected select(value: DimensionValue, isTicked: boolean) {
    this.filter.update(filter => selectLevel(filter, this.place(), value, isTicked));
  }

  protected selectAll(isTicked: boolean) {
    this.filter.update(filter => withChoice(filter, this.place(), isTicked ? this.values() : []));
  }

  protected openBelow(value: DimensionValue) {
    this.select(value, true);
    this.searchInput.set('');
    this.deeper.emit({ ...this.place(), depth: this.place().depth + 1 });
  }

  protected changeSort(sortType: SortType) {
    this.sortType.set(sortType);
    void this.list.reload();
  }

  private async getLevels(pageNo: number, keyword: string) {
    const sortType = this.isOpened ? this.sortType() : undefined;
    const listing = { pageNo, keyword, sortType, relatedMeasures: this.relatedMeasures() };
    const { response } = await this.metaService.dimensionData(valuesRequest(this.filter(), this.place(), listing));
    this.isOpened = true;
    return toPage({ content: response?.data, totalElements: response?.pageInfo?.pagination?.size }, pageNo, 0, pageSize);
  }
}
