import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { trashOutline } from 'ionicons/icons';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { careerSettings } from '@core/career/career-settings';
import { sameName } from '@core/career/career.rules';
import { levelName, rankedColour } from '@core/career/proficiency';
import { leaver } from '@core/navigation/navigator';
import type { RoleSkill, RoleTitle } from '@core/records/career';
import { LevelBar } from '@ui/career/level-bar';
import { pageParts } from '@ui/page/page-parts';
import { LevelSlider } from '../parts/level-slider';
import { SkillsProvider } from '../skills.provider';
import { type RankedSkill, rankedOver, rankingChanges, toRank } from './role-skills.rules';

addIcons({ trashOutline });

/** The user's own levels in the skills of one role, and which skills belong to it. */
@Component({
  selector: 'page-role-skills-ranking',
  imports: [pageParts, LevelBar, LevelSlider],
  templateUrl: './role-skills-ranking.page.html',
  styleUrl: '../parts/skill-card.css',
})
export class RoleSkillsRankingPage {
  /** `pageFrom`: "futureRole", "aspiredRole", else the current role. */
  readonly params = input.required<{ pageFrom?: string; skills: RoleSkill[]; futureRoleTitle?: RoleTitle }>();

  protected readonly leave = leaver();
  private readonly skillsProvider = inject(SkillsProvider);
  private readonly store = inject(CareerProfileStore);
  private readonly deleted: RankedSkill[] = [];

  protected readonly levelName = levelName;
  protected readonly rankedColour = rankedColour;
  protected readonly settings = careerSettings();
  private readonly opened = computed(() => toRank(this.params().skills));
  protected readonly skills = linkedSignal(this.opened);

  protected rank(ranked: RankedSkill, rankedScore: number) {
    this.skills.update(skills => skills.map(one => (one.skill === ranked.skill ? { ...one, rankedScore } : one)));
  }

  protected removeSkill(removed: RankedSkill) {
    this.deleted.push(removed);
    this.skills.update(skills => skills.filter(one => one !== removed));
  }

  protected save() {
    const send = async () => {
      await this.send();
      this.store.touch();
    };
    return this.leave.after(send, { toast: 'saveSkills' });
  }

  private async send() {
    const { pageFrom, futureRoleTitle: { title = '' } = {} } = this.params();
    if (pageFrom !== 'futureRole' && pageFrom !== 'aspiredRole')
      return this.skillsProvider.change('updateSkillsCurrentRole', await this.changes('currentRoles', title));
    const isAspired = pageFrom === 'aspiredRole';
    return this.skillsProvider.change('updateSkillsFutureRole', {
      ...(await this.changes(isAspired ? 'aspiredRoles' : 'recommendedRoles', title)),
      roleName: title,
      sectionName: isAspired ? 'aspirationRoleTitles' : 'recommendedTitles',
    });
  }

  /** A role that is recommended only, and not stored, is taken as it was shown. */
  private async changes(section: 'currentRoles' | 'aspiredRoles' | 'recommendedRoles', title: string) {
    const stored = (await this.store.read(section)).find(role => sameName(role.title, title))?.skills;
    const kept = stored ? rankedOver(stored, this.opened(), this.skills()) : this.skills();
    return rankingChanges(kept, this.deleted);
  }
}
