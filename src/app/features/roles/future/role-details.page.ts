/*
 * Compares the skills that one role asks for with where the user stands. The role from the params
 * is shown first and gives way to the stored one once the aspired list contains its name; the
 * skills are then worked out anew. Giving up a role goes through `Aspirations`, which also handles
 * leaving the page.
 */
import { TitleCasePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { checkmarkCircle } from 'ionicons/icons';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { LearningSkill, RoleTitle } from '@core/records/career';
import { ProgressBar } from '@ui/measures/progress-bar';
import { pageParts } from '@ui/page/page-parts';
import { Aspirations } from '../aspirations';
import { kindOf, named } from '../aspirations.rules';
import { roleLearnings } from '../role-learnings';
import { RolesProvider } from '../roles.provider';
import { requiredSkills } from './future.rules';

addIcons({ checkmarkCircle });

/** The skills that one role asks for. A role that the user has chosen can be given up here. */
@Component({
  selector: 'page-role-details',
  imports: [pageParts, ProgressBar, TitleCasePipe],
  templateUrl: './role-details.page.html',
  styleUrl: '../parts/course-list.css',
})
export class RoleDetailsPage {
  readonly params = input.required<{ roleDetails: RoleTitle }>();

  private readonly leave = leaver();
  private readonly aspirations = inject(Aspirations);
  private readonly navigator = inject(Navigator);
  private readonly rolesProvider = inject(RolesProvider);

  protected readonly kindOf = kindOf;
  private readonly returns = returns();
  /**
   * The params act just as the trigger here. The request brings the whole list, in which `chosen`
   * then looks for the role.
   */
  private readonly aspired = latest(this.params, () => this.rolesProvider.getAspiredRoles(), this.returns);
  private readonly learnings = roleLearnings('futureRole', this.returns);
  /**
   * Matched by name, because the role in the params may come from another request and be a
   * different object. It is undefined while the list loads and when the role was not chosen.
   */
  protected readonly chosen = computed(() => named(this.aspired.value(), this.params().roleDetails.title));
  /**
   * The stored role carries the current kind: A opened from the recommendations without a mark,
   * but stored as a moonshot, is treated as a moonshot.
   */
  protected readonly role = computed(() => this.chosen() ?? this.params().roleDetails);
  protected readonly skills = computed(() => requiredSkills(this.role(), this.learnings()));

  protected async skillDescription(skill: string, learnSkill?: LearningSkill) {
    await this.navigator.openModal('SkillDescriptionPage', { skill, learnSkill }, { sheet: true });
    // Waits for the sheet to close, then has the roles and learnings asked for again, whatever was
    // done there.
    this.returns.again();
  }

  protected removeAspiredRole(role: RoleTitle) {
    // The kind decides on the question beforehand: an aspired role is removed after a
    // confirmation, a moonshot at once.
    return this.aspirations.removeAndLeave(this.leave, role.title, kindOf(role));
  }
}
