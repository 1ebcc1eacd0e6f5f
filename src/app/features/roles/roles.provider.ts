import { inject, Injectable } from '@angular/core';
import { settingsOf } from '@core/career/career-settings';
import { sameName } from '@core/career/career.rules';
import { careerOperations, exactOperations, ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import type { LearningSkill, RoleTitle } from '@core/records/career';
import { unlessEmpty } from '@core/server/failure';
import { listOf } from '@core/values/lists';
import { attachCourses, type Learnings } from './learning/learning.rules';
import type { CountOperations, RoleOperations } from './roles.operations';

const rolesOf = (answer: RoleTitle[] | undefined) =>
  listOf(answer)
    .filter(({ title }) => title)
    .map((role): RoleTitle => ({ ...role, skills: listOf(role.skills) }));

/** Without a key, roles are those of the signed-in employee. Learnings always are. */
@Injectable({ providedIn: 'root' })
export class RolesProvider {
  private readonly profileinfoProvider = inject(ProfileinfoProvider);

  readonly ask = careerOperations<RoleOperations>('postToRead');
  private readonly send = exactOperations<CountOperations>('postToRead');

  async getCurrentRoles(userID?: string) {
    return rolesOf((await this.profileinfoProvider.ask('getCurrentRoleTenantType', { userID }))?.currentRoleTitles);
  }

  async getRecommendedRoles(userID?: string) {
    return rolesOf((await this.profileinfoProvider.getRecommendedRoles(userID))?.recommendedTitles);
  }

  async getAspiredRoles(userID?: string) {
    return rolesOf((await this.ask('getAspiredRoles', { userID }))?.aspirationRoleTitles);
  }

  /** A role by its title, with what it asks for. */
  async getRole(title: string): Promise<RoleTitle> {
    return unlessEmpty((await this.profileinfoProvider.ask('getRoleStrength', { aspiring_titles: [title] }))?.titles?.[0]);
  }

  /** How many people have chosen each role. */
  async getAspiredCountandMoonshotCount() {
    const { tenantName, tenantType, tenantUniqueKey } = await this.profileinfoProvider.user();
    return this.send('getAspiredCountandMoonshotCount', { tenantName, tenantType, tenantUniqueKey });
  }

  /** What there is to learn, each skill with the courses that the user takes for it. */
  async getLearnings(roleTypes: LearningSkill['roleType'][]): Promise<Learnings> {
    const { entries, courses, learningMode } = await this.readLearnings(roleTypes);
    return attachCourses(entries, courses, learningMode);
  }

  /** A skill that a page was given, with its courses as they are now. */
  async getLearning(skill: LearningSkill): Promise<LearningSkill> {
    const { entries, courses, learningMode } = await this.readLearnings(['currentRole', 'futureRole']);
    const known = entries.find(({ skillName }) => sameName(skillName, skill.skillName));
    const availableCourses = skill.availableCourses ?? known?.availableCourses;
    const enrolledCourses = skill.enrolledCourses?.map(taken => courses.find(({ course }) => course === taken.course) ?? taken);
    return attachCourses([{ ...skill, availableCourses, enrolledCourses }], courses, learningMode).entries[0];
  }

  private async readLearnings(roleTypes: LearningSkill['roleType'][]) {
    const service = this.profileinfoProvider;
    const { tenantType } = await service.user();
    const { learningMode } = settingsOf(await service.ask('getTenantPreference', {}), tenantType);
    const [entries, courses] = await Promise.all([
      learningMode === 'roleBased' ? this.ask('getRoleBasedLearnings', {}) : service.getCoursesDetailsTenantType(roleTypes),
      service.ask('getEnrolledLearningCourses', {}),
    ]);
    return { entries: listOf(entries), courses: listOf(courses), learningMode };
  }
}
