import type { Stack } from './stacks';

export type OverlayElement = HTMLIonModalElement | HTMLIonPopoverElement;

interface Overlay {
  element: OverlayElement;
  stack?: Stack;
}

/** The modals and popovers that lie above the pages, from back to front. */
export class OpenOverlays {
  private readonly all: Overlay[] = [];

  front(): Overlay | undefined {
    return this.all.at(-1);
  }

  /** The stack of the foremost modal that has its own. */
  frontStack(): Stack | undefined {
    return this.all.findLast(({ stack }) => stack)?.stack;
  }

  around(inner: Element): Overlay | undefined {
    return this.all.find(({ element }) => element.contains(inner));
  }

  /** It counts as open until it begins to go. */
  add(element: OverlayElement) {
    const overlay = { element };
    this.all.push(overlay);
    void element.onWillDismiss().then(() => this.all.splice(this.all.indexOf(overlay), 1));
  }

  async closeFront(): Promise<void> {
    await this.front()?.element.dismiss();
  }

  /** Closes those that would cover a new page of the stack in front. */
  async closeAboveStack(): Promise<void> {
    await Promise.all(this.aboveStack().map(({ element }) => element.dismiss()));
  }

  /** One of those has a field, in which somebody may have typed. */
  formCoversStack(): boolean {
    return this.aboveStack().some(({ element }) => element.querySelector('input, textarea, [contenteditable]'));
  }

  /** One of ours, with no question or indicator above it. */
  isOneInFront(): boolean {
    const shown = document.querySelectorAll(
      ':is(ion-modal, ion-popover, ion-alert, ion-action-sheet, ion-loading):not(.overlay-hidden)',
    );
    return !!shown.length && shown[shown.length - 1] === this.front()?.element;
  }

  private aboveStack(): Overlay[] {
    return this.all.slice(this.all.findLastIndex(({ stack }) => stack) + 1);
  }
}
