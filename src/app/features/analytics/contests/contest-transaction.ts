import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { pagedList } from '@core/lists/paged-list';
import { IonSpinner } from '@core/ionic';
import { TextPipe } from '@core/texts/texts';
import { ListState } from '@ui/lists/list-state';
import { WidgetFrame } from '../widgets/frame/widget-frame';
import { PlainTable } from '../widgets/table/plain-table';
import { WidgetParent } from '../widgets/widget-parent';
import { ContestDataService } from './contest-data.service';
import { contestPeriod, teamTable } from './contest.rules';
import { onCard } from '../widgets/widget.rules';

/** How the people who report to the user stand in a contest. */
@Component({
  selector: 'contest-transaction',
  imports: [IonSpinner, ListState, PlainTable, TextPipe, WidgetFrame],
  template: `
    <widget-frame
      dateSummary=""
      [isLandscape]="true"
      [noData]="team.state() === 'empty' || !table().columns.length"
      [hasMore]="isCut()"
      [hasStrip]="false"
      [contestDate]="contestDate()"
    >
      @if (team.state() === 'ready') {
        <plain-table [class.preview]="widget.isCard()" [columns]="table().columns" [rows]="table().rows" />
        @if (widget.isPage() && team.more()) {
          <button class="button clear" type="button" [disabled]="isLoading()" (click)="showMore()">
            @if (isLoading()) {
              <ion-spinner name="crescent" />
            }
            {{ 'loadMoreRows' | t }}
          </button>
        }
      } @else {
        <list-state [state]="team.state()" (click)="$event.stopPropagation()" (retry)="team.reload()" />
      }
      @if (widget.config().note; as note) {
        <p class="small soft" foot>{{ note }}</p>
      }
    </widget-frame>
  `,
  styles: `
    /* On an upright phone, a third column that lies beyond the edge would look empty. */
    plain-table:not(.preview) {
      --column: min(130px, 20vw);
    }
  `,
})
export class ContestTransaction {
  protected readonly widget = inject(WidgetParent);
  private readonly contestDataService = inject(ContestDataService);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly contestDate = computed(() => contestPeriod(this.widget.section()));
  protected readonly isLoading = signal(false);
  protected readonly team = pagedList(page =>
    this.reusableUtils.told(this.contestDataService.getTeamContestData(this.widget.section(), page)),
  );
  protected readonly isCut = computed(() => this.widget.isCard() && this.team.items().length > onCard);
  protected readonly table = computed(() => {
    const { columns, rows } = teamTable(this.widget.section(), this.team.items());
    const cut = <T>(list: T[]) => (this.widget.isPage() ? list : list.slice(0, onCard));
    return { columns: cut(columns), rows: cut(rows).map(cut) };
  });

  constructor() {
    effect(() => {
      this.widget.section();
      void untracked(this.team.reload);
    });
  }

  protected async showMore() {
    this.isLoading.set(true);
    await this.team.next();
    this.isLoading.set(false);
  }
}
