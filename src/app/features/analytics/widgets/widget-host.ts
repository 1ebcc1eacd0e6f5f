import { Component, computed, forwardRef } from '@angular/core';
import { ContestTransaction } from '../contests/contest-transaction';
import { WidgetContest } from '../contests/widget-contest';
import { WidgetChart } from './chart/widget-chart';
import { WidgetCustom } from './custom/widget-custom';
import { WidgetFrame } from './frame/widget-frame';
import { WidgetGrid } from './grid/widget-grid';
import { WidgetMap } from './map/widget-map';
import { OneRComponent } from './oner/one-r';
import { WidgetScorecard } from './scorecard/widget-scorecard';
import { WidgetSummaries } from './summary/widget-summaries';
import { WidgetText } from './text/widget-text';
import { TransactionalWidget } from './transactional/transactional-widget';
import { WidgetParent } from './widget-parent';
import { identifyType } from './widget.rules';

/** Draws any section. The widget inside finds everything that it needs with `inject(WidgetParent)`. */
@Component({
  selector: 'widget',
  imports: [
    ContestTransaction,
    OneRComponent,
    TransactionalWidget,
    WidgetChart,
    WidgetContest,
    WidgetCustom,
    WidgetFrame,
    WidgetGrid,
    WidgetMap,
    WidgetScorecard,
    WidgetSummaries,
    WidgetText,
  ],
  providers: [{ provide: WidgetParent, useExisting: forwardRef(() => WidgetHost) }],
  template: `
    @switch (isLocked() ? 'locked' : type()) {
      @case ('chart') {
        <widget-pivot-chart />
      }
      @case ('map') {
        <widget-google-mp />
      }
      @case ('grid') {
        <widget-pivot-grid />
      }
      @case ('transactional') {
        <widget-transactional />
      }
      @case ('oner') {
        <widget-oner />
      }
      @case ('scorecard') {
        <widget-scorecard />
      }
      @case ('summary') {
        <widget-summaries />
      }
      @case ('text') {
        <widget-text />
      }
      @case ('custom') {
        <widget-custom />
      }
      @case ('contest') {
        <widget-contest />
      }
      @case ('teamContest') {
        <contest-transaction />
      }
      @default {
        <widget-frame />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: calc(3 * var(--step));
      min-width: 0;
      min-height: 0;
    }
    :host > :not(widget-frame) {
      display: contents;
    }
  `,
})
export class WidgetHost extends WidgetParent {
  protected readonly type = computed(() => identifyType(this.section()));
}
