import { Component, computed, forwardRef, input } from '@angular/core';
import { WidgetChart } from './chart/widget-chart';
import { WidgetFrame } from './frame/widget-frame';
import { WidgetMap } from './map/widget-map';
import { WidgetParent } from './widget-parent';
import { identifyType } from './widget.rules';

/** Draws any section. The widget inside finds everything that it needs with `inject(WidgetParent)`. */
@Component({
  selector: 'widget',
  imports: [WidgetChart, WidgetMap, WidgetFrame],
  providers: [{ provide: WidgetParent, useExisting: forwardRef(() => WidgetHost) }],
  template: `
    @switch (isLocked() ? 'locked' : type()) {
      @case ('chart') {
        <widget-pivot-chart />
      }
      @case ('map') {
        <widget-google-mp />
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
  /** The dashboard of the section. */
  readonly parent = input<unknown>();

  readonly type = computed(() => identifyType(this.section()));
}
