import { textsIn } from '../cards/thread.rules';
import { embedAddress } from './embed-address';
import { splitFiles } from './files.rules';

/** What an announcement consists of, in the hub and in a mission. */
export interface Announced {
  text?: string;
  /** Pictures and documents alike. */
  imageURL?: string[];
  videoURL?: string[];
  linkURL?: string[];
}

/** All that came with the text, sorted by how it is shown. */
export function attachedTo({ imageURL, videoURL, linkURL }: Announced) {
  const videos = textsIn(videoURL).map(whole);
  return {
    ...splitFiles(textsIn(imageURL)),
    videos: videos.filter(embedAddress),
    // A video that cannot play here can still be opened.
    links: [...textsIn(linkURL).map(whole), ...videos.filter(video => !embedAddress(video))].filter(canOpen),
  };
}

/** People leave out how an address begins. */
const whole = (address: string) => (/^[a-z]+:/i.test(address.trim()) ? address : `https://${address.trim()}`);

const canOpen = (address: string) => URL.canParse(address) && /^(https?|mailto|tel):$/.test(new URL(address).protocol);
