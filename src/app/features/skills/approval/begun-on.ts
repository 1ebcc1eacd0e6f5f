import { linkedSignal, type Signal } from '@angular/core';
import type { CareerSkill } from '@core/records/career';
import { asSeen } from './review.rules';

/** What a supervisor has begun, by skill. It ends with a skill that waits no more, or waits with another level by now. */
export const begunOn = <T>(waiting: Signal<CareerSkill[]>) =>
  linkedSignal<CareerSkill[], ReadonlyMap<string, T>>({
    source: waiting,
    computation: (now, before) => {
      const names = asSeen(now, before?.source ?? []).map(({ text }) => text);
      return new Map([...(before?.value ?? [])].filter(([name]) => names.includes(name)));
    },
  });
