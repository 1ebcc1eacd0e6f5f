import { Component, computed, inject } from '@angular/core';
import { addIcons } from '@core/ionic';
import { settingsOutline } from 'ionicons/icons';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { isAvailable, withRankedLevels } from '@core/career/career.rules';
import { mayView } from '@core/career/may-view';
import { sectionOf } from '@core/career/sections';
import { flow } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { Session } from '@core/server/session';
import { RoleRow } from '@ui/career/role-row';
import { ShareRing } from '@ui/measures/share-ring';
import { pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { InfoButton } from '../parts/info-button';
import { SkillsProvider } from '../skills.provider';
import { ApprovalsCard } from './approvals-card';
import { ExploreCard } from './explore-card';
import { ExploreProvider } from './explore.provider';

addIcons({ settingsOutline });

/** The user's career at a glance. Each card loads by itself, so that one failure leaves the others standing. */
@Component({
  selector: 'page-explore',
  imports: [pageParts, ApprovalsCard, ExploreCard, InfoButton, PersonAvatar, RoleRow, ShareRing],
  templateUrl: './explore.page.html',
  styleUrl: './explore.page.css',
})
export class ExplorePage {
  protected readonly navigator = inject(Navigator);
  private readonly provider = inject(ExploreProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly skillsProvider = inject(SkillsProvider);
  private readonly store = inject(CareerProfileStore);

  protected readonly returns = returns();
  protected readonly user = this.session.employee;
  protected readonly hasAvatar = !flow('WEP');
  protected readonly mayLearn = mayView('LEARNINGS');

  protected readonly profile = this.onEachVisit(() => this.provider.getProfile());
  protected readonly strength = this.onEachVisit(() => this.provider.getCurrentRoleStrength());
  protected readonly learnings = this.onEachVisit(() => this.provider.getLearningCounts());
  protected readonly jobStats = this.onEachVisit(() => this.provider.getJobStats());
  protected readonly approvals = this.onEachVisit(() => this.skillsProvider.getApprovals());
  protected readonly recommendedRoles = latest(
    () => !!this.profile.value(),
    async isThere => (isThere ? this.provider.getRecommendedRoles(this.profile.value()!) : []),
    this.profile.value,
  );
  protected readonly hasFailed = computed(() => {
    const parts = [this.profile, this.strength, this.learnings, this.jobStats, this.approvals, this.recommendedRoles];
    const { Pending, Approved } = this.approvals.value() ?? { Pending: [], Approved: [] };
    return parts.some(part => part.failure()) || !Pending || !Approved;
  });

  protected readonly role = computed(() => sectionOf(this.profile.value(), 'currentRoles').at(0));
  protected readonly roleSkills = computed(() => this.role()?.skills?.filter(isAvailable) ?? []);
  protected readonly jobCounts = [
    { label: 'NoOfRecommendedJobs :', name: 'recommended' },
    { label: 'NoOfAppliedJobs :', name: 'applied' },
    { label: 'NoOfPostedJobs:', name: 'posted' },
  ] as const;

  protected explainStrength(tap: Event) {
    tap.stopPropagation();
    return this.navigator.openModal(
      'InfoMessagePage',
      { heading: 'currentRoleStatus', infomes: 'exp_mycuCom' },
      { sheet: true },
    );
  }

  protected async currentRole() {
    const roles = await this.reusableUtils.during(() => this.storeCurrentRole());
    if (roles?.length) return this.navigator.push('CurrentRolePage');
    this.reusableUtils.showToast('updatYourProfileeSkills');
    await this.navigator.push('ProfileHomePage');
  }

  /** The role's page expects a stored role with the user's levels in it. */
  private storeCurrentRole() {
    const profile = this.profile.value();
    if (!this.role()) return this.store.storeCurrentRole(sectionOf(profile, 'experience'));
    return this.store.change('currentRoles', roles =>
      roles.map((role, index) => (index ? role : withRankedLevels(role, sectionOf(profile, 'skills'), 'missing'))),
    );
  }

  private onEachVisit<T>(load: () => Promise<T>) {
    return latest(() => this.user()?.employeeId, load, this.returns);
  }
}
