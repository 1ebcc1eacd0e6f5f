import { ElementRef, inject, Injector, runInInjectionContext, signal } from '@angular/core';
import { type DuringOptions, ReusableUtils } from '../messages/reusable-utils';
import type { TextValues } from '../texts/texts';
import { hubChanges } from './hub-changes';
import { endTyping, isBusy, leadToUnclear } from './page-marks';

interface Sending extends DuringOptions {
  /** An item of the hub was made or finished. */
  tellHub?: boolean;
  /** Text key of what is said in passing. */
  toast?: string;
  values?: TextValues;
  /** Has to be acknowledged before the page goes. */
  alert?: Parameters<ReusableUtils['alert']>;
}

/**
 * Gives a way to leave its `after`: the page goes once what it sends has arrived, and what was typed there at once. A
 * failure, and an answer of `false`, keep both. Until it has gone, a second tap sends nothing and Back waits. While a field
 * of the page holds what cannot be read, it leads there instead.
 */
export function sendingFirst<Way extends unknown[], Left>(leave: (...way: Way) => Promise<Left>) {
  const page: HTMLElement = inject(ElementRef).nativeElement;
  const injector = inject(Injector);
  const isSending = signal(false);

  const mark = (isBusy: boolean) => {
    isSending.set(isBusy);
    page.toggleAttribute('data-busy', isBusy);
  };
  const after = async (send: () => Promise<unknown>, options: Sending = {}, ...way: Way): Promise<void> => {
    if (isBusy(page) || leadToUnclear(page.closest('.ion-page') ?? page)) return;
    const { tellHub, toast, values, alert, ...during } = options;
    const reusableUtils = injector.get(ReusableUtils);
    const hubChanged = runInInjectionContext(injector, hubChanges);
    mark(true);
    try {
      if ((await reusableUtils.during(send, { one: page, ...during })) === false) return;
      endTyping(page);
      if (tellHub) hubChanged();
      if (toast) reusableUtils.showToast(toast, values);
      if (alert) await reusableUtils.alert(...alert);
      await leave(...way);
    } finally {
      mark(false);
    }
  };
  return Object.assign(leave, { after, isSending: isSending.asReadonly() });
}
