import { escapeMarkup } from '../../src/app/core/display/escape';
import { knowTypes } from '../../src/app/core/records/type-codes';
import type { NewThread } from '../hub/hub.state';
import { threads } from '../hub/threads';
import { postAnnouncement } from '../missions/feed';
import { isRunning, type Mission } from '../missions/missions.state';
import { card, type SamplePerson } from '../shared/people';
import { state, type World } from '../shared/world';
import { momentsOf, type Timetable } from './timetable';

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
  /** It goes into the feed of this one, in the place of anybody's hub. */
  mission?: Mission;
  isPinned: boolean;
  when: Timetable;
  /** What was due up to this moment has been posted. */
  doneUntil: number;
}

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

/** No timer runs: what has become due is posted, under its own time, before the next request is answered. */
export function publishWhatIsDue(world: World) {
  const now = world.now();
  for (const waiting of scheduled(world).values()) {
    const { when, doneUntil } = waiting;
    for (const moment of momentsOf(when, doneUntil, now)) world.earlier(now - moment, () => postScheduled(world, waiting));
    waiting.doneUntil = Math.max(doneUntil, now);
  }
}

function postScheduled(world: World, { by, to, mission, title, contentData, isPinned }: Scheduled) {
  if (!mission) publish(world, by, to, { title, contentData }, { isPinned });
  else if (isRunning(mission)) postAnnouncement(world, mission, by, { title, contentData });
}
