import { inject, Injectable } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import type { PeopleSource, Selection } from './selection.rules';

export interface PeopleQuestion {
  /** Text key. */
  title: string;
  sources: PeopleSource[];
  /** One person; the tap is the choice. */
  one?: boolean;
  /** Ids that are not offered. */
  hidden?: unknown[];
  /** Ids of those who belong already: ticked for good, and no part of the result. */
  fixed?: unknown[];
  selection?: Selection;
  /** Text key of the button that ends the choice. */
  done?: string;
  /** Choosing nobody is a choice too. */
  optional?: boolean;
}

/** Lets the user choose people. */
@Injectable({ providedIn: 'root' })
export class People {
  private readonly navigator = inject(Navigator);

  /** Nothing when the user changes their mind. */
  pick(question: PeopleQuestion): Promise<Selection | undefined> {
    return this.navigator.openModal('PeoplePicker', question);
  }
}
