import type { HubThread } from '@core/records/hub';
import type { Risk } from '../mission.records';

/** What stands behind an announcement in a mission. Pictures and documents come in one list. */
export interface AnnouncementContent {
  text?: string;
  imageURL?: string[];
  videoURL?: string[];
  linkURL?: string[];
}

export type RiskContent = Partial<Risk>;

/** An item of a mission's feed. */
export interface MissionItem<C = unknown> extends HubThread {
  reference?: { title?: string; stageName?: string; assignee?: string; contentData?: C; [key: string]: unknown };
}
