import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronForward } from 'ionicons/icons';
import { formatDay } from '@core/dates/days';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { HubTask } from '@core/records/hub';
import { todoTypes } from '@core/records/type-codes';
import { Network } from '@core/server/network';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { CheckInProvider } from '../check-in.provider';
import type { CheckInReviewOwner, CheckInTeamMember } from '../check-in.records';

addIcons({ chevronForward });

type Entry = CheckInReviewOwner | CheckInTeamMember;

interface Params {
  threadGroupId?: number;
  task?: HubTask;
  /** The summary that the hub's card has loaded. The page reads its own list. */
  checkInList?: unknown;
  isPush?: boolean;
  from?: 'openCheckin';
  myTeam?: CheckInTeamMember[];
  programId?: number;
}

/** Those whose check-ins wait for the user's review, or the team for whom the user can write one. */
@Component({
  selector: 'team-check-in-details',
  imports: [pageParts, PersonRow],
  templateUrl: './team-check-in-details.page.html',
  styles: `
    button {
      display: block;
      width: 100%;
    }
    li + li {
      border-top: 1px solid var(--line);
    }
  `,
})
export class TeamCheckInDetails {
  readonly params = input.required<Params>();

  private readonly checkInProvider = inject(CheckInProvider);
  private readonly navigator = inject(Navigator);
  private readonly network = inject(Network);
  private readonly reusableUtils = inject(ReusableUtils);

  private readonly isTeam = computed(() => this.params().from === 'openCheckin');
  protected readonly title = computed(() =>
    this.params().task?.type === todoTypes.CHECKINS_REVIEW_BY_EMP ? 'checkInTodoDetailsPageTitle' : 'teamCheckIn',
  );
  protected readonly checkInDetails = latest(this.params, params => this.load(params), returns());
  protected readonly rows = computed(() =>
    (this.checkInDetails.value() ?? []).map(entry => ({
      entry,
      person: { displayName: entry.displayName, imageUrl: entry.imageUrl },
      job: this.isTeam() ? plainText((entry as CheckInTeamMember).designation?.name) : '',
      day: formatDay(entry.responseDate, 'MMM DD YYYY'),
    })),
  );

  protected showModal(entry: Entry) {
    if (!this.network.checkInternetConnection()) return;
    const { programId, task } = this.params();
    if (this.isTeam()) {
      const ownerData = entry as CheckInTeamMember;
      void this.navigator.push('CheckInTodoDetailsPage', { ownerData, teamOpenCheckin: true, programId });
    } else {
      const checkInDetails = this.checkInDetails.value() as CheckInReviewOwner[];
      void this.navigator.push('TeamcheckInModal', { owner: entry as CheckInReviewOwner, checkInDetails, task });
    }
  }

  private async load({ myTeam, threadGroupId, isPush = false }: Params): Promise<Entry[]> {
    const owners = () => this.checkInProvider.getReviewDetails(threadGroupId!, isPush);
    const entries = this.isTeam() ? myTeam : await this.reusableUtils.told(owners());
    return (entries || []).filter(Boolean);
  }
}
