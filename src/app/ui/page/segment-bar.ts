import { afterRenderEffect, Component, ElementRef, inject, input, model, output } from '@angular/core';
import { VariantTextPipe } from '@core/texts/texts';

export interface Segment<V> {
  value: V;
  /** Text key, or the text itself. */
  label: string;
  count?: number;
  disabled?: boolean;
  id?: string;
  /** What the analytics call it. */
  name?: string;
}

/**
 * Several ways to look at one screen. More than fit can be pushed sideways. With the class `chips`, what one of them is
 * narrowed to.
 */
@Component({
  selector: 'segment-bar',
  imports: [VariantTextPipe],
  host: { class: 'segment', role: 'tablist' },
  template: `
    @for (segment of segments(); track segment.value) {
      <button
        type="button"
        role="tab"
        [attr.id]="segment.id"
        [attr.name]="segment.name"
        [attr.aria-selected]="segment.value === value()"
        [class.active]="segment.value === value()"
        [class.disabled]="segment.disabled"
        [disabled]="segment.disabled"
        (click)="segment.value === value() ? again.emit() : value.set(segment.value)"
      >
        <span class="one-line">{{ segment.label | tv }}</span>
        @if (segment.count) {
          <span class="chip">{{ segment.count }}</span>
        }
      </button>
    }
  `,
  styles: `
    :host {
      flex: none;
      overflow-x: auto;
      scrollbar-width: none;
    }
    :host button {
      min-width: max-content;
      padding-inline: calc(2 * var(--step));
    }
    :host(.chips) {
      gap: calc(2 * var(--step));
      padding: 0;
      border-radius: 0;
      background: none;
    }
    :host(.chips) button {
      flex: none;
      min-height: 36px;
      padding-inline: calc(2.5 * var(--step));
      border: 1px solid var(--line);
      border-radius: 18px;
      background: var(--surface);
      font-size: var(--size-small);
    }
    :host(.chips) button[aria-selected='true'] {
      border-color: transparent;
      background: var(--accent-soft);
      box-shadow: none;
      color: var(--accent-strong);
    }
    .one-line {
      max-width: 70vw;
    }
    .disabled {
      opacity: 0.45;
    }
  `,
})
export class SegmentBar<V> {
  readonly segments = input.required<readonly Segment<V>[]>();
  readonly value = model.required<V>();
  /** The chosen one was tapped. */
  readonly again = output();

  constructor() {
    const bar: HTMLElement = inject(ElementRef).nativeElement;
    const middle = (element: Element) => element.getBoundingClientRect().left + element.clientWidth / 2;
    // Only the bar moves: `scrollIntoView` would move the page too.
    afterRenderEffect(() => {
      const chosen = bar.children[this.segments().findIndex(({ value }) => value === this.value())];
      if (chosen) bar.scrollLeft += middle(chosen) - middle(bar);
    });
  }
}
