import { Component, computed, inject, input } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { lockClosedOutline, warning } from 'ionicons/icons';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { ColonPipe, TextPipe } from '@core/texts/texts';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { FiltersService } from '../../data/filters.service';
import { componentsOf, noDataText } from '../../data/section.rules';
import { WidgetTools } from '../tools/widget-tools';
import { WidgetParent } from '../widget-parent';
import { getId } from '../widget.rules';
import { ShareWidget } from './share-widget';

addIcons({ lockClosedOutline, warning });

/** The card around a widget: title and period, the content or what stands in its place, notes and sharing. */
@Component({
  selector: 'widget-frame',
  imports: [ColonPipe, IonIcon, ShareWidget, TextPipe, WidgetTools],
  hostDirectives: [MixpanelListener],
  templateUrl: './widget-frame.html',
  styleUrl: './widget-frame.css',
  host: {
    class: 'card',
    '[attr.name]': "leadsOn() ? 'View Widget' : null",
    '[class.leads-on]': 'leadsOn()',
    '[class.coloured]': 'color()',
    '[class.bare]': 'isBare()',
    '[style.background-color]': 'bgColor()',
    '[style.color]': 'color()',
    '(click)': 'open($event)',
  },
})
export class WidgetFrame {
  readonly noData = input(false);
  /** Some of the figures are missing. */
  readonly hasGaps = input(false);
  /** Its page has rows for which the card has no room. */
  readonly hasMore = input(false);
  /** Having nothing to show is worth a warning. */
  readonly warns = input(true);
  /** Its page turns the screen. */
  readonly isLandscape = input(false);
  /** A tap opens the widget's page. Default: on cards. */
  readonly opens = input<boolean>();
  /** In the place of the section's title, for one of several cards. */
  readonly header = input<string>();
  /** A contest has periods of its own. */
  readonly contestDate = input<string>();
  readonly dateSummary = input<string>();
  readonly hasHeader = input(true);
  readonly hasPeriod = input(true);
  readonly hasStrip = input(true);
  readonly bgColor = input<string>();
  readonly color = input<string>();

  protected readonly widget = inject(WidgetParent);
  private readonly filtersService = inject(FiltersService);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly id = computed(() => getId(this.widget.section().id, this.widget.renderType(), this.widget.isInsight()));
  /** Alone on its page, a widget has its title in the title bar, which is not in a picture of it. */
  protected readonly title = computed(
    () => this.header() ?? (this.widget.isAlone() && !this.widget.isAnnotateActive() ? '' : this.widget.header()),
  );
  protected readonly hasHeading = computed(() => this.hasHeader() && !this.widget.hideHeader() && !!this.title());
  protected readonly period = computed(() =>
    this.hasPeriod() && this.widget.config().date_summary?.enable !== false
      ? (this.dateSummary() ?? this.widget.dateSummary())
      : '',
  );
  protected readonly isBare = computed(() => {
    const { isCard, isInsight, isSharedCard, config } = this.widget;
    return isCard() && !this.bgColor() && (isSharedCard() || (isInsight() && !!config().isInfoCard));
  });
  protected readonly hasTools = computed(() => !this.widget.isInsight() && !this.widget.isLocked());
  protected readonly leadsOn = computed(() => (this.opens() ?? this.widget.isCard()) && !this.widget.isLocked());

  private readonly hasFailed = computed(() => {
    const section = this.widget.section();
    const answer = section.content ?? componentsOf(section)[0]?.content;
    return answer?.success === false || answer?.response?.success === false;
  });
  protected readonly noDataText = computed(() => (this.hasFailed() ? 'widgetFailed' : noDataText(this.widget.section())));

  /** Key of what the warning on a dashboard's card has to say. */
  protected readonly warning = computed(() => {
    const { widget } = this;
    if (widget.renderType() !== 1 || widget.isLocked() || widget.isInsight()) return undefined;
    if (this.filtersService.invalidWidgets()[widget.section().pageSectionCode ?? '']) return 'widgetIsInvalid';
    return (this.noData() && this.warns()) || this.hasGaps() ? 'widgetLacksData' : undefined;
  });

  protected open({ target }: Event) {
    // A tap on the strip has to get here all the same, to be counted.
    if (this.leadsOn() && !(target as Element).closest('share-widget')) this.widget.openWidgetPage(this.isLandscape());
  }

  protected showInvalidDataModal(event: Event, message: string) {
    event.stopPropagation();
    void this.reusableUtils.alert(this.widget.header(), message);
  }
}
