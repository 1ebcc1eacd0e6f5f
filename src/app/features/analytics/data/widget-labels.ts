/*
 * Builds one table from text key to translated word, and adds the custom period names of the
 * current dashboard to it. The table is a computed value that reads the locale, the texts and the
 * metadata of the dashboard, so readers of `labels` need not ask for a refresh.
 */
import { computed, inject, Injectable } from '@angular/core';
import { Texts } from '@core/texts/texts';
import { readTheSame } from '@core/values/likeness';
import { FiltersService } from './filters.service';
import { readRecord } from './section.rules';

const widgetLabelKeys = [
  ...['name', 'actual', 'target', 'status', 'total', 'dashboardShortActual'],
  ...['dashboardLastYear', 'dashboardLastMonth', 'dashboardLastQuarter', 'dashboardLastWeek', 'dashboardLastDay'],
  ...['dashboardLastHalfYear', 'dashboardLastFiscalYear', 'dashboardLastFiscalHalfYear', 'dashboardLastFiscalQuarter'],
  ...['dashboardLastFiscalMonth', 'dashboardLastFiscalWeek', 'dashboardPreviousPeriod'],
  ...['dashboardShortTarget', 'dashboardShortStatus', 'dashboardShortTrend', 'trend'],
  ...['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'],
  ...['cumulativeDefaultLegend', 'cumulativeYtdLegend'],
];

export type WidgetLabels = Record<string, string>;

/** The words that widgets write into charts and grids, and the names of the dashboard's own periods. */
@Injectable({ providedIn: 'root' })
export class WidgetLangUtils {
  private readonly texts = inject(Texts);
  private readonly filtersService = inject(FiltersService);

  readonly labels = computed<WidgetLabels>(
    () => {
      // The result is taken apart at once, so `readRecord` has to give an object even while no
      // dashboard is open. Without `customRanges` no period names are added.
      const { customRanges } = readRecord(this.filtersService.currentDashboard()?.metadata);
      // The order matters: of two entries with the same key the later one wins, so a custom range
      // whose value is "actual" would replace the translated word.
      return Object.fromEntries([
        ['LOCALE_NAME', this.texts.locale()],
        ...widgetLabelKeys.map(key => [key, this.texts.t(key)]),
        ...(customRanges ?? []).map(({ value, label }) => [value, label]),
      ]);
    },
    // Every chart is made anew when these change.
    { equal: readTheSame },
  );
}
