/*
 * Turns a description into a drawn chart and keeps it in step with what the reader changes. The
 * description is first completed with colours and names, then reduced by the hidden legend
 * entries; the drawing, the spoken lines and the taps all start from that reduced form. The family
 * of the chart decides which library is loaded. Drawing runs as an effect after rendering, once
 * that library is there, the plot has a width and there is something to draw. One canvas then
 * serves until the component is destroyed.
 */
import {
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { latest } from '@core/lists/latest';
import { TextPipe } from '@core/texts/texts';
import { toggled } from '@core/values/lists';
import { ZoomButtons } from '../map/zoom-buttons';
import type { ChartDescription, TappedPoint } from './chart-description';
import { completed, hasValues, legendOf, pointAt, spokenPoints, without } from './chart.rules';
import type { Canvas } from './kinds/canvas';
import { familyOf, loadInTurn } from './kinds/families';

/** Draws a description. On a card the chart is a picture; on a page it has tooltips, and tells which point was tapped. */
@Component({
  selector: 'chart-view',
  imports: [TextPipe, ZoomButtons],
  templateUrl: './chart-view.html',
  styleUrl: './chart-view.css',
  host: { '[class.still]': '!isLive()', '[attr.data-kind]': 'description().chart.type' },
})
export class ChartView<Meta = unknown> {
  readonly description = input.required<ChartDescription<Meta>>();
  readonly mode = input<'card' | 'page'>('page');
  /** Of the drawing alone: title and legend come on top. The style `--most-height` limits it. */
  readonly height = input<number>();
  readonly point = output<TappedPoint<Meta>>();

  private readonly plot = viewChild.required<ElementRef<HTMLElement>>('plot');
  /**
   * Compared by its numbers, since the observer sets a new object at each report: 300.2 and 300.7
   * wide both become 300 and start no new drawing.
   */
  private readonly size = signal({ width: 0, height: 0 }, { equal: (a, b) => a.width === b.width && a.height === b.height });
  private canvas?: Canvas;

  protected readonly isLive = computed(() => this.mode() === 'page');
  protected readonly plotHeight = computed(() => this.height() ?? this.description().chart.height ?? 300);
  protected readonly isEmpty = computed(() => !hasValues(this.description()) && !this.description().shapes);

  private readonly whole = computed(() => completed(this.description()));
  /**
   * Taken from the whole and not from what is shown, so a hidden entry stays listed and can be
   * switched on again.
   */
  protected readonly legend = computed(() => (this.isEmpty() ? [] : legendOf(this.whole())));
  /**
   * A new description starts with nothing hidden, as old names may not occur in it.
   */
  protected readonly hidden = linkedSignal<unknown, string[]>({ source: this.description, computation: () => [] });
  private readonly shown = computed(() => without(this.whole(), this.hidden()));
  protected readonly spoken = computed(() => spokenPoints(this.shown()));

  protected readonly ranges = computed(() => (this.isLive() && this.description().rangeSelector) || []);
  /**
   * Starts at the first range, or at the first category without one, and returns there when the
   * ranges change.
   */
  protected readonly from = linkedSignal(() => this.ranges().at(0)?.from ?? 0);
  protected readonly zoom = signal(1);

  private readonly family = computed(() => familyOf(this.description(), this.isLive()));
  protected readonly library = latest(this.family, loadInTurn);

  constructor() {
    // A page under another one has no width: its chart stays as it is.
    const sizes = new ResizeObserver(([{ contentRect }]) => {
      if (contentRect.width) this.size.set({ width: Math.floor(contentRect.width), height: Math.floor(contentRect.height) });
    });
    afterRenderEffect(() => sizes.observe(this.plot().nativeElement));
    // Draws again when a signal read in the last run changes. A run that stops early has read what
    // stopped it, so the missing library or width starts the next one.
    afterRenderEffect(() => this.draw());
    inject(DestroyRef).onDestroy(() => {
      sizes.disconnect();
      this.canvas?.dispose();
    });
  }

  private draw() {
    const library = this.library.value();
    // While another family is loading, the value may still be the library of the former one, whose
    // draw does not fit this description.
    if (library?.family !== this.family() || !this.size().width || this.isEmpty()) return;
    const view = {
      ...this.size(),
      isLive: this.isLive(),
      from: this.from(),
      zoom: this.zoom(),
    };
    // Row and index count within what is shown, so the tap is looked up there: with the first of
    // two series hidden, row 0 is the second.
    this.canvas ??= new library.Canvas(this.plot().nativeElement, view, (row, index) =>
      this.point.emit(pointAt(this.shown(), row, index)),
    );
    this.canvas.show(this.shown(), view, library.draw);
  }

  protected toggle(name: string) {
    this.hidden.update(names => toggled(names, name));
  }
}
