import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ReusableUtils } from '../messages/reusable-utils';
import { Failure } from '../server/failure';
import { aside, freshRecord, latest } from './latest';

function start(options = {}) {
  const key = signal('ada');
  const answers: Subject<string | null>[] = [];
  const load = () => answers[answers.push(new Subject()) - 1];
  const shown = TestBed.runInInjectionContext(() => latest(key, load, undefined, options));
  TestBed.tick();
  return { key, answers, shown };
}

describe('latest', () => {
  it('never shows under one key what belongs to another', () => {
    const { key, answers, shown } = start();
    answers[0].next('stored of Ada');
    key.set('ben');
    expect([shown.value(), shown.state()]).toEqual([undefined, 'loading']);
    answers[0].next('fresh of Ada');
    TestBed.tick();
    const failure = new Failure(500);
    answers[1].error(failure);
    expect([shown.value(), shown.state(), shown.failure()]).toEqual([undefined, 'failed', failure]);
  });

  it('keeps what is shown while it reads again, and tells when that is over', async () => {
    const { answers, shown } = start();
    answers[0].next('old');
    const reloaded = shown.reload().then(shown.value);
    expect([shown.value(), shown.state()]).toEqual(['old', 'ready']);
    await Promise.resolve();
    answers[1].next('new');
    answers[1].complete();
    expect(await reloaded).toBe('new');
  });

  it('tells the user when what is shown cannot be read again, and only then', async () => {
    const showHttpError = vi.spyOn(TestBed.inject(ReusableUtils), 'showHttpError').mockReturnValue();
    const { answers, shown } = start();
    const failure = new Failure(500);
    answers[0].error(failure);
    void shown.reload();
    answers[1].next('Ada');
    expect(showHttpError).not.toHaveBeenCalled();
    void shown.reload();
    answers[2].error(failure);
    expect([shown.value(), shown.state()]).toEqual(['Ada', 'ready']);
    expect(showHttpError).toHaveBeenCalledExactlyOnceWith(failure);
  });

  it('takes back what the server does not give to this user any more, be it stored or read before', () => {
    vi.spyOn(TestBed.inject(ReusableUtils), 'showHttpError').mockReturnValue();
    for (const wasRead of [false, true]) {
      const { answers, shown } = start();
      answers[0].next('Scores of Ada');
      if (wasRead) void shown.reload();
      answers.at(-1)!.error(new Failure(403));
      expect([shown.value(), shown.state()]).toEqual([undefined, 'failed']);
    }
  });

  it('keeps the hits of a search until the next ones are there, if they come', () => {
    const { key, answers, shown } = start({ keeps: true });
    answers[0].next('Ada');
    key.set('be');
    TestBed.tick();
    expect([shown.value(), shown.state()]).toEqual(['Ada', 'loading']);
    answers[1].error(new Failure(500));
    expect([shown.value(), shown.state()]).toEqual(['Ada', 'failed']);
    key.set('ben');
    TestBed.tick();
    answers[2].next('Ben');
    expect([shown.value(), shown.state()]).toEqual(['Ben', 'ready']);
  });

  it.each([null, ''])('takes %j for nothing', answer => {
    const { answers, shown } = start();
    answers[0].next(answer);
    expect([shown.value(), shown.state()]).toEqual([undefined, 'empty']);
  });

  it('takes a loader that throws for a failure', () => {
    const load = () => {
      throw new TypeError();
    };
    const broken = TestBed.runInInjectionContext(() => latest(() => 1, load));
    TestBed.tick();
    expect(broken.state()).toBe('failed');
  });

  it('shows what was stored until a fresh answer comes, and no older one', () => {
    vi.spyOn(TestBed.inject(ReusableUtils), 'showHttpError').mockReturnValue();
    const { answers, shown } = start();
    answers[0].next('old');
    void shown.reload();
    void shown.reloadAfter(() => 'saved');
    answers[1].next('old');
    answers[1].complete();
    answers[2].next('old, as it was kept on the phone');
    expect(shown.value()).toBe('saved');
    answers[2].error(new Failure(500));
    expect([shown.value(), shown.state()]).toEqual(['saved', 'ready']);
  });

  it('has a record in hand until it is read, and keeps it when there is no other', async () => {
    const showHttpError = vi.spyOn(TestBed.inject(ReusableUtils), 'showHttpError').mockReturnValue();
    const [listed, fresh] = [{ name: 'Bees' }, { name: 'Wasps' }];
    const load = vi.fn().mockResolvedValueOnce(fresh).mockResolvedValueOnce(null);
    const record = TestBed.runInInjectionContext(() => freshRecord(() => listed, load));
    expect([record.value(), record.state()]).toEqual([listed, 'ready']);
    TestBed.tick();
    await vi.waitFor(() => expect(record.value()).toBe(fresh));
    await record.reload();
    expect(record.value()).toBe(fresh);
    expect(showHttpError).toHaveBeenCalledOnce();
  });

  it('tells why what has no place on the page did not come', async () => {
    const showHttpError = vi.spyOn(TestBed.inject(ReusableUtils), 'showHttpError').mockReturnValue();
    const failure = new Failure(500);
    TestBed.runInInjectionContext(() =>
      aside(
        () => 1,
        () => Promise.reject(failure),
      ),
    );
    TestBed.tick();
    await vi.waitFor(() => expect(showHttpError).toHaveBeenCalledExactlyOnceWith(failure));
  });
});
