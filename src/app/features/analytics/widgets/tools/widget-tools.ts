/*
 * Shows the buttons in a widget's head and opens what belongs to each. Definition and axis scale
 * need the widget's page, the menu needs a dashboard card, and the comparison depends on the
 * config alone. The three dialogs differ in how they report back: the definition only shows
 * something, the scale popover writes straight into the widget's signal, and the comparison
 * returns an answer that leads to a reload.
 */
import { Component, computed, inject, input } from '@angular/core';
import { analyticsOutline, helpCircleOutline, repeat } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { addIcons, IonIcon } from '@core/ionic';
import { WidgetParent } from '../widget-parent';
import { WidgetMenu } from './widget-menu';

addIcons({ analyticsOutline, helpCircleOutline, repeat });

/** The icons in the head of a widget. On its own page the menu stands in the title bar. */
@Component({
  selector: 'widget-tools',
  imports: [IonIcon, TextPipe, WidgetMenu],
  template: `
    @if (widget.isPage() && widget.config().description) {
      <button
        class="icon-button"
        type="button"
        [attr.aria-label]="widget.named('widgetDefinition' | t)"
        (click)="showDefinition($event)"
      >
        <ion-icon name="help-circle-outline" />
      </button>
    }
    @if (widget.config().enableComparision) {
      <button
        class="icon-button repeatIcon"
        type="button"
        [attr.aria-label]="widget.named('compareWith' | t)"
        (click)="openCompare($event)"
      >
        <ion-icon name="repeat" />
      </button>
    }
    @if (widget.isPage() && axes().length) {
      <button class="icon-button" type="button" [attr.aria-label]="widget.named('axisScale' | t)" (click)="chooseScale($event)">
        <ion-icon name="analytics-outline" />
      </button>
    }
    @if (widget.renderType() === 1) {
      <widget-menu [widget]="widget" [noData]="noData()" />
    }
  `,
  styles: ':host { display: flex; margin: calc(-2.5 * var(--step)); margin-inline-start: 0; color: var(--text-soft); }',
})
export class WidgetTools {
  readonly noData = input(false);

  protected readonly widget = inject(WidgetParent);
  private readonly navigator = inject(Navigator);

  /**
   * A kind without `axes` counts as having none, which hides the scale button.
   */
  protected readonly axes = computed(() => this.widget.kind().axes?.(this.widget.section()) ?? []);

  protected showDefinition(event: Event) {
    event.stopPropagation();
    void this.navigator.openPopover('DefinitionPopver', { metadata: this.widget.section() }, event);
  }

  protected chooseScale(event: Event) {
    event.stopPropagation();
    const { scale, config } = this.widget;
    // `selectedScale` is the signal itself and not its value, so the popover can read it and set
    // it. Calling it here would cut the popover off from the widget.
    const params = { axisArray: this.axes(), selectedScale: scale, scaleType: config().scaleType };
    void this.navigator.openPopover('logScale-popover', params, event);
  }

  protected async openCompare(event: Event) {
    event.stopPropagation();
    // The comparison in force goes along, so that the modal opens with it selected.
    const { compare, tsd, ted } = this.widget.filter();
    const chosen = await this.navigator.openModal('comparePopup', { compare, tsd, ted });
    // Leaving without an answer starts no reload. Otherwise the answer is laid over the filter,
    // which is read anew after the modal: { compare: 'LYPP' } replaces only `compare`, and all
    // other settings stay.
    if (chosen) await this.widget.updateFilters({ ...this.widget.filter(), ...chosen });
  }
}
