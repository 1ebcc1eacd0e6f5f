import { Component, computed, inject } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { ColonPipe, TextPipe, Texts } from '@core/texts/texts';
import { ChartView } from '@ui/chart/chart-view';
import { ListState } from '@ui/lists/list-state';
import { dateFormat } from '../data/date-utils';
import type { pageSection } from '../data/section.records';
import { WidgetFrame } from '../widgets/frame/widget-frame';
import { StatusDot } from '../widgets/table/status-dot';
import { WidgetParent } from '../widgets/widget-parent';
import { ContestDataService } from './contest-data.service';
import { contestConfig } from './contest.records';
import {
  chartOf,
  contestPeriod,
  type ContestRow,
  contestRows,
  getSummary,
  hasCharts,
  hasSeveralTargets,
} from './contest.rules';

/** Where the user stands in a contest: the reward, or the measures as figures or charts. */
@Component({
  selector: 'widget-contest',
  imports: [ChartView, ColonPipe, ListState, StatusDot, TextPipe, WidgetFrame],
  templateUrl: './widget-contest.html',
})
export class WidgetContest {
  protected readonly widget = inject(WidgetParent);
  private readonly contestDataService = inject(ContestDataService);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);

  protected readonly config = computed(() => contestConfig(this.widget.section()));
  protected readonly contestDate = computed(() => contestPeriod(this.widget.section()));
  protected readonly contest = latest(this.widget.section, section => this.reusableUtils.told(this.load(section)));

  protected readonly entry = computed(() => this.contest.value()?.entry);
  protected readonly reward = computed(() => this.entry()?.[this.config().rewardType ?? 'current']);
  protected readonly dateSummary = computed(() => {
    const dv = this.entry()?.dv;
    return dv ? this.texts.t('contestAsOf', { date: dateFormat(dv) }) : '';
  });
  protected readonly rows = computed(() => {
    const { contestType, chart_summary } = this.config();
    const [section, rules] = [this.widget.section(), this.contest.value()?.rules ?? []];
    if (contestType !== 'scoreCard' && !hasCharts(contestType)) return [];
    const showSummary = hasSeveralTargets(contestType) && chart_summary?.enable;
    return contestRows(section, this.entry()).map(row => ({
      ...row,
      gdata: hasCharts(contestType) && !row.isText ? chartOf(section, row, rules, this.widget.labels()) : undefined,
      summary: showSummary ? getSummary(chart_summary.summary, row, key => this.texts.t(key)) : '',
    }));
  });
  protected readonly noData = computed(
    () =>
      this.contest.state() === 'ready' && (this.config().contestType === 'text' ? !this.reward()?.name : !this.rows().length),
  );

  protected showTrend({ fullName, metadata, contestRewardData }: ContestRow) {
    void this.navigator.push('widget_linked_analysis_page', {
      metadata: this.widget.section(),
      header: this.widget.header(),
      filters: [],
      parentWidget: { filter: {}, clicked: [] },
      virtualWidget: { rowData: { fullName, metadata, contestRewardData }, contestData: this.config().contestData },
    });
  }

  protected describe(description: string, event: Event) {
    void this.navigator.openPopover('tooltipPopover', { description }, event);
  }

  private async load(section: pageSection) {
    const [entry, rules] = await Promise.all([
      this.contestDataService.contestWidget(section),
      hasSeveralTargets(contestConfig(section).contestType) ? this.contestDataService.contestRewardRule(section) : [],
    ]);
    return { entry, rules };
  }
}
