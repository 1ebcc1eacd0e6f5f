import { TestBed } from '@angular/core/testing';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { signedInTestBed } from '../../../test/core';
import { Launcher } from './launcher';

it.each(['', '{}', '{"configHolder":null}', '{"configHolder":[{"key":"REASON_FOR_KUDOS","value":"true"}]}'])(
  'says why kudos cannot be given with the settings "%s"',
  async data => {
    const { http } = await signedInTestBed();
    http.on('/kudos/config', { data });
    const told = vi.spyOn(TestBed.inject(ReusableUtils), 'showToast').mockImplementation(() => undefined);
    await TestBed.inject(Launcher).startKudos();
    expect(told).toHaveBeenCalledExactlyOnceWith('kudosNotSetUp');
  },
);
