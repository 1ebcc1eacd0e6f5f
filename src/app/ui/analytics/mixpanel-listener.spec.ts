import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MixPanelService } from '@core/analytics/mix-panel.service';
import type { EmployeeInfo } from '@core/records/employee';
import { Session } from '@core/server/session';
import { coreTestBed } from '../../../test/core';
import { MixpanelListener } from './mixpanel-listener';

@Component({
  imports: [MixpanelListener],
  template: `<div name="Tap_Widget">
    <button mixpanellistener><b>Open</b></button>
  </div>`,
})
class Widget {}

it('reports a tap under the nearest name, if the company wants reports', async () => {
  await coreTestBed();
  const track = vi.fn();
  vi.spyOn(console, 'log').mockReturnValue();
  Object.assign(TestBed.inject(MixPanelService), { track });
  const { employee } = TestBed.inject(Session);
  const widget = TestBed.createComponent(Widget).nativeElement as HTMLElement;
  const user = { tenantName: 'Harbour', employeeCode: 'HV7', analyticsEnabled: false } as EmployeeInfo;

  employee.set(user);
  widget.querySelector('b')!.click();
  expect(track).not.toHaveBeenCalled();

  employee.set({ ...user, analyticsEnabled: true });
  widget.querySelector('b')!.click();
  expect(track.mock.calls).toEqual([['Tap_Widget', { code: 'Harbour_HV7' }]]);
});
