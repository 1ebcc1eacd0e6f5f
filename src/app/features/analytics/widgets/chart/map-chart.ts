import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { informationCircleOutline } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { TextPipe } from '@core/texts/texts';
import { toggled } from '@core/values/lists';
import { addIcons, IonIcon } from '@core/ionic';
import type { TappedPoint } from '@ui/chart/chart-description';
import { ChartView } from '@ui/chart/chart-view';
import type { ChartConfig, WidgetDescription } from '../../charts/chart.records';
import { pageSizeListGenerator, withEntries } from '../../charts/map-chart';
import type { ChartFilter } from '../../data/filter.records';
import { Pagination } from '../frame/pagination';

addIcons({ informationCircleOutline });

/** A map with its legend, whose entries can be switched off. Markers come a page at a time. */
@Component({
  selector: 'map-chart',
  imports: [IonIcon, ChartView, NgTemplateOutlet, Pagination, TextPipe],
  templateUrl: './map-chart.html',
  styleUrl: './map-chart.css',
  host: { class: 'stack' },
})
export class MapChart {
  readonly map = input.required<WidgetDescription>();
  readonly config = input.required<ChartConfig>();
  readonly mode = input.required<'card' | 'page'>();
  readonly height = input.required<number>();
  readonly point = output<TappedPoint<ChartFilter[]>>();

  protected readonly reusableUtils = inject(ReusableUtils);

  protected readonly entries = computed(() => [...(this.map().legendMap ?? [])].map(([name, entry]) => ({ name, ...entry })));
  protected readonly isPaged = computed(() => this.map().mapLegendType === 'mappoint');
  protected readonly paging = linkedSignal({ source: this.entries, computation: () => ({ page: 1, pageSize: 25 }) });
  protected readonly pageSizeArray = computed(() => pageSizeListGenerator(this.entries().length));
  protected readonly legend = computed(() => {
    const { page, pageSize } = this.paging();
    return this.isPaged() ? this.entries().slice((page - 1) * pageSize, page * pageSize) : this.entries();
  });

  protected readonly hidden = signal<string[]>([]);
  protected readonly shown = computed(() => {
    const names = this.legend().map(({ name }) => name);
    return withEntries(
      this.map(),
      names.filter(name => !this.hidden().includes(name)),
    );
  });

  protected readonly hasTable = computed(() => {
    const { legend, showSummaryTable } = this.config();
    return !!showSummaryTable && !!legend && legend.legendType === 'dimension';
  });
  protected readonly showTable = signal(false);

  protected legendClick(name: string) {
    this.hidden.update(names => toggled(names, name));
  }
}
