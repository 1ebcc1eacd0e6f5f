import { Component, computed, inject, input } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { warningOutline } from 'ionicons/icons';
import { TextPipe } from '@core/texts/texts';
import { decoded } from '@core/values/encoded';
import { Markup } from '@ui/text/markup';
import { Catalogue } from '../data/catalogue';
import { type DashboardMeta, pageErrorFlags } from '../data/dashboard.records';
import type { filterConfig } from '../data/filter.records';
import { readRecord } from '../data/section.rules';
import { DashboardFilterSummary } from '../filter/filter-summary';
import { getDimSummary } from '../filter/summary.rules';
import { RatingScale } from './rating-scale';

addIcons({ warningOutline });

/** What stands above the widgets: faults, the designer's introduction, the legend and the filter in words. */
@Component({
  selector: 'dashboard-head',
  imports: [DashboardFilterSummary, IonIcon, Markup, RatingScale, TextPipe],
  template: `
    @if (pageHasErrors()) {
      <p class="card line bad error-msg" role="alert">
        <ion-icon name="warning-outline" aria-hidden="true" />
        {{ (isAdmin() ? 'dashboardIssuesForAdmin' : 'dashboardIssues') | t }}
      </p>
    }
    @if (config().headerCard?.enabled && (header() || description())) {
      <section class="card">
        @if (header()) {
          <div class="title" role="heading" aria-level="2" [markup]="header()"></div>
        }
        <div class="written soft" [markup]="description()"></div>
      </section>
    }
    @if (showScale() || showFilterSummary()) {
      <section class="card flush">
        @if (showScale()) {
          <widget-rating-scale [scale]="scale()" [dashboardMetaData]="dashboard().metadata" />
        }
        @if (showFilterSummary()) {
          <dashboard-filter-summary [filter]="filter()" [isRatingScale]="showScale()" />
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .error-msg {
      display: flex;
    }
  `,
})
export class DashboardHead {
  readonly dashboard = input.required<DashboardMeta>();
  readonly filter = input<filterConfig>();
  readonly isAdmin = input(false);

  protected readonly scale = inject(Catalogue).scale;
  protected readonly config = computed(() => readRecord(this.dashboard().metadata));
  protected readonly header = computed(() => this.config().headerCard?.header ?? '');
  protected readonly description = computed(() => decoded(this.config().headerCard?.description ?? '', decodeURI));
  protected readonly pageHasErrors = computed(() => pageErrorFlags.some(flag => this.dashboard().pageErrorData?.[flag]));
  protected readonly showScale = computed(() => !!this.config().scale && this.scale().length > 0);
  /** Filtered figures never stand there without a word. */
  protected readonly showFilterSummary = computed(() => {
    const filter = this.filter();
    return !!filter && (!!filter.applied || getDimSummary(filter).length > 0);
  });
}
