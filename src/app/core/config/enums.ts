export const DeviceType = { WEB: 0, MOBILE: 1, TAB: 2 } as const;

/** Sent when somebody opens a link of an insight. */
export interface UrlClickTrackData {
  eventType: 'LINK_CLICK';
  eventSource: 'MOBILE';
  snapshotId: number;
  pageSectionId?: number;
  batchId?: number;
  url: string;
}
