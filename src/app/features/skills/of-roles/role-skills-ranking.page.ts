import { Component, inject, input, linkedSignal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { trashOutline } from 'ionicons/icons';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { careerSettings } from '@core/career/career-settings';
import { levelName, rankedColour } from '@core/career/proficiency';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { RoleSkill, RoleTitle } from '@core/records/career';
import { LevelBar } from '@ui/career/level-bar';
import { pageParts } from '@ui/page/page-parts';
import { LevelSlider } from '../parts/level-slider';
import { SkillsProvider } from '../skills.provider';
import { type RankedSkill, rankingChanges, toRank } from './role-skills.rules';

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

  protected readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly skillsProvider = inject(SkillsProvider);
  private readonly store = inject(CareerProfileStore);
  private readonly deleted: RankedSkill[] = [];

  protected readonly levelName = levelName;
  protected readonly rankedColour = rankedColour;
  protected readonly settings = careerSettings();
  protected readonly skills = linkedSignal(() => toRank(this.params().skills));

  protected rank(ranked: RankedSkill, rankedScore: number) {
    this.skills.update(skills => skills.map(one => (one.skill === ranked.skill ? { ...one, rankedScore } : one)));
  }

  protected removeSkill(removed: RankedSkill) {
    this.deleted.push(removed);
    this.skills.update(skills => skills.filter(one => one !== removed));
  }

  protected async save() {
    await this.reusableUtils.during(() => this.send());
    this.store.touch();
    await this.navigator.pop();
  }

  private send() {
    const { pageFrom, futureRoleTitle } = this.params();
    const changes = rankingChanges(this.skills(), this.deleted);
    if (pageFrom !== 'futureRole' && pageFrom !== 'aspiredRole')
      return this.skillsProvider.ask('updateSkillsCurrentRole', changes);
    return this.skillsProvider.ask('updateSkillsFutureRole', {
      ...changes,
      roleName: futureRoleTitle?.title ?? '',
      sectionName: pageFrom === 'futureRole' ? 'recommendedTitles' : 'aspirationRoleTitles',
    });
  }
}
