/*
 * Reads meeting and call logs out of a thread's reference for the card that shows them. The detail
 * lines start as short tuples, lose those without a value and then become records whose ids end in
 * the thread's id. Their texts are escaped on the way, since they are used as markup; ownWords
 * hands its text on unescaped.
 */
import { escapeMarkup, escapeName } from '@core/display/escape';
import type { HubThread } from '@core/records/hub';
import { isShare, referenceOf, textsIn } from '@ui/cards/thread.rules';

interface Log {
  contactNumber: string;
  product: string;
  logDescription: string | null;
  createdBy: string;
}

/** Notes on a meeting with a client. */
export interface MeetingLog extends Log {
  clientName: string;
  purposeOfMeeting: string;
  location: string;
  contentData: string[];
}

/** Notes on a call. */
export interface CallLog extends Log {
  contactName: string;
  purposeOfCall: string;
}

interface LogDetail {
  icon: string;
  iconId: string;
  /** As markup: a number can be called. */
  text: string;
  textId: string;
}

/**
 * The last entry keeps a line even when its value is empty.
 */
type Detail = [value: string | undefined, icon: string, iconId: string, textId: string, isAlwaysThere?: boolean];

/**
 * Goes by the beginning, so a shared call counts as a call too.
 */
export const isCall = ({ type }: HubThread) => type.startsWith('CALL');

/** What the log says, line by line. */
export function logDetails(thread: HubThread): LogDetail[] {
  const log = referenceOf<MeetingLog & CallLog>(thread);
  // An empty number gets no link, so that a meeting can drop the line.
  const phone = log.contactNumber && phoneLink(log.contactNumber);
  const details: Detail[] = isCall(thread)
    ? [
        [text(log.contactName), 'person-outline', 'callInContactNameIcon', 'callInContactName', true],
        [phone, 'call-outline', 'callInContactNumberIcon', 'callInContactNumber', true],
        [text(log.purposeOfCall), 'locate-outline', 'callInPurposeOfCallIcon', 'callInPurposeOfCall'],
        [text(log.product), 'cube-outline', 'callInProductIcon', 'callInProduct'],
      ]
    : [
        [text(log.clientName), 'person-outline', 'meetInclientIcon', 'meetInClientName'],
        [phone, 'call-outline', 'meetIncontactNumberIcon', 'meetInContactNumber'],
        [text(log.purposeOfMeeting), 'locate-outline', 'meetInPurposeIcon', 'meetInPurpose'],
        [text(log.product), 'cube-outline', 'meetInProductIcon', 'meetInProduct'],
      ];
  // In thread 7 the product line of a call gets the ids callInProductIcon_7 and callInProduct_7,
  // which keeps logs on one page apart.
  return details
    .filter(([value, , , , isAlwaysThere]) => value || isAlwaysThere)
    .map(([value, icon, iconId, textId]) => ({
      icon,
      iconId: `${iconId}_${thread.id}`,
      text: value ?? '',
      textId: `${textId}_${thread.id}`,
    }));
}

export const logPictures = (thread: HubThread) => textsIn(referenceOf<MeetingLog>(thread).contentData);

/** The words of whoever wrote the log. Some servers send a missing text as its name. */
export function ownWords(thread: HubThread): string {
  const { logDescription } = referenceOf<Log>(thread);
  // Only the exact words are taken for missing: "Nullified" stays.
  return logDescription && !['null', 'undefined'].includes(logDescription) ? logDescription : '';
}

/** Longer texts are cut until somebody wants to read them. */
export const isLong = (words: string) => words.length > 57;

/**
 * In a share the name of the author stands in the reference.
 */
export const logAuthor = (thread: HubThread) =>
  isShare(thread) ? referenceOf<Log>(thread).createdBy : thread.employee?.displayName;

/**
 * An empty value passes through as it is, so the filter on the lines can still drop it.
 */
const text = (value: string | undefined) => value && escapeName(String(value));

/**
 * Dropping all but plus and digits from the address means a quote in the number cannot end the
 * attribute.
 */
const phoneLink = (number: string) =>
  `<a dir="ltr" href="tel:${String(number).replace(/[^+\d]/g, '')}">${escapeMarkup(String(number))}</a>`;
