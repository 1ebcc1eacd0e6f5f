import type { Person } from '@core/records/people';

/** Its texts are keys, which the translation variant may word differently, or the texts themselves. */
export interface CommentQuestion {
  heading: string;
  note?: string;
  placeholder?: string;
  /** The button that sends. */
  submit?: string;
  /** So many characters. */
  most?: number;
  /** A blank comment will do. */
  optional?: boolean;
  /** Told when it is blank. */
  missing?: string;
  /** What else is wrong with it, if anything. */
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
