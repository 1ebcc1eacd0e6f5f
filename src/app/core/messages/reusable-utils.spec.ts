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

  it('runs once for two quick taps, and again for a later one', async () => {
    let sent = 0;
    const tap = () => utils.during(async () => ++sent, { indicator });
    await Promise.allSettled([tap(), tap()]);
    expect(await tap()).toBe(2);
  });

  it('runs other work inside and beside', async () => {
    const outer = utils.during(() => utils.during(async () => 'inside', { indicator }), { indicator });
    expect(await Promise.all([outer, utils.during(async () => 'beside', { indicator })])).toEqual(['inside', 'beside']);
  });

  it.each([
    [new Failure(200), ['its own words']],
    [new Unanswered(), ['what there is', 'perhapsSaved']],
  ])('tells after %s: %j', async (failure, words) => {
    const told: string[] = [];
    vi.spyOn(utils, 'showErrorToastWithMessage').mockImplementation(text => void told.push(text));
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
  const tell = vi.spyOn(utils, 'showErrorToastWithMessage').mockReturnValue();
  await utils.told(Promise.reject(new Failure(500))).catch(failure => utils.showHttpError(failure));
  expect(tell).toHaveBeenCalledTimes(1);
});
