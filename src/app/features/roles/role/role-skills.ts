import { TitleCasePipe } from '@angular/common';
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { add, createOutline, funnel, funnelOutline } from 'ionicons/icons';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { careerSettings, skillTypes } from '@core/career/career-settings';
import { isAvailable } from '@core/career/career.rules';
import { mayView } from '@core/career/may-view';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { PlainPipe } from '@core/display/plain-pipe';
import { addIcons, IonIcon } from '@core/ionic';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { RoleSkill, RoleTitle } from '@core/records/career';
import { TextPipe } from '@core/texts/texts';
import { LevelBar } from '@ui/career/level-bar';
import { type RoleKind, splitSkills } from './role.rules';

addIcons({ add, createOutline, funnel, funnelOutline });

/** What the pages that rank and add skills call each kind of role. */
const knownAs = {
  current: { ranking: 'currentRole', adding: 'currentRole' },
  recommended: { ranking: 'futureRole', adding: 'recommendedRole' },
  aspired: { ranking: 'aspiredRole', adding: 'aspiredRole' },
  moonshot: { ranking: 'aspiredRole', adding: 'aspiredRole' },
};

const shortList = 4;

/** The skills of a role that somebody has and those that they lack, with the ways to work on both. */
@Component({
  selector: 'role-skills',
  imports: [IonIcon, LevelBar, PlainPipe, TextPipe, TitleCasePipe],
  host: { class: 'stack' },
  templateUrl: './role-skills.html',
  styleUrls: ['../parts/course-list.css', './role-skills.css'],
})
export class RoleSkills {
  readonly role = input.required<RoleTitle>();
  readonly kind = input.required<RoleKind>();
  readonly isViewOnly = input(false);
  /** The user's skills may be others now. */
  readonly changed = output();

  protected readonly navigator = inject(Navigator);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly store = inject(CareerProfileStore);
  private readonly settings = careerSettings();
  private readonly skillTypes = skillTypes();
  private readonly mayViewAssessments = mayView('ASSESSMENTS');

  protected readonly shortList = shortList;
  protected readonly selectedFilters = signal<string[]>([]);
  protected readonly isShort = signal(true);
  protected readonly skills = computed(() => splitSkills(this.role(), this.selectedFilters(), this.kind()));
  protected readonly gap = computed(() => this.skills().expected.slice(0, this.isShort() ? shortList : undefined));
  protected readonly canEdit = computed(() =>
    this.store.canEdit('mySkills', this.settings(), { isViewOnly: this.isViewOnly() }),
  );
  protected readonly mayAssess = computed(() => this.mayViewAssessments() && !this.isViewOnly());
  protected readonly assessments = latest(this.mayAssess, async isAllowed => (isAllowed ? this.countAssessments() : 0));

  protected async filter() {
    const choice = { payload: this.selectedFilters(), skillTypes: this.skillTypes() };
    const chosen = await this.navigator.openModal('FilterSkillsModalPage', choice);
    if (chosen) this.selectedFilters.set(chosen);
  }

  protected async addSkill() {
    await this.navigator.openModal('AddSkillPage');
    this.changed.emit();
  }

  protected async addSkillToMySkill(selectedSkills: RoleSkill) {
    const pageFrom = knownAs[this.kind()].adding;
    await this.navigator.openModal('AddSkillToMySkillPage', { selectedSkills, pageFrom, futureRoleTitles: this.role() });
    this.changed.emit();
  }

  protected rank() {
    const role = this.role();
    const pageFrom = knownAs[this.kind()].ranking;
    // The ranking gives each skill a level, so those that the user lacks stay out of it.
    const skills = role.skills?.filter(isAvailable) ?? [];
    return this.navigator.push('RoleSkillsRankingPage', { pageFrom, skills, futureRoleTitle: role });
  }

  protected viewMore() {
    const segment = this.kind() === 'current' ? 'current_role' : 'future_role';
    return this.navigator.push('SkillsPage', { pageFrom: 'Technical', segment, skills: this.role().skills });
  }

  private async countAssessments() {
    const { ask } = this.profileinfoProvider;
    const [technical, behavioural] = await Promise.all([ask('getAsesments', {}), ask('getAssessmentsBehavioral', {})]);
    return (technical?.assessments?.length ?? 0) + (behavioural?.length ?? 0);
  }
}
