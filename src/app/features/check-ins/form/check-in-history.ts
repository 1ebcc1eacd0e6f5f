import { Component, effect, inject, input, signal, untracked } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronForward } from 'ionicons/icons';
import { formatDay } from '@core/dates/days';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { toPage } from '@core/lists/page';
import { pagedList } from '@core/lists/paged-list';
import { Navigator } from '@core/navigation/navigator';
import { serverMessage } from '@core/server/failure';
import { pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { CheckInProvider } from '../check-in.provider';
import type { CheckInHistoryRow } from '../check-in.records';

addIcons({ chevronForward });

/** The server's way of saying that there is no history. */
const noHistory = "Cache 'spc' does not allow 'null' values";

const states = {
  PENDING: { text: 'pendingWith', tone: 'pending' },
  SENT_BACK: { text: 'sendBackBy', tone: 'bad' },
  PUBLISHED: { text: 'publishedBy', tone: 'good' },
};

function shown(row: CheckInHistoryRow) {
  const person = row.actor === 'OWNER' ? row.ownerData : row.reviewerData;
  const { text, tone } = states[row.state] ?? states.PENDING;
  const isOpenable = row.state === 'PUBLISHED' && !!row.checkinsId;
  return { ...row, text, tone, person, isOpenable, name: plainText(person?.displayName), day: formatDay(row.responseDate) };
}

/** Somebody's earlier open check-ins, and with whom each of them rests. */
@Component({
  selector: 'check-in-history',
  imports: [pageParts, PersonAvatar],
  host: { class: 'stack' },
  templateUrl: './check-in-history.html',
  styles: `
    .pending {
      color: var(--accent-strong);
    }
    .good {
      color: var(--good-text);
    }
    .row:disabled {
      cursor: default;
    }
  `,
})
export class CheckInHistory {
  readonly employeeId = input.required<number | undefined>();

  private readonly checkInProvider = inject(CheckInProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  protected readonly navigator = inject(Navigator);

  protected readonly years = [0, 1, 2].map(back => new Date().getFullYear() - back);
  protected readonly filterYear = signal<number | undefined>(undefined);
  readonly list = pagedList(page => this.getCheckinHistory(page), { id: row => row.checkinsId ?? row });

  constructor() {
    effect(() => {
      this.filterYear();
      untracked(() => {
        // The rows of another year must not stay when this one's do not come.
        this.list.change(() => undefined);
        void this.list.reload();
      });
    });
  }

  private async getCheckinHistory(page: number) {
    const answer = await this.checkInProvider
      .getOpenCheckinHistory(this.employeeId(), page, this.filterYear())
      .catch(failure => {
        if (serverMessage(failure)?.includes(noHistory)) return null;
        this.reusableUtils.showHttpError(failure);
        throw failure;
      });
    const { items, more } = toPage(answer, page);
    return { items: items.map(shown), more };
  }
}
