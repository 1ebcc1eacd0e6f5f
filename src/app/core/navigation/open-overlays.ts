import type { Dialog } from '../messages/overlay-controllers';
import { isTyped } from './page-marks';
import type { Stack } from './stacks';

export type OverlayElement = HTMLIonModalElement | HTMLIonPopoverElement;

interface Overlay {
  element: OverlayElement;
  stack?: Stack;
}

/** What lies above all pages. A message passes by and does not count. */
export const overlayInFront = () =>
  [
    ...document.querySelectorAll<OverlayElement | Dialog>(
      ':is(ion-modal, ion-popover, ion-alert, ion-action-sheet):not(.overlay-hidden)',
    ),
  ].at(-1);

export function questionInFront(): Dialog | undefined {
  const front = overlayInFront();
  return front?.matches('ion-alert, ion-action-sheet') ? (front as Dialog) : undefined;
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

  isTypedAboveStack(): boolean {
    return this.aboveStack().some(({ element }) => isTyped(element));
  }

  private aboveStack(): Overlay[] {
    return this.all.slice(this.all.findLastIndex(({ stack }) => stack) + 1);
  }
}
