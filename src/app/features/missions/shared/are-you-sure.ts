import { inject } from '@angular/core';
import { ReusableUtils } from '@core/feedback/reusable-utils';

/** Asks before something is done that cannot be taken back. The title, a text key, says what. */
export function areYouSure(): (title: string) => Promise<boolean> {
  const reusableUtils = inject(ReusableUtils);
  return title => reusableUtils.confirm({ title, message: 'delete', yes: 'yes', no: 'no' });
}
