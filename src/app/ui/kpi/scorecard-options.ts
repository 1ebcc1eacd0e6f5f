import { Component, inject, input } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { ellipsisVertical } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import type { ParamsOf } from '@core/navigation/page-register';
import { TextPipe } from '@core/texts/texts';

addIcons({ ellipsisVertical });

/** Leads from a title bar to the program, the history and the versions of a scorecard. */
@Component({
  selector: 'scorecard-options',
  imports: [IonIcon, TextPipe],
  template: `
    <button class="icon-button" type="button" [attr.aria-label]="'scorecardOptions' | t" (click)="getPopOver($event)">
      <ion-icon name="ellipsis-vertical" aria-hidden="true" />
    </button>
  `,
})
export class ScorecardOptions {
  readonly scorecardId = input.required<number>();
  /** What the page of the program is told. Without it that page is not offered. */
  readonly program = input<NonNullable<ParamsOf<'ProgramInfoPage'>>>();
  readonly hideVersion = input(false);

  private readonly navigator = inject(Navigator);

  protected async getPopOver(event: Event) {
    const program = this.program();
    const offer = { showonlyScorecardHistory: !program, hideVersion: this.hideVersion() };
    const page = (await this.navigator.openPopover('ScorecardInfoPopover', offer, event))?.componentName;
    if (page === 'ProgramInfoPage') await this.navigator.push(page, program!);
    else if (page) await this.navigator.push(page, { data: this.scorecardId() });
  }
}
