import type { HubThread } from '@core/records/hub';
import { isShare, referenceOf } from '@ui/cards/thread.rules';
import { type Announced, attachedTo } from '@ui/media/announced.rules';

interface AnnouncementReference {
  title: string;
  contentData: Announced;
}

/** An announcement, sorted by how its parts are shown. */
export function announcementOf(thread: HubThread) {
  const { title, contentData } = referenceOf<AnnouncementReference>(thread);
  const { pictures, ...attached } = attachedTo(contentData ?? {});
  return {
    title: isShare(thread) ? title : thread.description,
    text: contentData?.text,
    ...attached,
    // Names of files arrive as they were typed.
    pictures: pictures.map(encodeURI),
  };
}
