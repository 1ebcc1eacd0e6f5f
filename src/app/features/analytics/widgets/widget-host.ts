/*
 * Turns a section into the widget that draws it: the kind found for the section names the
 * component, and a locked section gets just a frame. The host provides itself as WidgetParent, so
 * the component inside needs no inputs and shares the host's state by injecting it. The forwardRef
 * is needed because the decorator names the class before it is defined.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, computed, forwardRef, ViewEncapsulation } from '@angular/core';
import { WidgetFrame } from './frame/widget-frame';
import { widgetKind } from './widget-kinds';
import { WidgetParent } from './widget-parent';

/** Draws any section. */
@Component({
  selector: 'widget',
  imports: [NgComponentOutlet, WidgetFrame],
  providers: [{ provide: WidgetParent, useExisting: forwardRef(() => WidgetHost) }],
  template: `
    @if (isLocked()) {
      <widget-frame />
    } @else {
      <ng-container *ngComponentOutlet="kind().component" />
    }
  `,
  // The styles reach the widget inside, which no template names.
  encapsulation: ViewEncapsulation.None,
  styles: `
    widget {
      display: flex;
      flex-direction: column;
      gap: calc(3 * var(--step));
      min-width: 0;
      min-height: 0;
    }
    widget > :not(widget-frame) {
      display: contents;
    }
  `,
})
export class WidgetHost extends WidgetParent {
  /**
   * Follows `section`, so a reload that brings another type also swaps the component. If the kind
   * stays the same, so does the component, and it keeps its state.
   */
  readonly kind = computed(() => widgetKind(this.section()));
}
