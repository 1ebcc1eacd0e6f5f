import { computed, inject, type Signal } from '@angular/core';
import { ProfileinfoProvider } from '../clients/profileinfo.provider';
import { latest } from '../lists/latest';
import type { ProfileSection, SkillManagementEntry, TenantPreference } from '../records/career';
import { Session } from '../server/session';

/** How the tenant has set the career pages up, each with its default. */
export interface CareerSettings {
  /** The highest value of a skill: one more than there are levels. */
  rangeLength: number;
  locks: Partial<Record<ProfileSection, boolean>>;
  skillRecommendation?: string;
  /** Missing when the settings could not be read: there are no learnings then. */
  learningMode?: 'roleBased' | 'skillBased';
}

export const defaultRangeLength = 5;

export function settingsOf(preference: TenantPreference | null, tenantType: string): CareerSettings {
  const { skillProficiencyScale, careerProfileLock, skillRecommendation, learningRecommendation } = preference || {};
  return {
    rangeLength: skillProficiencyScale ? Number(skillProficiencyScale) + 1 : defaultRangeLength,
    locks: careerProfileLock ?? {},
    skillRecommendation: skillRecommendation || undefined,
    learningMode: learningRecommendation || (['B2C', 'SME'].includes(tenantType) ? 'skillBased' : 'roleBased'),
  };
}

export function typesOf(listed: string[] | undefined, tenantType: string): string[] {
  if (!listed?.length) return ['Technical', 'Behavioral Skills'];
  return [...new Set(tenantType === 'B2C' ? listed : [...listed, 'Others'])];
}

/** For a page, while it is created. Nothing until the service has answered or failed. */
export function careerSettings(): Signal<CareerSettings | undefined> {
  const { ask } = inject(ProfileinfoProvider);
  return latest(tenantType(), type =>
    ask('getTenantPreference', {}).then(
      preference => settingsOf(preference, type),
      (): CareerSettings => ({ rangeLength: defaultRangeLength, locks: {} }),
    ),
  ).value;
}

/** The types that skills can be filtered by. */
export function skillTypes(): Signal<string[]> {
  const { ask } = inject(ProfileinfoProvider);
  const type = tenantType();
  const answer = latest(type, () => ask('getAllSkillType', {}));
  return computed(() => typesOf(answer.value()?.skillType, type()));
}

/** What the tenant means by each skill and level. Empty while it is not to be had. */
export function skillCatalogue(): Signal<SkillManagementEntry[]> {
  const { ask } = inject(ProfileinfoProvider);
  const answer = latest(tenantType(), () => ask('getAllSkillManagement', {}));
  return computed(() => (answer.value() || []).filter(entry => entry?.skillName));
}

function tenantType() {
  const session = inject(Session);
  return () => session.employee()?.tenantType ?? '';
}
