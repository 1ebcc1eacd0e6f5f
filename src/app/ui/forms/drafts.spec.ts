import { createEnvironmentInjector, EnvironmentInjector, runInInjectionContext, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Preferences } from '@capacitor/preferences';
import { Connection } from '@core/server/connection';
import { Session } from '@core/server/session';
import { Seal } from '@core/storage/seal';
import { signedInTestBed } from '../../../test/core';
import { Drafts } from './drafts';

interface Note {
  title?: string;
  text: string;
}

const settled = () => new Promise(resolve => setTimeout(resolve));
const onPhone = async () => (await Preferences.get({ key: 'drafts' })).value;

/** A page with a form, as it is once what was kept has come back. */
async function open(drafts: Drafts, record: Note = { text: '' }, options = {}) {
  const page = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
  const draft = signal(record);
  runInInjectionContext(page, () => drafts.keep(() => 'note 7', draft, options));
  TestBed.tick();
  await settled();
  const type = (change: Partial<Note>) => {
    draft.update(note => ({ ...note, ...change }));
    TestBed.tick();
  };
  return { draft, type, leave: () => page.destroy() };
}

/** The system puts the app into the background, ends it there, and the user starts it again. */
async function restart(): Promise<Drafts> {
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
  hidden.mockRestore();
  await settled();
  return TestBed.runInInjectionContext(() => new Drafts());
}

describe('drafts', () => {
  let drafts: Drafts;

  beforeEach(async () => {
    await signedInTestBed();
    const seal = TestBed.inject(Seal);
    vi.spyOn(seal, 'close').mockImplementation(async text => btoa(text));
    vi.spyOn(seal, 'open').mockImplementation(async sealed => atob(sealed));
    drafts = TestBed.inject(Drafts);
  });

  // What is still open there must not write into the next one.
  afterEach(() => TestBed.inject(Connection).forget());

  it('come back after Back where that is wanted, and after the app has ended, until they have arrived', async () => {
    const first = await open(drafts, undefined, { outlivesBack: true });
    first.type({ text: 'Thank you' });
    first.leave();
    const second = await open(drafts);
    expect(second.draft()).toEqual({ text: 'Thank you' });
    second.type({ text: 'Thank you all' });

    drafts = await restart();
    expect(await onPhone()).not.toContain('Thank');
    expect((await open(drafts)).draft()).toEqual({ text: 'Thank you all' });
    drafts.forget('note 7');
    drafts = await restart();
    expect(await onPhone()).toBeNull();
    expect((await open(drafts)).draft()).toEqual({ text: '' });
  });

  it.each<[string, Note, Note]>([
    ['stays where it was', { title: 'May', text: 'Good' }, { title: 'May', text: 'Very good' }],
    ['was changed elsewhere', { title: 'June', text: 'Good' }, { title: 'June', text: 'Very good' }],
    ['was changed in the same place, which is newer', { title: 'May', text: 'Bad' }, { title: 'May', text: 'Bad' }],
  ])('lie over a record that %s', async (_, record, shown) => {
    const page = await open(drafts, { title: 'May', text: 'Good' }, { outlivesBack: true });
    page.type({ text: 'Very good' });
    page.leave();
    expect((await open(drafts, record)).draft()).toEqual(shown);
    drafts = await restart();
    expect((await open(drafts, record)).draft()).toEqual(shown);
  });

  it('go when the user leaves, but not when the system ends the app', async () => {
    (await open(drafts)).type({ text: 'Half' });
    drafts = await restart();
    const page = await open(drafts);
    expect(page.draft().text).toBe('Half');
    page.leave();
    expect((await open(drafts)).draft().text).toBe('');
  });

  it('leave nothing after a sign-out, whatever is still typed by then', async () => {
    const page = await open(drafts);
    page.type({ text: 'Mine' });
    await restart();
    expect(await onPhone()).toBeTruthy();
    const signOut = TestBed.inject(Session).end({ ask: false, tellServer: false });
    page.type({ text: 'Mine alone' });
    await signOut;
    await restart();
    expect(await onPhone()).toBeNull();
    expect((await open(drafts)).draft().text).toBe('');
  });

  it('keep the text on the phone, and no files', async () => {
    (await open(drafts)).type({ title: 'x'.repeat(30_000), text: 'See the picture' });
    expect((await open(await restart())).draft()).toEqual({ text: 'See the picture' });
  });
});
