import { TestBed } from '@angular/core/testing';
import { Told } from '@core/messages/reusable-utils';
import type { EmployeeInfo } from '@core/records/employee';
import { Failure } from '@core/server/failure';
import { Session } from '@core/server/session';
import { signedInTestBed } from '../../../../test/core';
import { ContactSupport } from './contact-support';

it('keeps the letter until it has arrived', async () => {
  const { http } = await signedInTestBed();
  http.on('/contactSupport', new Failure(500), { data: '{"success":true}' });
  // Longer than the rule for mail addresses allows, but it is the one that the server knows.
  TestBed.inject(Session).employee.set({ email: 'ada@harbour.info' } as EmployeeInfo);

  const write = async () => {
    const fixture = TestBed.createComponent(ContactSupport);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const control = (id: string) => page.querySelector<HTMLInputElement>(`#${id}`)!;
    const type = (id: string, text: string) => {
      control(id).value = text;
      control(id).dispatchEvent(new Event('input'));
    };
    const sent = vi.fn();
    fixture.componentInstance.sent.subscribe(sent);
    return { control, type, send: () => fixture.componentInstance.submit(), sent };
  };

  const first = await write();
  first.type('subject', 'Hello');
  first.type('message', 'The hub is empty.');
  await expect(first.send()).rejects.toBeInstanceOf(Told);
  expect(first.sent).not.toHaveBeenCalled();

  expect(first.control('message').value).toBe('The hub is empty.');
  await first.send();
  expect(first.sent).toHaveBeenCalledOnce();
  expect(http.sent('/contactSupport').at(-1)!.body).toMatchObject({
    email: 'ada@harbour.info',
    subject: 'Hello',
    message: 'The hub is empty.',
    attachments: [],
  });

  expect((await write()).control('message').value).toBe('');
});
