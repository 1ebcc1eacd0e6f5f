import { Component, inject, input } from '@angular/core';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { isAvailable } from '@core/career/career.rules';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { LearningSkill, RoleSkill } from '@core/records/career';
import { LevelBar } from '@ui/career/level-bar';
import { pageParts } from '@ui/page/page-parts';
import { listedSkills } from './role-skills.rules';

interface Params {
  /** With any but "Technical" the page reads the role itself. */
  pageFrom?: string;
  /** "current_role", else an aspired one. */
  segment?: string;
  skills?: RoleSkill[];
}

/** The skills of a role: what it asks for, and where the user stands. */
@Component({
  selector: 'page-skills',
  imports: [pageParts, LevelBar],
  templateUrl: './skills.page.html',
  styles: '.row { align-items: stretch; padding-block: calc(4 * var(--step)); }',
})
export class SkillsPage {
  readonly params = input<Params>();

  private readonly navigator = inject(Navigator);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly store = inject(CareerProfileStore);

  protected readonly skills = latest(this.params, params => this.load(params), this.store.changed);

  protected skillDescription(skill: string, learnSkill?: LearningSkill) {
    return this.navigator.openModal('SkillDescriptionPage', { skill, learnSkill }, { sheet: true });
  }

  private async load({ pageFrom, segment, skills = [] }: Params = {}) {
    const isCurrent = segment === 'current_role';
    const readsRole = !!pageFrom && pageFrom !== 'Technical';
    if (!readsRole && !isCurrent) return listedSkills(skills, [], []);
    const [learnings, own, roles] = await Promise.all([
      this.profileinfoProvider.getCoursesDetailsTenantType(['futureRole', 'currentRole']),
      this.store.read('skills'),
      readsRole ? this.store.read(isCurrent ? 'currentRoles' : 'aspiredRoles') : undefined,
    ]);
    return listedSkills(roles ? (roles[0]?.skills ?? []).filter(isAvailable) : skills, own, learnings || []);
  }
}
