/*
 * Shows somebody's future roles in three views; the `segments` signal picks one, and the list, the
 * learnings and the page behind a role follow from it. Recommended roles have a request of their
 * own, while aspired roles and moonshots share one and are split by `kindOf`. All requests are
 * given `returns`, which is triggered again after the modal for adding roles has closed. The
 * chosen filters act on the recommended and aspired views, not on moonshots.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add, albumsOutline, peopleOutline } from 'ionicons/icons';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { CareerProfile, RoleTitle } from '@core/records/career';
import { isMarked } from '@core/values/likeness';
import { RoleRow } from '@ui/career/role-row';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { LearningStrip } from '../parts/learning-strip';
import { roleLearnings } from '../role-learnings';
import { RolesProvider } from '../roles.provider';
import { kindOf } from '../aspirations.rules';
import { noFilters, passes, roleIcon } from './future.rules';

addIcons({ add, albumsOutline, peopleOutline });

/** What sets the three views apart. `askedBy` is the mark of their learnings. */
const views = {
  recommended: { page: 'FutureRoleTwoPage', askedBy: 'recommendedRole', empty: 'No recommended Roles' },
  aspired: { page: 'AspirationalRolePage', askedBy: 'aspirationRole', empty: 'No Aspired Roles' },
  moonshot_role: { page: 'MoonshotRolePage', askedBy: 'moonshot', empty: 'No Moonshot Roles' },
} as const;

/** Where somebody can go next: the roles that are recommended to them, those they aspire to, and their moonshots. */
@Component({
  selector: 'page-future-role',
  imports: [pageParts, LearningStrip, RoleRow, SegmentBar],
  templateUrl: './future-role.page.html',
  styleUrl: './future-role.page.css',
})
export class FutureRolePage {
  readonly params = input<{ isViewOnly?: boolean; empKey?: string; users?: CareerProfile }>();

  protected readonly navigator = inject(Navigator);
  private readonly rolesProvider = inject(RolesProvider);
  private readonly store = inject(CareerProfileStore);

  protected readonly choices = [
    { value: 'recommended', label: 'recommendedRoles' },
    { value: 'aspired', label: 'aspiredRoles' },
    { value: 'moonshot_role', label: 'moonshotRoles' },
  ] as const;
  protected readonly roleIcon = roleIcon;
  /**
   * The values of `choices` must match the keys of `views`, because `view` looks up the picked
   * segment directly.
   */
  protected readonly segments = signal<keyof typeof views>('recommended');
  /**
   * The shared constant can be the start value because the filter modal gives back copies and does
   * not alter its entries.
   */
  private readonly filters = signal(noFilters);

  protected readonly returns = returns();
  private readonly empKey = computed(() => this.params()?.empKey);
  /**
   * A profile that the opener brings along is preferred, and the store is asked only without one.
   */
  private readonly users = latest(
    this.empKey,
    async userID => this.params()?.users ?? this.store.whole({ userID }),
    this.returns,
  );
  private readonly recommended = latest(this.empKey, key => this.rolesProvider.getRecommendedRoles(key), this.returns);
  private readonly aspired = latest(this.empKey, key => this.rolesProvider.getAspiredRoles(key), this.returns);
  /**
   * The answer is looked up by role title in `others`, and holds separate counts for the two
   * kinds.
   */
  private readonly counts = latest(this.empKey, () => this.rolesProvider.getAspiredCountandMoonshotCount(), this.returns);
  private readonly allLearnings = roleLearnings('futureRole', this.returns);

  /**
   * Somebody else's profile is view-only even when the opener did not ask for it.
   */
  protected readonly isViewOnly = computed(() => !!this.params()?.isViewOnly || !this.store.isOwn(this.empKey()));
  protected readonly view = computed(() => views[this.segments()]);
  protected readonly isMoonshot = computed(() => this.segments() === 'moonshot_role');
  protected readonly isRecommended = computed(() => this.segments() === 'recommended');
  protected readonly filterCount = computed(() => this.filters().filter(({ checked }) => checked).length);
  /**
   * `askedBy` names the field of a learning that is tested, so the strip changes with the view
   * without a new request.
   */
  protected readonly learnings = computed(() => this.allLearnings().filter(entry => isMarked(entry[this.view().askedBy])));
  /**
   * Gives the request and not its value, so that the roles and the loading state are read from the
   * same source.
   */
  protected readonly list = computed(() => (this.isRecommended() ? this.recommended : this.aspired));
  /**
   * The first filter splits the shared list by kind and lets everything through in the recommended
   * view; the second applies the ticked filters except to moonshots. Without ticks, a list of A
   * and the moonshot M shows A under aspired and M under moonshots.
   */
  protected readonly roles = computed(() =>
    (this.list().value() ?? [])
      .filter(role => this.isRecommended() || (kindOf(role) === 'moonshot') === this.isMoonshot())
      .filter(role => this.isMoonshot() || passes(role, this.filters())),
  );
  /**
   * A loaded list can still show nothing, either because it holds no role of this kind or because
   * the filters drop them all. Both cases count as empty; before there is a value, the state of
   * the request stands.
   */
  protected readonly state = computed(() => (this.list().value() && !this.roles().length ? 'empty' : this.list().state()));

  /** How many others have chosen the role in the same way. */
  protected others({ title }: RoleTitle): number {
    const count = this.isRecommended() ? undefined : this.counts.value()?.[title];
    // The one who chose the role is part of the count, so 5 gives 4 others. A missing count is
    // taken as 1 and gives 0, as it does throughout the recommended view.
    return ((this.isMoonshot() ? count?.moonCount : count?.aspiredCount) ?? 1) - 1;
  }

  protected futureRoleTwo(roleDetails: RoleTitle) {
    // The `index` is the position in the unfiltered list of the request, which can differ from the
    // position on the screen. `moonshotrole` stays undefined for a recommended role, as it has no
    // chosen kind yet.
    return this.navigator.push(this.view().page, {
      roleDetails,
      index: this.list().value()?.indexOf(roleDetails),
      aspiredRoles: this.users.value()?.aspirationRoleTitles ?? [],
      learningSkills: this.allLearnings(),
      recommendedRoles: this.recommended.value(),
      moonshotrole: this.isRecommended() ? undefined : this.isMoonshot(),
    });
  }

  protected async addRole() {
    // `aspiredRoles` is passed with both kinds in it, since the modal counts the room for one kind
    // and looks for duplicates in both.
    await this.navigator.openModal('AddingAspiredRolePage', {
      recommendedRoles: this.recommended.value(),
      aspiredRoles: this.aspired.value(),
      moonshotrole: this.isMoonshot(),
    });
    // Runs however the modal was closed, as it gives no result that would tell whether a role was
    // added.
    this.returns.again();
  }

  protected async filterRole() {
    const filters = await this.navigator.openModal('FutureRoleFilterModalPage', { filters: this.filters() });
    // Without a result the former filters stay in force.
    if (filters) this.filters.set(filters);
  }
}
