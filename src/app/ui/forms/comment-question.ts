import type { Person } from '@core/records/people';

/** What a blank comment is told, in these words. */
export const unlessBlank =
  (missing = 'pleaseEnterComment') =>
  (text: string) =>
    text.trim() ? undefined : missing;

/** Its texts are keys, which the translation variant may word differently, or the texts themselves. */
export interface CommentQuestion {
  heading: string;
  note?: string;
  placeholder?: string;
  /** The button that sends. */
  submit?: string;
  /** So many characters. */
  most?: number;
  /** What is wrong with it, if anything: that it is blank, unless the question says otherwise. */
  check?(text: string): string | undefined;
  /** One of them gets it; the first unless the user chooses another. */
  to?: (Person & { role?: string })[];
  /** The question stays, with what was typed, when this fails or gives false. */
  send?(text: string, to?: number): Promise<unknown>;
  /** Said in passing once it is sent, with the name of whoever gets it, or else with this one. */
  toast?: string;
  name?: string;
  /** Its name among the user's drafts: so it comes back when the system has ended the app. */
  keptAs?: string;
  ids?: Partial<Record<'heading' | 'field' | 'submit', string>>;
}
