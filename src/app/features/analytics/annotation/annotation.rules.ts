import type { pageSection } from '../data/section.records';
import { readConfig } from '../data/section.rules';

export interface Point {
  x: number;
  y: number;
}

interface Size {
  width: number;
  height: number;
}

export const emojiMap = [
  { type: 1, file: 'happy', name: 'emojiHappy' },
  { type: 2, file: 'starface_1', name: 'emojiStars' },
  { type: 3, file: 'sad', name: 'emojiSad' },
  { type: 4, file: 'thumbsup', name: 'emojiThumbsUp' },
  { type: 5, file: 'thumbsup-1', name: 'emojiWellDone' },
  { type: 6, file: 'clap', name: 'emojiClap' },
].map(({ type, file, name }) => ({ type, name, picture: `assets/imgs/dashboard/${file}.svg` }));

const margin = 12;

/** What was dropped over an edge comes back inside. */
export function validatePosition({ x, y }: Point, item: Size, area: Size): Point {
  const inside = (at: number, limit: number) => (at <= 0 ? margin : at > limit ? Math.max(0, limit - margin) : at);
  return { x: inside(x, area.width - item.width), y: inside(y, area.height - item.height) };
}

/** The picture widget that is shared in the place of the annotated one. It carries none of its figures. */
export function getPageSection(section: pageSection, imageUrl: string, height: number) {
  const dimension = { width: '6', height, chartHeight: height };
  const config = {
    ...readConfig(section),
    imageUrl,
    widgetType: 'custom',
    type: 'image',
    imageOrientation: 'portrait',
    dimension,
  };
  return {
    ...section,
    type: 'custom',
    content: null,
    childPageSections: [],
    pageSectionComponentData: [],
    metadata: JSON.stringify(config),
    config,
    dimension,
    chartType: undefined,
    renderType: undefined,
  };
}
