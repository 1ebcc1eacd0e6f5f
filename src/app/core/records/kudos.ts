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
