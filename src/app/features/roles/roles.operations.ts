import type { Nothing } from '@core/clients/profileinfo.operations';
import type { LearningSkill, RoleTitle } from '@core/records/career';

export interface RoleOperations {
  getAspiredRoles: [Nothing, { aspirationRoleTitles?: RoleTitle[] }];
  getAspiredCountandMoonshotCount: [Nothing, Record<string, { aspiredCount: number; moonCount: number }>];
  getRecommendedRoleStrengthGap: [{ roleType: string; recommendedRoleTitle: string }, { recommendedRoleStrength?: number }];
  getRoleBasedLearnings: [Nothing, LearningSkill[]];
}
