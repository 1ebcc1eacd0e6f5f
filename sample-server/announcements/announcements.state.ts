import { escapeMarkup } from '../../src/app/core/display/escape';
import { knowTypes } from '../../src/app/core/records/type-codes';
import type { AnnouncementData } from '../../src/app/features/announcements/announcement.records';
import type { NewThread } from '../hub/hub.state';
import { threads } from '../hub/threads';
import { card, type SamplePerson } from '../people';
import { state, type World } from '../world';

export interface Announcement {
  /** As it was typed. */
  title: string;
  /** `imageURL` holds pictures and documents alike. */
  contentData: { text?: string; imageURL: string[]; videoURL?: string[]; linkURL?: string[] };
}

export interface Scheduled extends Announcement {
  id: number;
  by: SamplePerson;
  to: SamplePerson[];
  isPinned: boolean;
  when: Pick<AnnouncementData, 'cronExpression' | 'scheduleFrequency' | 'triggerDtm' | 'startDate' | 'endDate' | 'recurrence'>;
}

/** They are kept, and that is all: the sample server has no clock that would post them. */
export const scheduled = state(() => new Map<number, Scheduled>());

const news = threads<Announcement>();

/** The author has it in their own hub too. */
export function publish(world: World, by: SamplePerson, to: SamplePerson[], post: Announcement, more: Partial<NewThread> = {}) {
  return news(world).tell([by, ...to], post, {
    type: knowTypes.ANNOUNCEMENT_NOTIFICATION,
    employee: card(by),
    description: escapeMarkup(post.title),
    likeCount: 0,
    reference: { contentData: post.contentData },
    ...more,
  });
}
