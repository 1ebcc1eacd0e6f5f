import { inject, Injectable } from '@angular/core';
import { CareerProfileStore } from '@core/career/career-profile.store';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { leaver } from '@core/navigation/navigator';
import type { RoleTitle } from '@core/records/career';
import { type Kind, type Objection, type Outcome, without } from './aspirations.rules';

/** Changes the user's aspired and moonshot roles, always on the list as it is stored at that moment. */
@Injectable({ providedIn: 'root' })
export class Aspirations {
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly store = inject(CareerProfileStore);

  /** Tells the user how it went. Gives the objection, if there was one; rejects when the list could not be stored. */
  async change(step: (stored: RoleTitle[]) => Outcome, savedText: string): Promise<Objection | undefined> {
    let objection: Objection | undefined;
    let isChanged = false;
    await this.reusableUtils.during(() =>
      this.store.change('aspiredRoles', stored => {
        const outcome = step(stored);
        if (Array.isArray(outcome)) {
          isChanged = outcome !== stored;
          return outcome;
        }
        objection = outcome;
        return stored;
      }),
    );
    if (objection) this.reusableUtils.showToast(objection.text, objection.values);
    else if (isChanged) this.reusableUtils.showToast(savedText);
    return objection;
  }

  /** From the page of that role, which has nothing to show afterwards. */
  async removeAndLeave(leave: ReturnType<typeof leaver>, title: string, kind: Kind) {
    if (kind === 'aspired' && !(await this.reusableUtils.confirm({ title, message: 'delete' }))) return;
    const savedText = kind === 'aspired' ? 'deleteAspiredrole' : 'deleteMoonshot';
    await leave.after(() => this.change(stored => without(stored, title), savedText));
  }
}
