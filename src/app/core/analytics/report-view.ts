import { inject } from '@angular/core';
import { Session } from '../server/session';
import { MixPanelService } from './mix-panel.service';

/** For a page, while it is created. What it gives tells the analytics who is looking, where the company allows that. */
export function viewReporter(): (...names: string[]) => void {
  const [analytics, session] = [inject(MixPanelService), inject(Session)];
  return (...names) => {
    const user = session.employee();
    if (!user?.analyticsEnabled) return;
    const { analyticsToken, tenantName, employeeCode, firstLogin } = user;
    const code = `${tenantName}_${employeeCode}`;
    analytics.init(analyticsToken ?? '');
    analytics.identify(code);
    analytics.setPeople({ $distinct_id: code, $name: code, $first_name: code, $last_name: code });
    for (const name of names) analytics.track(name, { code, firstLogin });
    analytics.setUserId(code);
    for (const name of names) analytics.logEvent(name, { firstLogin, platform: 'Mobile' });
  };
}

/** Tells the analytics once, when a page opens, that it was seen. */
export const reportView = (name: string) => viewReporter()(name);
