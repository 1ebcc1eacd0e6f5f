import { Component, computed, inject, input, signal } from '@angular/core';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { sectionOf } from '@core/career/sections';
import { latest } from '@core/lists/latest';
import { LevelBar } from '@ui/career/level-bar';
import { ShareRing } from '@ui/measures/share-ring';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { FeedbackSection } from '../feedback-section';
import { SuccessionPlanningProvider } from '../succession/succession-planning.provider';
import type { TalentTeamMember } from './talent.operations';

/** A member of the team: how well they fit their role and those they aspire to, and how colleagues see them. */
@Component({
  selector: 'page-team-profile',
  imports: [pageParts, FeedbackSection, LevelBar, PersonRow, ShareRing],
  templateUrl: './team-profile-view.page.html',
})
export class TeamProfileViewPage {
  readonly params = input.required<{ user: TalentTeamMember }>();

  private readonly store = inject(CareerProfileStore);
  private readonly successionPlanningProvider = inject(SuccessionPlanningProvider);

  /** A member who was tapped before the details of their role had come brings none. */
  private readonly career = latest(this.params, async ({ user }) => {
    const { employeeUniqueKey: userID, displayName: fullName, employeeCode } = user;
    return user.currentRoleTitles || !userID ? user : this.store.whole({ userID, fullName, employeeCode });
  });
  protected readonly roles = computed(() => [
    ...sectionOf(this.career.value(), 'currentRoles').slice(0, 1),
    ...sectionOf(this.career.value(), 'aspiredRoles'),
  ]);
  protected readonly chosen = signal(0);
  protected readonly history = latest(this.params, ({ user }) =>
    this.successionPlanningProvider.ask('getNomineeDetails', { nomineeId: user.employeeId }),
  );
}
