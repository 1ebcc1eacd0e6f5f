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
  /** Each source keeps its search, and everybody in it is chosen by a button at the foot, beside one that cancels. */
  separate?: boolean;
}
