import { inject, Injectable } from '@angular/core';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { sectionOf } from '@core/career/sections';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import type { CareerProfile, RoleTitle } from '@core/records/career';
import { Session } from '@core/server/session';

/** The figures of the career overview. */
@Injectable({ providedIn: 'root' })
export class ExploreProvider {
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly session = inject(Session);
  private readonly store = inject(CareerProfileStore);

  async getProfile(): Promise<CareerProfile> {
    const { designation = '', tenantType } = await this.session.user();
    return this.store.whole({ jobTitle: designation, tenantType });
  }

  /** From 0 to 1. Where the service names no strength, the best match among the current roles stands in. */
  async getCurrentRoleStrength(): Promise<number> {
    const roles = sectionOf(await this.profileinfoProvider.ask('getCurrentRoleTenantType', {}), 'currentRoles');
    const best = Math.max(0, ...roles.map(({ score }) => score || 0));
    return best && ((await this.store.currentRoleStrength()) ?? best);
  }

  /** The stored ones; the service works them out for whoever has none. */
  async getRecommendedRoles(profile: CareerProfile): Promise<RoleTitle[]> {
    if (sectionOf(profile, 'recommendedRoles').length) return this.store.read('recommendedRoles');
    return sectionOf(await this.profileinfoProvider.getRecommendedRoles(), 'recommendedRoles');
  }

  async getLearningCounts() {
    const roleTypes = ['futureRole', 'currentRole'];
    const [learnings, courses] = await Promise.all([
      this.profileinfoProvider.getCoursesDetailsTenantType(roleTypes),
      this.profileinfoProvider.ask('getEnrolledLearningCourses', {}),
    ]);
    return {
      learningsCount: (learnings || []).filter(({ roleType }) => roleTypes.includes(roleType)).length,
      enrolledCoursesCount: courses?.length ?? 0,
    };
  }

  async getJobStats() {
    const one = (status: string) => ({ status, page: 1, limit: 1 });
    const pages = await Promise.all([
      this.profileinfoProvider.getMyJobs(one('Recommended')),
      this.profileinfoProvider.getMyJobs(one('Applied')),
      this.profileinfoProvider.getMyPostedJobs(one('Active')),
    ]);
    const [recommended, applied, posted] = pages.map(page => page?.totalDocs ?? 0);
    return { recommended, applied, posted };
  }
}
