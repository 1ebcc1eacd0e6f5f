/*
 * Sends a page view to the analytics under a code made of tenant and employee code, which also
 * fills the name fields. It uses `inject`, so it must be called in an injection context such as a
 * constructor.
 */
import { inject } from '@angular/core';
import { MixPanelService } from '@core/analytics/mix-panel.service';
import { Session } from '@core/server/session';

/** Tells the analytics who has opened a page, where the company allows that. */
export function reportView(name: string) {
  const [analytics, user] = [inject(MixPanelService), inject(Session).employee()];
  if (!user?.analyticsEnabled) return;
  const { analyticsToken, tenantName, employeeCode, firstLogin } = user;
  const code = `${tenantName}_${employeeCode}`;
  analytics.init(analyticsToken ?? '');
  analytics.identify(code);
  analytics.setPeople({ $distinct_id: code, $name: code, $first_name: code, $last_name: code });
  analytics.track(name, { code, firstLogin });
  analytics.logEvent(name, { firstLogin, platform: 'Mobile' });
}
