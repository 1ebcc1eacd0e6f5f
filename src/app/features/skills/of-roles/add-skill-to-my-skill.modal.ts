import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { close } from 'ionicons/icons';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { careerSettings } from '@core/career/career-settings';
import { hasSupervisor, sameName } from '@core/career/career.rules';
import { levelName, levelNumber, lowestLevel } from '@core/career/proficiency';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import type { RoleSkill, RoleTitle } from '@core/records/career';
import { Session } from '@core/server/session';
import { LevelBar } from '@ui/career/level-bar';
import { pageParts } from '@ui/page/page-parts';
import { LevelSlider } from '../parts/level-slider';
import { hasSkill, newSkill } from '../skills.rules';
import { currentOf, intervalColour, refreshedRole, withAvailable, withCurrent, withGained } from './role-skills.rules';

addIcons({ close });

/** The user says that they have a skill which a role expects. It enters that role and their profile. */
@Component({
  selector: 'page-add-skill-to-my-skill',
  imports: [pageParts, LevelBar, LevelSlider],
  templateUrl: './add-skill-to-my-skill.modal.html',
})
export class AddSkillToMySkillPage {
  /** `pageFrom`: "currentRole", "recommendedRole", else an aspired role. `futureRoleTitles` is the role, whichever kind it is. */
  readonly params = input.required<{ selectedSkills: RoleSkill; pageFrom: string; futureRoleTitles?: RoleTitle }>();
  /** The role as it was when nothing is added; nothing after adding. */
  readonly closeWith = closer<{ skills?: RoleTitle }>();

  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly store = inject(CareerProfileStore);

  protected readonly settings = careerSettings();
  protected readonly canAdd = computed(() => this.store.canEdit('mySkills', this.settings()));
  protected readonly level = signal(lowestLevel);
  protected readonly name = computed(() => this.params().selectedSkills.skill);
  protected readonly required = computed(() => {
    const score = levelNumber(this.params().selectedSkills.score) ?? 0;
    return { score, level: levelName(score, 5), color: intervalColour(score) };
  });

  /** Each step may be taken twice, so that a second try after a failure is harmless. */
  protected async addExpectedSkills() {
    await this.reusableUtils.during(() =>
      this.params().pageFrom === 'currentRole' ? this.addToCurrent() : this.addToFuture(),
    );
    this.reusableUtils.showToast('saveSkills');
    await this.closeWith();
  }

  private async addToCurrent() {
    const { currentRoleStrength } = (await this.profileinfoProvider.ask('getRoleStrengthGap', {})) || {};
    const shown = this.params().futureRoleTitles?.title;
    const roles = await this.store.change('currentRoles', stored =>
      withCurrent(stored, shown, role => ({ ...withGained(role, this.name(), this.level()), currentRoleStrength })),
    );
    await this.addToProfile();
    const title = currentOf(roles, shown)?.title;
    if (!title) return;
    const fresh = (await this.profileinfoProvider.ask('getRoleStrength', { aspiring_titles: [title] }))?.titles?.[0];
    if (!fresh) return;
    await this.store.change('currentRoles', stored =>
      withCurrent(stored, title, role => (sameName(role.title, title) ? refreshedRole(fresh, role) : role)),
    );
  }

  private async addToFuture() {
    const { pageFrom, futureRoleTitles } = this.params();
    const isMeant = ({ title }: RoleTitle) => title === futureRoleTitles?.title;
    await this.store.change(pageFrom === 'recommendedRole' ? 'recommendedRoles' : 'aspiredRoles', roles =>
      roles.some(isMeant) ? roles.map(role => (isMeant(role) ? withGained(role, this.name(), this.level()) : role)) : roles,
    );
    await this.addToProfile();
    await this.store.change('currentRoles', roles => withAvailable(roles, this.name()));
  }

  private async addToProfile() {
    const { skill, skillType } = this.params().selectedSkills;
    const added = newSkill(skill, this.level(), hasSupervisor(await this.session.user()), {
      skillType,
      proficiencyScore: lowestLevel,
    });
    return this.store.change('skills', skills => (hasSkill(skills, skill) ? skills : [...skills, added]));
  }
}
