import { InjectionToken, type Type } from '@angular/core';
import type { TextValues } from '@core/texts/texts';
import type { PageName } from '@core/navigation/page-register';
import type { EmployeeInfo } from '@core/records/employee';
import type { HubTask, HubThread } from '@core/records/hub';
import type { Person } from '@core/records/people';

/** What the rows of both tables may ask for, besides their item. */
export interface CardTools {
  /** A text that may hold markup. Values are put in as plain text. */
  text(key: string, values?: TextValues): string;
  /** The same for a text that the translation variant may word differently. */
  variantText(key: string, values?: TextValues): string;
  /** The signed-in employee. */
  user: Partial<EmployeeInfo>;
  /** The company's HR when it made the item, else the person given; HR too where there is none. */
  sender(isHRCreated: unknown, otherwise?: Person): Person;
  /** Asks the server for something that a target page needs. Shows that it works, and failures. */
  ask<T>(path: string, body?: unknown, values?: Record<string, string | number | boolean | undefined>): Promise<T>;
}

/** The page that a card leads to. */
export interface Target {
  page: PageName;
  params?: object;
}

export type Opened = Target | undefined | Promise<Target | undefined>;

/** One kind of thing to do. */
export interface TodoRow {
  codes: string[];
  /** Head of the card, as markup. */
  message(task: HubTask, tools: CardTools): string;
  /** What there is to do, on the line that opens the page. */
  action(task: HubTask, tools: CardTools): string;
  /** Whose picture the card shows. */
  person(task: HubTask, tools: CardTools): Person | undefined;
  /** Everybody whom the task covers, where it covers several. */
  people?(task: HubTask): Person[];
  icon?: string;
  open(task: HubTask, tools: CardTools): Opened;
  /** The page opens without a connection too. */
  offline?: boolean;
  /** When the server learns that the task was seen. */
  read?: 'shown' | 'opened';
  /** Can be pinned from the card. */
  pins?: boolean;
  /** Ids of the card's elements. */
  ids?(task: HubTask): { title?: string; action?: string; text?: string; people?: string };
}

export interface CardHead {
  /** As markup. */
  message: string;
  person?: Person;
  /** When it happened: a time, or a text that is shown as it is. */
  date?: number | string;
  /** Further people whom it concerns, besides those named. */
  others?: number;
  location?: string;
}

/** One kind of thing to know. */
export interface KnowRow {
  codes: string[];
  /** Codes under which somebody shares such a thread. */
  shared?: string[];
  /** Head of the thread itself; inside a share, that of the thread that was shared. */
  head(thread: HubThread, tools: CardTools, page: CardHost): CardHead;
  /** The usual body: a picture and a line that opens the page. */
  tile?(thread: HubThread, tools: CardTools): { picture?: string; text: string; id?: string };
  /** A body of its own. Gets the inputs `thread`, and `host`. */
  body?: () => Promise<Type<unknown>>;
  open?(thread: HubThread, tools: CardTools, page: CardHost): Opened;
  /** Small cards have neither menu nor likes, comments and shares, and are not marked read. */
  small?: boolean;
  /** Counts as read when it arrives, not only when it is seen. */
  readOnArrival?: boolean;
  pins?: boolean;
  /** Who is named as the owner of what gets shared, and with which date. */
  share?: { employee?: 'own'; date?: 'share' };
  /** Start of the ids of the card's elements; the thread's id follows. */
  id?: string;
}

/** Where a card is shown. */
export type CardHost = 'hub' | 'profile' | 'history';

export interface CardTables {
  know: KnowRow[];
  todo: TodoRow[];
}

/** The tables of all features. Loaded when the first card is shown. */
export const CARDS = new InjectionToken<() => Promise<CardTables>>('CARDS');
