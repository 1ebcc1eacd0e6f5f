import type { Person } from '@core/records/people';

export interface HubComment {
  id: number;
  /** Markup, which the server sends entity-encoded. Names of tagged people are links without an address. */
  comment: string;
  commentedBy?: Pick<Person, 'id' | 'displayName' | 'imageUrl'>;
  /** A time, or a text that is shown as it comes. */
  commentedOn: number | string;
  canDelete: boolean;
}

export interface HubCommentPage {
  /** Newest first. */
  dataList: HubComment[];
  /** Comments of the whole thread. */
  totalCount: number;
}

export const commentsPerPage = 10;
