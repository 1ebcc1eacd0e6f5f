/*
 * Offers two ways to add roles, ticks among the recommended ones and a searched title, and leads
 * both into `save`. What is passed on is a step, which `Aspirations.change` runs on the stored
 * list, so the outcome does not rest on the list in the params. That list serves an early check
 * before the user is asked to confirm.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { titleCase } from '@core/display/shared-utils';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import type { RoleTitle } from '@core/records/career';
import { toggled } from '@core/values/lists';
import { RoleRow } from '@ui/career/role-row';
import { SuggestField } from '@ui/forms/suggest-field';
import { pageParts } from '@ui/page/page-parts';
import { Aspirations } from '../aspirations';
import { kinds, objectionTo, type Outcome, withSearched, withTicked } from '../aspirations.rules';
import { RolesProvider } from '../roles.provider';

/** Adds aspired roles or moonshots: several of the recommended ones, or one that is searched for. */
@Component({
  selector: 'page-adding-aspired-role',
  imports: [pageParts, RoleRow, SuggestField],
  templateUrl: './adding-aspired-role.modal.html',
})
export class AddingAspiredRolePage {
  readonly params = input.required<{ recommendedRoles?: RoleTitle[]; aspiredRoles?: RoleTitle[]; moonshotrole: boolean }>();
  readonly closeWith = closer();

  private readonly aspirations = inject(Aspirations);
  private readonly profileinfoProvider = inject(ProfileinfoProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly rolesProvider = inject(RolesProvider);

  protected readonly titleCase = titleCase;
  protected readonly kind = computed(() => (this.params().moonshotrole ? 'moonshot' : 'aspired'));
  protected readonly recommended = computed(() => this.params().recommendedRoles ?? []);
  /**
   * Holds the very objects of `recommended`, since `addTicked` finds them by identity; a copy
   * would not count as ticked.
   */
  protected readonly ticked = signal<RoleTitle[]>([]);

  protected readonly getSuggestedroles = (searchText: string) =>
    this.reusableUtils.told(this.profileinfoProvider.ask('getSuggestedroles', { searchText }));

  protected toggle(role: RoleTitle) {
    this.ticked.update(roles => toggled(roles, role));
  }

  protected addTicked() {
    // Going through the recommended list gives the roles in its order, whatever the order of
    // ticking. The copies keep `check` off the objects in the params.
    const roles = this.recommended()
      .filter(role => this.ticked().includes(role))
      .map(role => ({ ...role, check: true }));
    return this.save(list => withTicked(list, roles, this.kind()));
  }

  protected async addSearched(title: string) {
    // Spares the user a question and the service a request when the title is already ruled out.
    // `withSearched` repeats the check later, as the stored list and the title that comes back may
    // differ from what is known here.
    const objection = objectionTo(title, this.kind(), this.params().aspiredRoles ?? [], this.recommended());
    if (objection) {
      this.reusableUtils.showToast(objection.text, objection.values);
      // Without room for this kind, no other title could be added either. Any other objection
      // leaves the modal open for another search.
      if (objection.isFull) await this.closeWith();
      return;
    }
    const message = this.reusableUtils.getTranslatedString('addingRoles', {
      skillVal: title.charAt(0).toUpperCase() + title.slice(1),
    });
    if (!(await this.reusableUtils.confirm({ message, yes: 'add' }))) return;
    const found = await this.reusableUtils.during(() => this.rolesProvider.getRole(title));
    await this.save(list => withSearched(list, found, this.kind(), this.recommended()));
  }

  private async save(step: (stored: RoleTitle[]) => Outcome) {
    const objection = await this.aspirations.change(step, kinds[this.kind()].saved);
    // An objection such as 'remainingRolesCount' has no `isFull`, so the modal stays and the user
    // can untick some roles.
    if (!objection || objection.isFull) await this.closeWith();
  }
}
