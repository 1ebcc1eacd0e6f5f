import { TestBed } from '@angular/core/testing';
import { coreTestBed } from '../../../test/core';
import { Failure, Unanswered } from '../server/failure';
import { ReusableUtils, Told } from './reusable-utils';

describe.each([true, false])('during, with indicator %s', indicator => {
  let utils: ReusableUtils;
  beforeEach(async () => {
    await coreTestBed();
    utils = TestBed.inject(ReusableUtils);
  });

  it('runs once for two quick taps on one button, also for another row, and again for a later tap', async () => {
    const said: string[] = [];
    const rows = ['first', 'second'].map(name => {
      const button = document.createElement('button');
      const send = async () => {
        said.push(`${name} goes out`);
        await new Promise(answer => setTimeout(answer));
        said.push(`${name} is answered`);
      };
      button.append(document.createElement('span'));
      button.onclick = () => taps.push(utils.during(() => send(), { indicator }));
      document.body.append(button);
      return button;
    });
    const taps: Promise<void>[] = [];
    for (const row of [rows[0], rows[0].firstElementChild as HTMLElement, rows[1]]) row.click();
    const outcomes = await Promise.allSettled(taps);
    expect(outcomes.map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled']);
    // Before the indicator is up, somebody may be quick enough to change two rows of one record.
    const inTurn = ['first goes out', 'first is answered', 'second goes out', 'second is answered'];
    const beside = ['first goes out', 'second goes out', 'first is answered', 'second is answered'];
    expect(said).toEqual(indicator ? inTurn : beside);
    rows[0].click();
    await taps.at(-1);
    expect(said.slice(4)).toEqual(['first goes out', 'first is answered']);
  });

  it('runs other work inside and beside', async () => {
    const step = (name: string) => utils.during(async () => name, { indicator, one: name });
    document.body.click();
    const outer = utils.during(() => step('inside'), { indicator });
    expect(await Promise.all([outer, step('beside')])).toEqual(['inside', 'beside']);
  });

  it.each([
    [new Failure(200), ['its own words']],
    [new Unanswered(), ['what there is', 'perhapsSaved']],
  ])('tells after %s: %j', async (failure, words) => {
    const told: string[] = [];
    vi.spyOn(utils, 'showResponseErrorToast').mockImplementation(text => void told.push(text));
    const refused = () => void told.push('its own words');
    const unanswered = () => told.push('what there is');
    const work = utils.during(() => Promise.reject(failure), { indicator, refused, unanswered });
    await expect(work).rejects.toBeInstanceOf(Told);
    expect(told).toEqual(words);
  });
});

it('tells of a failed read once, also when its page reports it too', async () => {
  await coreTestBed();
  const utils = TestBed.inject(ReusableUtils);
  const tell = vi.spyOn(utils, 'showResponseErrorToast').mockReturnValue();
  await utils.told(Promise.reject(new Failure(500))).catch(failure => utils.showHttpError(failure));
  expect(tell).toHaveBeenCalledTimes(1);
});
