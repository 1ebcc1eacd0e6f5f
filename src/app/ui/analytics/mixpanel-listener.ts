import { Directive, inject } from '@angular/core';
import { MixPanelService } from '@core/analytics/mix-panel.service';
import { Session } from '@core/server/session';

/** Reports the use of an element under the `name` that it or the nearest element around it carries. */
@Directive({
  selector: '[mixpanellistener]',
  host: {
    '(tap)': 'report($event)',
    '(click)': 'report($event)',
    '(focus)': 'report($event)',
    '(change)': 'report($event)',
    '(input)': 'report($event)',
    '(ionSelect)': 'report($event)',
  },
})
export class MixpanelListener {
  private readonly mixPanelService = inject(MixPanelService);
  private readonly session = inject(Session);

  protected report({ target }: Event) {
    // The name of an icon says what it looks like.
    const name = (target as Element).closest('[name]:not(ion-icon)')?.getAttribute('name');
    const employee = this.session.employee();
    if (!name || !employee?.analyticsEnabled) return;
    this.mixPanelService.track(name, { code: `${employee.tenantName}_${employee.employeeCode}` });
    this.mixPanelService.logEvent(name, { platform: 'Mobile' });
  }
}
