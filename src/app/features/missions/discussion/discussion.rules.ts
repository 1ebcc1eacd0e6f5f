import { keepAddresses } from '@core/display/display.rules';
import type { Attachment } from '@core/records/attachment';
import { buildTaggedComment, emptyDraft, type TaggedDraft, withoutSent } from '@ui/text/tag-composer.rules';
import type { CommentToPost, LinkPreview, MissionComment } from '../mission.records';

/** A comment while it is written, with all that goes along. */
export interface Message {
  draft: TaggedDraft;
  attachments: Attachment[];
  replyTo?: MissionComment;
  /** The user wants no preview of this address. */
  closedPreview?: string;
}

export const emptyMessage: Message = { draft: emptyDraft, attachments: [] };

/** What the user has begun while another message was on its way. */
export const begunSince = (sent: Message, now: Message): Message => ({
  draft: withoutSent(now.draft, sent.draft.text),
  attachments: now.attachments.filter(file => !sent.attachments.includes(file)),
  replyTo: now.replyTo === sent.replyTo ? undefined : now.replyTo,
});

/** The mark that ends a sentence is no part of the address before it. */
const address = /\b(https?:\/\/[^\s<>"]*[^\s<>".,;:!?)])/gi;

export const firstAddress = (text: string): string | undefined => text.match(address)?.[0];

/** Addresses in a comment become links, unless they are part of a tag or a link already. */
export function withLinks(markup: string | null | undefined): string {
  const { body } = new DOMParser().parseFromString(keepAddresses(markup ?? ''), 'text/html');
  const walker = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  for (const text of texts) if (!text.parentElement?.closest('a')) text.replaceWith(...text.data.split(address).map(linked));
  return body.innerHTML;
}

/** Of the pieces of a text every second is an address. */
function linked(piece: string, index: number): string | HTMLElement {
  if (index % 2 === 0) return piece;
  const link = document.createElement('a');
  link.href = link.textContent = piece;
  return link;
}

export const safePicture = (link: string | null | undefined) => (/^https:\/\//i.test(link ?? '') ? link! : '');

/** Two texts and the address of a picture; nothing of the foreign page is loaded or run. Half a preview is none. */
export function previewFromHtml(html: string | null | undefined): LinkPreview | undefined {
  const page = new DOMParser().parseFromString(html ?? '', 'text/html');
  const meta = (which: string) => page.querySelector(`meta[${which}]`)?.getAttribute('content')?.trim();
  const title = meta('property="og:title"') || page.title;
  const description = meta('property="og:description"') || meta('name="description"');
  return title && description ? { title, description, imageLink: safePicture(meta('property="og:image"')) } : undefined;
}

/** Nothing when there is nothing to say. */
export function commentOf({ draft, attachments, replyTo }: Message, preview?: LinkPreview): CommentToPost | undefined {
  const { comment, taggedUsersList } = buildTaggedComment(draft, '<a>');
  if (!comment.trim() && !attachments.length) return undefined;
  return {
    comments: comment,
    taggedUsersList,
    attachments: attachments.map(({ docName, docType, document }) => ({ docId: 0, docName, docType, document })),
    parentCommentId: replyTo?.id ?? null,
    linkPreview: preview ?? {},
  };
}
