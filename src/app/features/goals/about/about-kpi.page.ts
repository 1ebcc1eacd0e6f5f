import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { createOutline, trashOutline } from 'ionicons/icons';
import { latest } from '@core/lists/latest';
import { leaver } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { Scorecard } from '@core/records/scorecard';
import { Texts } from '@core/texts/texts';
import { ScaleBadge } from '@ui/kpi/scale-badge';
import { pageParts } from '@ui/page/page-parts';
import { FigurePipe } from '@ui/text/figure';
import { Markup } from '@ui/text/markup';
import { GoalSettingProvider } from '../goal-setting.provider';
import { KpiActions } from '../sheet/kpi-actions';
import { factsOf, levelsOf, timingOf } from './about-kpi.rules';

addIcons({ createOutline, trashOutline });

interface AboutKpiParams {
  /** Its id. */
  kpi: number;
  scorecard: Scorecard;
  persName?: string;
  /** It is the user's own, and can be edited and deleted from here. */
  canChange?: boolean;
}

/** Everything that a scorecard holds about one KPI. */
@Component({
  selector: 'about-kpi',
  imports: [pageParts, FigurePipe, Markup, NgTemplateOutlet, ScaleBadge],
  templateUrl: './about-kpi.page.html',
  styles: `
    .targets {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: calc(3 * var(--step));
      padding: calc(4 * var(--step));
      border-top: 1px solid var(--line);
      background: var(--shade);
    }
    .page {
      overflow-wrap: anywhere;
    }
  `,
})
export class AboutKpi {
  readonly params = input.required<AboutKpiParams>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly kpiActions = inject(KpiActions);
  private readonly leave = leaver();
  private readonly texts = inject(Texts);

  protected readonly kpiData = latest(this.params, ({ kpi }) => this.goalSettingProvider.getKpiInfo(kpi), returns());
  protected readonly shown = computed(() => {
    const kpi = this.kpiData.value();
    const translate = (key: string) => this.texts.t(key);
    return (
      kpi && {
        kpi,
        facts: factsOf(kpi, this.params().persName, translate),
        levels: levelsOf(kpi),
        timing: timingOf(kpi, translate),
      }
    );
  });

  protected updateKpi() {
    return this.kpiActions.updateKpi(this.params().kpi, this.params().scorecard, !!this.kpiData.value()?.groupName);
  }

  protected async deleteKPIGetCount() {
    if (await this.kpiActions.deleteKpi(this.params().kpi)) await this.leave();
  }
}
