export const DeviceType = { WEB: 0, MOBILE: 1, TAB: 2 } as const;

/** What the dashboard synchronisation does with a value. */
export const OfflineAction = { INSERT: 1, UPDATE: 2, DELETE: 3 } as const;
export type OfflineAction = (typeof OfflineAction)[keyof typeof OfflineAction];
export const OfflineActionKey = { insert: 'insert', delete: 'delete', update: 'update' } as const;

/** Sent when somebody opens a link of an insight. */
export interface UrlClickTrackData {
  eventType: 'LINK_CLICK';
  eventSource: 'MOBILE';
  snapshotId: number;
  pageSectionId?: number;
  batchId?: number;
  url: string;
}
