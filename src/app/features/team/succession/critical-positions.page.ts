import { Component, computed, inject } from '@angular/core';
import { addIcons } from '@core/ionic';
import { checkmark, chevronForward, listOutline } from 'ionicons/icons';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { Session } from '@core/server/session';
import { pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { SuccessionPlanningProvider } from './succession-planning.provider';

addIcons({ checkmark, chevronForward, listOutline });

/** The positions for which the user is to name successors. */
@Component({
  selector: 'page-critical-positions',
  imports: [pageParts, PersonAvatar],
  templateUrl: './critical-positions.page.html',
  styles: `
    .row {
      padding-block: calc(3 * var(--step));
    }
    .chip {
      align-self: start;
    }
  `,
})
export class CriticalPositionsPage {
  protected readonly navigator = inject(Navigator);
  private readonly session = inject(Session);
  private readonly successionPlanningProvider = inject(SuccessionPlanningProvider);

  protected readonly empId = computed(() => this.session.employee()?.employeeId ?? 0);
  protected readonly positions = latest(
    this.empId,
    async empId => (await this.successionPlanningProvider.ask('getCriticalPositions', { empId })) || [],
    returns(),
  );
}
