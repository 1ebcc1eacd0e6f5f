import { createEnvironmentInjector, ElementRef, EnvironmentInjector, runInInjectionContext, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Preferences } from '@capacitor/preferences';
import { endTyping } from '@core/navigation/page-marks';
import { Connection } from '@core/server/connection';
import { Session } from '@core/server/session';
import { Seal } from '@core/storage/seal';
import { StorageAccess } from '@core/storage/storage-access';
import { signedInTestBed } from '../../../test/core';
import { Drafts } from './drafts';

interface Note {
  title?: string;
  text: string;
  place?: object;
}

const settled = () => new Promise(resolve => setTimeout(resolve));
const onPhone = async () => (await Preferences.get({ key: 'drafts' })).value;

/** A page with a form, as it is once what was kept has come back. */
async function open(drafts: Drafts, begun: Note = { text: '' }, record?: () => Note) {
  const place = document.createElement('div');
  document.body.append(place);
  const page = createEnvironmentInjector(
    [{ provide: ElementRef, useValue: new ElementRef(place) }],
    TestBed.inject(EnvironmentInjector),
  );
  const draft = signal(begun);
  runInInjectionContext(page, () => drafts.keep(() => 'note 7', draft, record));
  TestBed.tick();
  await settled();
  TestBed.tick();
  const type = (change: Partial<Note>) => {
    draft.update(note => ({ ...note, ...change }));
    TestBed.tick();
  };
  const discard = () => {
    place.querySelector('button')!.click();
    TestBed.tick();
  };
  return { draft, type, place, discard, leave: () => page.destroy() };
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
    Element.prototype.scrollIntoView = () => undefined;
    await signedInTestBed();
    const seal = TestBed.inject(Seal);
    vi.spyOn(seal, 'close').mockImplementation(async text => btoa(text));
    vi.spyOn(seal, 'open').mockImplementation(async sealed => atob(sealed));
    drafts = TestBed.inject(Drafts);
  });

  // What is still open there must not write into the next one.
  afterEach(() => TestBed.inject(Connection).forget());

  it('come back once, when the system has ended the app, and say that nothing was sent', async () => {
    (await open(drafts)).type({ text: 'Half' });
    drafts = await restart();
    expect(await onPhone()).not.toContain('Half');
    const page = await open(drafts);
    expect(page.draft().text).toBe('Half');
    expect(page.place.textContent).toContain('notSentYet');
    page.leave();
    expect((await open(drafts)).draft().text).toBe('');
  });

  it.each([
    ['the phone has found by itself', { place: { isFound: true } }],
    ['was emptied again', { title: '' }],
  ])('hold nothing that %s', async (_, change) => {
    const page = await open(drafts);
    page.type(change);
    expect(drafts.isTyped(page.place)).toBe(false);
    drafts = await restart();
    expect(await onPhone()).toBeNull();
  });

  it('are gone once they have arrived, though their page is still there', async () => {
    (await open(drafts)).type({ text: 'Thank you' });
    const page = await open((drafts = await restart()));
    endTyping(page.place);
    expect(page.place.textContent).toBe('');
    expect((await open(drafts)).draft().text).toBe('');
  });

  it('can be thrown away, and take nothing along that was not typed before', async () => {
    (await open(drafts, { title: 'May', text: 'Good' })).type({ text: 'Bad' });
    const page = await open(await restart(), { title: 'May', text: 'Good' });
    page.type({ title: 'June' });
    page.discard();
    expect(page.draft()).toEqual({ title: 'June', text: 'Good' });
    expect(page.place.textContent).toBe('');
  });

  it.each<[string, Note, Note]>([
    ['stays where it was', { title: 'May', text: 'Good' }, { title: 'May', text: 'Very good' }],
    ['was changed elsewhere', { title: 'June', text: 'Good' }, { title: 'June', text: 'Very good' }],
    ['was changed in the same place, which is newer', { title: 'May', text: 'Bad' }, { title: 'May', text: 'Bad' }],
  ])('lie over a record that %s', async (_, record, shown) => {
    const before = { title: 'May', text: 'Good' };
    (await open(drafts, before, () => before)).type({ text: 'Very good' });
    expect((await open(await restart(), record, () => record)).draft()).toEqual(shown);
  });

  it('lie over what a new form begins with, which is another day by then', async () => {
    (await open(drafts, { title: '1 May', text: '' })).type({ title: '7 May' });
    expect((await open(await restart(), { title: '2 May', text: '' })).draft().title).toBe('7 May');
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

  it('write nothing for a form that is only looked at', async () => {
    await open(drafts);
    const write = vi.spyOn(TestBed.inject(StorageAccess), 'setValue');
    drafts = await restart();
    (await open(drafts)).leave();
    await settled();
    expect(write).not.toHaveBeenCalled();
  });

  it('keep the text on the phone, and no files', async () => {
    (await open(drafts)).type({ title: 'x'.repeat(30_000), text: 'See the picture' });
    expect((await open(await restart())).draft()).toEqual({ text: 'See the picture' });
  });
});
