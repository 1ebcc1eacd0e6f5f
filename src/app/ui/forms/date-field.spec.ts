import { TestBed } from '@angular/core/testing';
import { DateField } from './date-field';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

it.each([
  ['09:30', '09:30 AM'],
  ['02:30', '02:30 AM'],
  ['', ''],
  [undefined, ''],
])('the time %j reads "%s", also on a day that lacks an hour', (value, shown) => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  vi.useFakeTimers({ now: new Date('2026-03-29T12:00:00Z'), toFake: ['Date'] });
  const fixture = TestBed.createComponent(DateField);
  fixture.componentRef.setInput('id', 'time');
  fixture.componentRef.setInput('type', 'time');
  fixture.componentRef.setInput('value', value);
  fixture.detectChanges();
  expect(fixture.nativeElement.querySelector('span').textContent).toBe(shown);
});

// The first key that a field hears is the tab key behind which it got the focus.
it.each(['pointerdown', 'keyup'])('is a real one as soon as it gets a %s', event => {
  const fixture = TestBed.createComponent(DateField);
  fixture.componentRef.setInput('id', 'day');
  fixture.componentRef.setInput('value', '2026-12-27');
  fixture.detectChanges();
  const field: HTMLInputElement = fixture.nativeElement.querySelector('input');
  expect(field.type).toBe('text');
  field.dispatchEvent(new Event(event));
  expect([field.type, field.value]).toEqual(['date', '2026-12-27']);
});
