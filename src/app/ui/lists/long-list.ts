import {
  afterNextRender,
  contentChildren,
  DestroyRef,
  Directive,
  effect,
  ElementRef,
  type EmbeddedViewRef,
  inject,
  TemplateRef,
  untracked,
  ViewContainerRef,
} from '@angular/core';
import { whenFree } from './when-free';

/** How far beyond the screen there are rows, in points. */
const margin = 800;
/** How far they are kept for the way back. With all of them kept, a collection of garbage stalls the list. */
const reach = 4000;
/** Height of a row that was never shown. */
const usualHeight = 220;
/** Safari does not: whatever grows above the screen would push away what is being read. */
const browserHolds = CSS.supports('overflow-anchor', 'auto');

/** A row of a long list: `<big-card *longListRow [row]="row" />`. Far from the screen it is destroyed, and made anew later. */
@Directive({ selector: '[longListRow]' })
export class LongListRow {
  private readonly container = inject(ViewContainerRef);
  private readonly template = inject<TemplateRef<void>>(TemplateRef);
  private view?: EmbeddedViewRef<void>;
  private state: 'far' | 'preparing' | 'ready' | 'shown' = 'far';
  height = usualHeight;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.forget());
  }

  get isShown() {
    return this.state === 'shown';
  }

  /** Shows the row, or has it prepared and tells when that is done: making it, or catching up, is too much for one frame. */
  comeNear(prepared: () => void) {
    if (this.state === 'ready') {
      this.container.insert(this.view!).detectChanges();
      this.state = 'shown';
    } else if (this.state === 'far') {
      this.state = 'preparing';
      whenFree(() => {
        if (this.state !== 'preparing') return;
        this.view ??= this.template.createEmbeddedView();
        this.view.detectChanges();
        this.state = 'ready';
        prepared();
      });
    }
  }

  /** Shows the row with this very frame. */
  showAtOnce() {
    this.view = this.container.createEmbeddedView(this.template);
    this.state = 'shown';
  }

  goFar() {
    if (this.isShown) this.container.detach();
    this.state = 'far';
  }

  forget() {
    const { view } = this;
    this.view = undefined;
    this.state = 'far';
    if (view && !view.destroyed) whenFree(() => view.destroy());
  }

  /** Where the row begins on the screen; nothing while it is not there. */
  get top(): number | undefined {
    return this.isShown ? this.element.getBoundingClientRect().top : undefined;
  }

  measure() {
    if (this.isShown) this.height = this.element.offsetHeight;
  }

  private get element(): HTMLElement {
    return this.view!.rootNodes[0];
  }
}

/**
 * Virtual scrolling: keeps a list light, however long it gets: only rows near the screen are there, for the others there is
 * room. They are made as they come near.
 */
@Directive({ selector: '[longList]' })
export class LongList {
  private readonly rows = contentChildren(LongListRow);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private scroller?: HTMLElement;
  private planned = 0;
  private padding = '';
  private hasNewRows = false;
  /** The row under the reader's eyes, and its place in the page. */
  private held?: { row: LongListRow; place: number };

  /** Rows came or went, or others are near now. */
  private readonly plan = () => {
    this.planned ||= requestAnimationFrame(() => {
      this.planned = 0;
      this.arrange();
    });
  };

  constructor() {
    let wasEmpty = true;
    effect(() => {
      const rows = this.rows();
      // Somebody is waiting for the first row, and nothing scrolls yet that making it could hold up.
      if (wasEmpty) untracked(() => rows[0]?.showAtOnce());
      wasEmpty = !rows.length;
      // Until the rows are there, the page is already as long as they will make it.
      this.hasNewRows = true;
      if (!this.padding) this.element.style.paddingBottom = `${rows.length * usualHeight}px`;
      this.plan();
    });
    // A turned phone has room for other rows.
    const room = new ResizeObserver(this.plan);
    const growth = new ResizeObserver(() => this.holdStill());
    afterNextRender(async () => {
      this.scroller = await this.element.closest('ion-content')?.getScrollElement();
      this.scroller?.addEventListener('scroll', this.plan, { passive: true });
      if (this.scroller) room.observe(this.scroller);
      if (!browserHolds) growth.observe(this.element);
      this.plan();
    });
    inject(DestroyRef).onDestroy(() => {
      cancelAnimationFrame(this.planned);
      room.disconnect();
      growth.disconnect();
      this.scroller?.removeEventListener('scroll', this.plan);
    });
  }

  private arrange() {
    const { element, scroller } = this;
    // Behind another page or tab nothing has a place.
    if (!scroller?.clientHeight || !element.offsetParent) return;
    // What has grown since the last frame would otherwise count as having been there.
    if (!browserHolds) this.holdStill();
    const rows = this.rows();
    rows.forEach(row => row.measure());
    const edge = scroller.getBoundingClientRect().top;
    const read = edge - element.getBoundingClientRect().top;
    const readTo = read + scroller.clientHeight;
    // Whoever reads further down keeps the row under their eyes, whatever comes in front. At the top they see it come.
    const isHeld = (this.hasNewRows || !browserHolds) && read > 0;
    const held = isHeld ? rows.find(row => row.isShown && row.top! + row.height > edge) : undefined;
    const heldAt = held?.top;
    this.hasNewRows = false;
    const gap = parseFloat(getComputedStyle(element).rowGap) || 0;

    const room = { above: 0, below: 0 };
    let place = 0;
    for (const row of rows) {
      const height = row.height && row.height + gap;
      const distance = Math.max(read - place - height, place - readTo);
      if (distance <= margin) row.comeNear(this.plan);
      else row.goFar();
      if (distance > reach) row.forget();
      if (!row.isShown) room[place < read ? 'above' : 'below'] += height;
      place += height;
    }
    const padding = `${room.above}px ${room.below}px`;
    if (this.padding !== padding) {
      this.padding = element.style.paddingBlock = padding;
      const moved = (held?.top ?? 0) - (heldAt ?? 0);
      if (held?.isShown && Math.abs(moved) > 1) scroller.scrollTop += moved;
    }
    this.held = held?.isShown ? { row: held, place: this.placeOf(held) } : undefined;
  }

  private placeOf(row: LongListRow) {
    return row.top! - this.scroller!.getBoundingClientRect().top + this.scroller!.scrollTop;
  }

  /** Rows get their pictures, or their contents, after they have come. */
  private holdStill() {
    const { held, scroller, element } = this;
    if (!held?.row.isShown || !scroller?.clientHeight || !element.offsetParent) return;
    const moved = this.placeOf(held.row) - held.place;
    held.place += moved;
    if (Math.abs(moved) > 1) scroller.scrollTop += moved;
  }
}
