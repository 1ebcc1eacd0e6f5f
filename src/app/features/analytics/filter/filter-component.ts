import { Component, inject, input, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { funnel, funnelOutline } from 'ionicons/icons';
import { MixPanelService } from '@core/analytics/mix-panel.service';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import type { filterConfig } from '../data/filter.records';
import type { pageSection } from '../data/section.records';

addIcons({ funnel, funnelOutline });

/** The button of a title bar that leads to the filter page, and tells what the user has applied there. */
@Component({
  selector: 'filter-component',
  imports: [IonIcon, MixpanelListener, TextPipe],
  template: `
    <button
      class="icon-button"
      type="button"
      name="Click Filter Dashboard "
      mixpanellistener
      [attr.aria-label]="'Filters' | t"
      (click)="goToFilter()"
    >
      <ion-icon aria-hidden="true" [name]="filter().applied ? 'funnel' : 'funnel-outline'" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
    }
    ion-icon {
      pointer-events: none;
    }
  `,
})
export class FilterComponent {
  /** The filter in force. */
  readonly filter = input.required<filterConfig>();
  /** What clearing returns to. */
  readonly baseFilter = input<filterConfig>();
  /** The widget, when the filter is its own. */
  readonly metadata = input<pageSection>();
  readonly filterResults = output<filterConfig>();

  private readonly mixPanelService = inject(MixPanelService);
  private readonly navigator = inject(Navigator);

  protected goToFilter() {
    if (!this.metadata()) this.mixPanelService.logEvent('Click_Filter_Dashboard');
    return this.navigator.push('DashboardFilterPage', {
      filter: this.filter(),
      baseFilter: this.baseFilter() ?? this.filter(),
      metadata: this.metadata(),
      apply: filter => this.filterResults.emit(filter),
    });
  }
}
