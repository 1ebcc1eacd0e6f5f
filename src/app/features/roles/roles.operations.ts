import type { NoFields } from '@core/clients/profileinfo.operations';
import type { Identity } from '@core/clients/profileinfo.rules';
import type { LearningSkill, RoleTitle } from '@core/records/career';

export interface RoleOperations {
  getAspiredRoles: [NoFields, { aspirationRoleTitles?: RoleTitle[] }];
  getRecommendedRoleStrengthGap: [{ roleType: string; recommendedRoleTitle: string }, { recommendedRoleStrength?: number }];
  getRoleBasedLearnings: [NoFields, LearningSkill[]];
}

/** Its body is told whole. */
export interface CountOperations {
  getAspiredCountandMoonshotCount: [
    Pick<Identity, 'tenantName' | 'tenantType' | 'tenantUniqueKey'>,
    Record<string, { aspiredCount: number; moonCount: number }>,
  ];
}
