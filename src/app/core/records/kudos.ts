import type { Person } from './people';

/** Kudos as cards show them. */
export interface Kudos {
  id: number;
  badge?: { code: string; description: string };
  banner?: { code: string };
  content?: string;
  reason?: string;
  competencyTitle?: string;
  postedBy?: Person;
  /** One of those who got them. */
  sampleEmployee?: Person;
  /** How many got them. */
  count?: number;
  currentValue?: string;
}

/** Kudos as they are given. */
export interface KudosToPost {
  badgeId: number;
  bannerId: number;
  content: string;
  type: 'INDIVIDUAL' | 'TEAM';
  reason: string;
  employeeIds: number[];
  userGroupIds: number[];
  competencyId: number | null;
  competencyTitle: string;
  /** Who may see them, besides those who get them. */
  audienceIds: number[];
}

export interface KudosBadge {
  id: number;
  code: string;
  description: string;
}

export interface KudosConfig {
  configHolder: { key: 'KUDOS_TYPE' | 'KUDOS_COMPETENCY_ENABLED' | 'REASON_FOR_KUDOS'; value: string }[];
}
