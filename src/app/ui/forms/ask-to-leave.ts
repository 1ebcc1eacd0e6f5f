import { ElementRef, inject } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import { Drafts } from './drafts';

/**
 * For a page of long texts, while it is made: Back is soon touched, and asks before it throws them away. Gives the question
 * to a page that has other ways out.
 */
export function askToLeave(): () => Promise<boolean> {
  const [drafts, reusableUtils, leave] = [inject(Drafts), inject(ReusableUtils), leaver()];
  const page: HTMLElement = inject(ElementRef).nativeElement;
  const question = { title: 'leaveWithoutSaving', message: 'delete' };
  const mayLeave = async () => !drafts.isTyped(page) || (await reusableUtils.confirm(question));
  inject(Navigator).onBack(async () => {
    if (await mayLeave()) await leave();
  });
  return mayLeave;
}
