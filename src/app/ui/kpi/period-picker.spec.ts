import { TestBed } from '@angular/core/testing';
import { coreTestBed } from '../../../test/core';
import { noPeriod, PeriodPicker } from './period-picker';

it('where no month is preselected, none seems to be, and the first one can be chosen', async () => {
  await coreTestBed();
  const fixture = TestBed.createComponent(PeriodPicker);
  fixture.componentRef.setInput('periods', [{ key: 202601, value: 'January' }]);
  fixture.componentRef.setInput('value', noPeriod);
  await fixture.whenStable();
  const select: HTMLSelectElement = fixture.nativeElement.querySelector('select');
  expect(select.selectedOptions[0].textContent).not.toContain('January');

  select.value = '202601';
  select.dispatchEvent(new Event('change'));
  await fixture.whenStable();
  expect(fixture.componentInstance.value()).toBe('202601');
  expect([...select.options].map(({ text }) => text.trim())).toEqual(['January']);
});
