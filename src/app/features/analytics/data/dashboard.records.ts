import type { DateValue, DimensionValue, SortType, StaticFilter } from './filter.records';
import type { CustomRange, FilterSettings, Json, pageSection } from './section.records';

export interface DashboardConfig {
  filters?: FilterSettings;
  customRanges?: CustomRange[];
  sortType?: SortType;
  headerCard?: { enabled?: boolean; header?: string; description?: string };
  ratingScaleLabel?: string;
  scale?: { label?: string; type?: string; scaleUOM?: { UOM?: string; enabled?: boolean } };
}

export const pageErrorFlags = [
  'isAnyCubeInPageInvalid',
  'isAnyScopeInPageInvalid',
  'isAnyDimensionInPageInvalid',
  'isAnySectionDimensionInvalid',
  'isAnySectionMeasureInvalid',
  'isAnySectionDimLevelInvalid',
  'isAnySectionMeasureTargetInvalid',
  'isAnySectionCubeInvalid',
  'isAnySectionScopeInvalid',
  'isAnyContestGroupInvalid',
  'isAnyContestInvalid',
] as const;

export interface PageErrorData extends Partial<Record<(typeof pageErrorFlags)[number], boolean>> {
  pageId?: number;
  /** By `pageSectionCode`. */
  isSectionInValidInPageMap?: Record<string, boolean>;
}

export interface DashboardMeta {
  id: number;
  /** Not in the short form, which tells the versions. */
  name?: string;
  displayOrder?: number;
  pageType?: string;
  dataVersion?: DateValue;
  fDataVersion?: number;
  metaDataVersion?: DateValue;
  sectionIds?: number[];
  sections?: pageSection[];
  metadata?: Json<DashboardConfig>;
  dimensionFilterList?: StaticFilter[];
  preset_filters?: DimensionValue[];

  // Added on the phone.
  pageErrorData?: PageErrorData;
  sectionCount?: number;
  /** The sections of these versions that have not arrived. */
  missing?: number[];
}

export interface ThumbnailResponse {
  status?: number;
  sections?: pageSection[];
  preset_filters?: DimensionValue[];
}

/** A step of the tenant's rating scale. The top one has no end. */
export interface ScaleLevel {
  name: string;
  color: string;
  from: number;
  to?: number;
}
