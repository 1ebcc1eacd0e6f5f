import { TestBed } from '@angular/core/testing';
import { coreTestBed } from '../../../../test/core';
import { AnnouncemntPopoverPage } from './announcemnt.popover';

it.each([
  [{ isRemovable: true }, ['deleteAction']],
  [{ isRemovable: true, announcement: true }, ['deleteAction', 'pin']],
  [{ isPinned: true, announcement: true }, ['unpin']],
  [{ isPinned: true }, []],
])('the menu of a card that is %o offers %o', async (params, choices) => {
  await coreTestBed();
  const fixture = TestBed.createComponent(AnnouncemntPopoverPage);
  fixture.componentRef.setInput('params', params);
  await fixture.whenStable();
  const buttons: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('button')];
  expect(buttons.map(button => button.textContent!.trim())).toEqual(choices);
});
