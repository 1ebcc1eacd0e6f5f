import type { HubThread } from '@core/records/hub';
import { isShare, referenceOf, textsIn } from '@ui/cards/thread.rules';
import { embedAddress } from '@ui/media/embed-address';
import { splitFiles } from '@ui/media/files.rules';

interface AnnouncementReference {
  title: string;
  contentData: {
    text?: string;
    /** Pictures and documents alike. */
    imageURL?: string[];
    videoURL?: string[];
    linkURL?: string[];
  };
}

/** An announcement, sorted by how its parts are shown. */
export function announcementOf(thread: HubThread) {
  const { title, contentData } = referenceOf<AnnouncementReference>(thread);
  const { text, imageURL, videoURL, linkURL } = contentData ?? {};
  const { pictures, files } = splitFiles(textsIn(imageURL));
  const videos = textsIn(videoURL).map(whole);
  return {
    title: isShare(thread) ? title : thread.description,
    text,
    files,
    // Names of files arrive as they were typed.
    pictures: pictures.map(encodeURI),
    videos: videos.filter(embedAddress),
    // A video that cannot play here can still be opened.
    links: [...textsIn(linkURL).map(whole), ...videos.filter(video => !embedAddress(video))].filter(canOpen),
  };
}

/** People leave out how an address begins. */
const whole = (address: string) => (/^[a-z]+:/i.test(address.trim()) ? address : `https://${address.trim()}`);

const canOpen = (address: string) => URL.canParse(address) && /^(https?|mailto|tel):$/.test(new URL(address).protocol);
