import { TestBed } from '@angular/core/testing';
import { DateField } from './date-field';

it.each([
  ['09:30', '09:30 AM'],
  ['', ''],
  [undefined, ''],
])('the time %j reads "%s"', (value, shown) => {
  const fixture = TestBed.createComponent(DateField);
  fixture.componentRef.setInput('id', 'time');
  fixture.componentRef.setInput('type', 'time');
  fixture.componentRef.setInput('value', value);
  fixture.detectChanges();
  expect(fixture.nativeElement.querySelector('span').textContent).toBe(shown);
});
