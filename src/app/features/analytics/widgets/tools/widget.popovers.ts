/*
 * Small popovers that each get their data through one required `params` input. The menu answers
 * its opener with the chosen value through `closeWith`, while the tooltip and the definition only
 * show a text. The scale switches give no answer: they write into a signal that belongs to the
 * widget, and they stay open for further taps.
 */
import { Component, computed, input, type WritableSignal } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { MenuEntries, type MenuEntry } from '@ui/page/menu-entries';
import type { pageSection } from '../../data/section.records';
import { readConfig } from '../../data/section.rules';
import type { AxisScale } from '../widget-parent';

/**
 * These values travel back to WidgetMenu.showPopover, which compares them as plain strings, so
 * both places have to change together.
 */
type Choice = 'export' | 'annotate';

@Component({
  selector: 'headerCardPopoverPage',
  imports: [MenuEntries],
  template: '<menu-entries [entries]="entries()" (chosen)="closeWith($event)" />',
})
export class HeaderCardPopoverPage {
  readonly params = input.required<{ enableExport: boolean; hideAnnotation: boolean }>();
  readonly closeWith = closer<Choice>();

  /**
   * The order of the tests is the order of the entries. With neither offered the list would be
   * empty, but WidgetMenu then shows no button to open it.
   */
  protected readonly entries = computed(() => {
    const entries: MenuEntry<Choice>[] = [];
    if (this.params().enableExport) entries.push({ value: 'export', text: 'export' });
    if (!this.params().hideAnnotation) entries.push({ value: 'annotate', text: 'annotate' });
    return entries;
  });
}

@Component({ selector: 'tooltipPopover', template: '<p class="page">{{ params().description }}</p>' })
export class TooltipPopover {
  readonly params = input.required<{ description: string }>();
}

@Component({ selector: 'DefinitionPopver', template: '<p class="page centred">{{ description() }}</p>' })
export class DefinitionPopover {
  readonly params = input.required<{ metadata: pageSection }>();

  protected readonly description = computed(() => readConfig(this.params().metadata).description);
}

/** The chart behind it follows at once. */
@Component({
  selector: 'logScale-popover',
  imports: [TextPipe],
  template: `
    @for (axis of params().axisArray; track axis) {
      @let isOn = scale()[axis] === 'logarithmic';
      <button class="row" type="button" role="switch" [attr.aria-checked]="isOn" (click)="changeScaleType(axis, !isOn)">
        <span class="grow stack tight">
          {{ ($count > 1 ? axis : 'switchScale') | t }}
          <span class="small soft">{{ scale()[axis] | t }}</span>
        </span>
        <span class="switch"></span>
      </button>
    }
  `,
})
export class LogScalePopover {
  readonly params = input.required<{
    axisArray: (keyof AxisScale)[];
    /**
     * Owned by the widget, which sets it back to undefined when its section changes.
     */
    selectedScale: WritableSignal<AxisScale | undefined>;
    /** The designer's. */
    scaleType?: string;
  }>();

  /**
   * Until the user has switched something, the signal is undefined and both axes show the
   * designer's scale. Any `scaleType` other than 'logarithmic', also a missing one, counts as
   * linear.
   */
  protected readonly scale = computed((): AxisScale => {
    const { selectedScale, scaleType } = this.params();
    const designed = scaleType === 'logarithmic' ? scaleType : 'linear';
    return selectedScale() ?? { xAxis: designed, yAxis: designed };
  });

  protected changeScaleType(axis: keyof AxisScale, isLogarithmic: boolean) {
    // Stores both axes, so that the untouched one keeps what it showed: with a linear design,
    // switching yAxis on stores xAxis 'linear' and yAxis 'logarithmic'. It has to be a new object,
    // since a signal ignores being set to the same one.
    this.params().selectedScale.set({ ...this.scale(), [axis]: isLogarithmic ? 'logarithmic' : 'linear' });
  }
}
