import type { HubThread } from '@core/records/hub';

/** What stands behind an announcement in a mission. Pictures and documents come in one list. */
export interface AnnouncementContent {
  text?: string;
  imageURL?: string[];
  videoURL?: string[];
  linkURL?: string[];
}

export type RiskLevel = 'HIGH' | 'MEDIUM' | 'LOW';

export interface RiskContent {
  description?: string;
  mitigationPlan?: string;
  generalComments?: string;
  probability?: RiskLevel;
  impact?: RiskLevel;
}

/** An item of a mission's feed. */
export interface MissionItem<C = unknown> extends HubThread {
  reference?: { title?: string; contentData?: C; [key: string]: unknown };
}
