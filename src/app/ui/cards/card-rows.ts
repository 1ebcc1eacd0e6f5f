import { InjectionToken, type Type } from '@angular/core';
import type { Observable } from 'rxjs';
import type { TextValues } from '@core/texts/texts';
import type { Target } from '@core/navigation/page-register';
import type { EmployeeInfo } from '@core/records/employee';
import type { HubTask, HubThread } from '@core/records/hub';
import type { Person } from '@core/records/people';
import type { Values } from '@core/server/address';
import type { Path } from '@core/server/path';
import type { FileToSave } from '@device/file-service';

/** What the rows of both tables may ask for, besides their item. */
export interface CardTools {
  /** A text that may hold markup. Values are put in as plain text. */
  text(key: string, values?: TextValues): string;
  /** A text that the translation variant may word differently, and that may hold markup. */
  variantText(key: string, values?: TextValues): string;
  /** The signed-in employee. */
  user: Partial<EmployeeInfo>;
  /** The text is for others, to whom "you" would be somebody else. */
  isForOthers?: boolean;
  /** The company's HR when it made the item, else the person given; HR too where there is none. */
  sender(isHRCreated: unknown, otherwise?: Person): Person;
  /** Asks the server for something that a target page needs. Shows that it works, and failures. */
  ask<T>(path: Path<T>, values?: Values): Promise<T>;
  /** Asks with a record for something that a target page needs. Shows that it works, and failures. */
  askWith<T, Body>(path: Path<T | null, Body>, body: NoInfer<Body>, values?: Values): Promise<T | null>;
  /** Reads something that a card shows: first as it was stored, then as it is. */
  read<T>(path: Path<T>, values?: Values): Observable<T>;
}

export type { Target };

/** The page that a card leads to. */
export type Opened = Target | undefined | Promise<Target | undefined>;

export type Loaded = Record<string, unknown>;

/** Ids of the elements of a card with something to do. */
export interface TodoIds {
  title?: string;
  action?: string;
  icon?: string;
  text?: string;
  arrow?: string;
  /** Of the people in a row, then of the bubble that counts the rest, and of the number in it. */
  people?: string[];
  /** Of the initials of those without a picture. */
  initials?: string[];
}

/** One kind of thing to do. */
export interface TodoRow {
  codes: string[];
  /** Head of the card, as markup. */
  message(task: HubTask, tools: CardTools): string;
  /** What there is to do, on the line that opens the page. */
  action(task: HubTask, tools: CardTools, loaded: Loaded): string;
  /** Whose picture the card shows. */
  person(task: HubTask, tools: CardTools): Person | undefined;
  /** Everybody whom the task covers, where it covers several. */
  people?(task: HubTask): Person[];
  /** How many of them have their picture on a card that names none of them. Else two, and the first is named. */
  faces?: number;
  /** Address of the small picture in front of the action. */
  icon: string;
  /** What the server has to be asked for to fill the card. Without an answer the card does without. */
  load?(task: HubTask, tools: CardTools): Promise<Loaded>;
  open(task: HubTask, tools: CardTools, loaded: Loaded): Opened;
  /** The page opens without a connection too. */
  offline?: boolean;
  /** When the server learns that the task was seen. */
  read?: 'shown' | 'opened';
  /** Can be pinned from the card. */
  pins?: boolean;
  /** What the analytics call a tap on the line. */
  report?: string;
  ids?(task: HubTask): TodoIds;
}

export interface CardHead {
  /** As markup. */
  message: string;
  person?: Person;
  /** When it happened, as the server tells it: a number or a text. */
  date?: number | string;
  /** Further people whom it concerns, besides those named. */
  others?: number;
  location?: string;
  /** Who can see it: "PRIVATE", "PUBLIC" or "SHARED". */
  postType?: string;
  /** Why it happened, as plain text. */
  reason?: string;
  /** Of the kind that tells of a share: its text stands as it was written, and its elements have other ids. */
  isShareHead?: boolean;
  ids?: { avatar?: string; date?: string };
}

/** The usual body of a card: what it leads to, in a few words. */
export interface Tile {
  text: string;
  /** A small picture in front of the text. */
  picture?: string;
  /** A large one above it, by the address that the server gives; the app's own when there is none. */
  cover?: { address?: string | null; otherwise: string };
  /** A figure or word at the end of the line. */
  badge?: string;
  id?: string;
  textId?: string;
  pictureId?: string;
  arrowId?: string;
}

/** Ids of a card's elements, whole. */
export interface CardIds {
  title?: string;
  /** Head and words of whoever shared the thread. */
  sharer?: string;
  words?: string;
  commented?: string;
}

/** One kind of thing to know. `R` is the record behind the thread, for cards that show more than the thread holds. */
export interface KnowRow<R = unknown> {
  codes: string[];
  /** Codes under which somebody shares such a thread. */
  shared?: string[];
  /** Head of the thread itself; inside a share, that of the thread that was shared. */
  head(thread: HubThread, tools: CardTools, page: CardHost, loaded?: R): CardHead;
  /** Of those, the types in which the markup of the sharer's words is encoded once more. */
  encodedWords?: string[];
  /** Head of whoever shared it, where it differs from the usual one. */
  sharer?(head: CardHead, thread: HubThread): CardHead;
  /** Reads the record behind the thread. Until it is there, the card shows what the thread tells. */
  load?(thread: HubThread, tools: CardTools): Observable<R>;
  /** A picture and a line that opens the page. */
  tile?(thread: HubThread, tools: CardTools, loaded?: R): Tile | undefined;
  /** A body of its own, above the tile. Gets those of the inputs `thread`, `host` and `loaded` that it has. */
  body?: () => Promise<Type<unknown>>;
  open?(thread: HubThread, tools: CardTools, page: CardHost): Opened;
  /** The page opens only with a connection. */
  online?: boolean;
  /** Who is behind the "others" of the head, where that is not everybody on the thread. */
  others?(tools: CardTools, loaded?: R): Promise<{ empMap: Person[]; currentEmpId?: number }>;
  /** What the footer offers to download, and how to get it. */
  download?(thread: HubThread, tools: CardTools, loaded?: R): (() => Promise<FileToSave>) | undefined;
  /** Small cards have neither menu nor likes, comments and shares, and are not marked read. */
  small?: boolean;
  /** The body tells it all: the head only names the thread when it is shared. */
  headless?: boolean;
  /** Where the card has no likes, comments and shares. */
  footless?(thread: HubThread, page: CardHost): boolean;
  /** Says who commented last only on a share. */
  uncommented?: boolean;
  /** Counts as read when it arrives, not only when it is seen. */
  readOnArrival?: boolean;
  pins?: boolean;
  /** In the place of the usual menu. */
  menu?: 'DeletePostPopover';
  /** Who is named as the owner of what gets shared, and with which date. */
  share?: { employee?: 'own'; date?: 'share' };
  /** What the analytics call a tap on the body. In a share "Share" follows it. */
  report?: string;
  /** Start of the title's id; the thread's id follows. */
  id?: string;
  /** For cards that name more than their title, or by something else than the thread. */
  ids?(thread: HubThread): CardIds;
}

/** Where a card is shown. */
export type CardHost = 'hub' | 'profile' | 'history';

export interface CardTables {
  know: KnowRow[];
  todo: TodoRow[];
}

/** The tables of all features. Loaded when the first card is shown. */
export const CARDS = new InjectionToken<() => Promise<CardTables>>('CARDS');
