import { Component, computed, inject, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { star } from 'ionicons/icons';
import { map } from 'rxjs';
import { formatMoment } from '@core/dates/moments';
import { plainText } from '@core/display/display.rules';
import { toPage } from '@core/lists/page';
import { pagedList } from '@core/lists/paged-list';
import type { PointsEntry } from '@core/records/coach-in';
import { pageParts } from '@ui/page/page-parts';
import { CoachinProvider } from '../coachin.provider';

addIcons({ star });

const size = 10;
const labels: Record<string, string | undefined> = {
  'COACHIN_SUBORDINATE_GE_100%': '100bonusPoints',
  'COACHIN_SUBORDINATE_GE_70%': '70bonusPointsGE',
  'COACHIN_SUBORDINATE_LE_70%': '70bonusPointsLE',
  'COACHIN_SUBORDINATE_GE_50%': '50bonusPointsLE',
  COACHIN_CONDUCTED: 'coached',
  COACHIN_RECIEVED: 'coachedBy',
};

/** The points that coaching, and being coached, has earned the user. */
@Component({
  selector: 'point-history',
  imports: [pageParts],
  templateUrl: './point-history.page.html',
  styles: 'ion-icon { color: var(--warning); }',
})
export class PointHistoryPagePage {
  private readonly coachinProvider = inject(CoachinProvider);

  protected readonly pointsEarned = signal(0);
  protected readonly totalCoachIn = signal(0);
  private totalCount = 0;
  protected readonly list = pagedList<PointsEntry>(page => this.getRewardsData(page));
  protected readonly entries = computed(() =>
    this.list.items().flatMap(entry => {
      const label = labels[entry.category];
      const name = plainText(entry.subEmployee?.displayName);
      return label ? { ...entry, label, name, day: formatMoment(entry.theDate, 'MMM D, YYYY') } : [];
    }),
  );

  constructor() {
    void this.list.next();
  }

  private getRewardsData(page: number) {
    return this.coachinProvider.getRewards(page, size).pipe(
      map(answer => {
        const { rewardsThreadDataPage: content, pointsEarned, totalCoachIn, totalCount } = answer?.data ?? {};
        this.pointsEarned.update(before => pointsEarned ?? before);
        this.totalCoachIn.update(before => totalCoachIn ?? before);
        this.totalCount = totalCount ?? this.totalCount;
        return toPage({ content, totalCount: this.totalCount }, page, 0, size);
      }),
    );
  }
}
