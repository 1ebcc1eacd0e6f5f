import type { Person } from '@core/records/people';

/** A comment while it is written, with the people who were picked for it. */
export interface TaggedDraft {
  text: string;
  picked: Person[];
}

export const emptyDraft: TaggedDraft = { text: '', picked: [] };

/** What somebody has gone on to type while a comment was on its way. */
export function withoutSent({ text, picked }: TaggedDraft, sent: string): TaggedDraft {
  const rest = text.startsWith(sent) ? text.slice(sent.length).trimStart() : text;
  return rest ? { text: rest, picked } : emptyDraft;
}

/** What has been typed since the last blank. */
const lastWord = (text: string): string => /\S*$/.exec(text)![0];

/** The letters behind "@" while somebody's name is typed; nothing while it is not. */
export function tagKey(text: string): string | undefined {
  const word = lastWord(text);
  return word.startsWith('@') ? word.slice(1) : undefined;
}

/** The picked name takes the place of the word that was being typed. */
export const pickTag = (text: string, name = ''): string => `${text.slice(0, text.length - lastWord(text).length)}@${name} `;

/** Typed text is no markup: what would act as a tag or an entity is written so that it reads as typed. */
const asTyped = (text: string) => text.replace(/&(?=#?\w+;)/g, '&amp;').replace(/<(?=[a-z/!?])/gi, '&lt;');

const escaped = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/**
 * The comment as it is sent: the name of each picked person becomes a link without its "@", and their ids go along. A
 * name counts when something else than a letter follows it. Without any the comment is what was typed.
 */
export function buildTaggedComment({ text, picked }: TaggedDraft, link = "<a class='text-link'>") {
  const taggedUsersList: number[] = [];
  const typed = asTyped(text);
  const pieces = typed.split('@').filter(piece => piece && piece !== ' ');

  const parts = pieces.map((piece, index) => {
    const whole = pieces.length === 1 ? `${piece} ` : piece;
    let part = whole;
    for (const { id, displayName } of picked) {
      const name = asTyped(displayName ?? '');
      const named = new RegExp(`${escaped(name)}(?=[^\\p{L}\\p{M}\\p{N}_-])`, 'u');
      if (!name || !named.test(whole)) continue;
      part = part.replace(named, () => ` ${link}${name}</a>`);
      taggedUsersList.push(id!);
    }
    return part === whole && (index || typed.startsWith('@')) ? `@${part}` : part;
  });
  return { comment: taggedUsersList.length || !pieces.length ? parts.join('') : typed, taggedUsersList };
}
