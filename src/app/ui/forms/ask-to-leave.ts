import { ElementRef, inject } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import { Drafts } from './drafts';

/** For a page of long texts, while it is made: Back is soon touched, and asks before it throws them away. */
export function askToLeave() {
  const [drafts, reusableUtils, leave] = [inject(Drafts), inject(ReusableUtils), leaver()];
  const page: HTMLElement = inject(ElementRef).nativeElement;
  const question = { title: 'leaveWithoutSaving', message: 'delete' };
  inject(Navigator).onBack(async () => {
    if (!drafts.isTyped(page) || (await reusableUtils.confirm(question))) await leave();
  });
}
