import { TestBed } from '@angular/core/testing';
import { signedInTestBed, type FakeHttp } from '../../../test/core';
import { IAmInterested } from './i-am-interested';

describe('i-am-interested', () => {
  let http: FakeHttp;
  beforeEach(async () => ({ http } = await signedInTestBed()));

  const show = async (inputs: { isDemoUser?: boolean; isInterested?: boolean | null }) => {
    const fixture = TestBed.createComponent(IAmInterested);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    return fixture.nativeElement as HTMLElement;
  };

  it.each([
    [{}, false],
    [{ isDemoUser: true, isInterested: false }, false],
    [{ isDemoUser: true, isInterested: null }, true],
    [{ isDemoUser: true }, true],
  ])('asks with %o: %s', async (inputs, asks) => {
    expect(!!(await show(inputs)).querySelector('button')).toBe(asks);
  });

  it('tells the server, and thanks', async () => {
    http.on('/interested', { data: 'true' });
    const card = await show({ isDemoUser: true });
    card.querySelector('button')!.click();
    await vi.waitFor(() => expect(card.textContent).toContain('ThankYouForShowingInterest'));
    expect(card.querySelector('button')).toBeNull();
  });
});
