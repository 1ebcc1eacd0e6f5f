import { inject } from '@angular/core';
import { trustedAddress } from '@core/clients/profileinfo.rules';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { Connection } from '@core/server/connection';
import { openOutside } from '@device/open-outside';

/** Opens a course at whoever gives it, above the app. */
export function courseOpener(): (course: { link?: string } | undefined) => Promise<void> {
  const connection = inject(Connection);
  const reusableUtils = inject(ReusableUtils);
  return async course => {
    const address = trustedAddress(course?.link, connection.baseUrl);
    if (address) await openOutside(address);
    else reusableUtils.showErrorToastWithMessage(course?.link ? 'addressNotSafe' : 'courseHasNoAddress');
  };
}
