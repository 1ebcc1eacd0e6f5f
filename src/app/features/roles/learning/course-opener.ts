import { inject } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Connection } from '@core/server/connection';
import { openOutside } from '@device/open-outside';

/** Opens a course at whoever gives it, above the app. */
export function courseOpener(): (course: { link?: string } | undefined) => Promise<void> {
  const connection = inject(Connection);
  const reusableUtils = inject(ReusableUtils);
  return async course => {
    const { link } = course ?? {};
    const address = link && URL.canParse(link, connection.baseUrl) ? new URL(link, connection.baseUrl).href : '';
    if (/^https?:/.test(address)) await openOutside(address);
    else reusableUtils.showResponseErrorToast(link ? 'addressNotSafe' : 'courseHasNoAddress');
  };
}
