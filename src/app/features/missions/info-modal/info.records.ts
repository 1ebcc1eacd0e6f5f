import type { HubThread } from '@core/records/hub';
import type { Risk } from '../mission.records';

export type RiskContent = Partial<Risk>;

/** An item of a mission's feed. */
export interface MissionItem<C = unknown> extends HubThread {
  reference?: { title?: string; stageName?: string; assignee?: string; contentData?: C; [key: string]: unknown };
}
