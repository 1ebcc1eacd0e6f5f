import type { ComponentFixture } from '@angular/core/testing';

/** Puts a page into what passes for a modal, and hears what it closes with. */
export function inModal(fixture: ComponentFixture<unknown>, dismiss = vi.fn()) {
  const modal = Object.assign(document.createElement('ion-modal'), { dismiss });
  fixture.nativeElement.replaceWith(modal);
  modal.append(fixture.nativeElement);
  return dismiss;
}
