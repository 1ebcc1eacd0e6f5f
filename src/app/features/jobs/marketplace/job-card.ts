import { Component, computed, inject, input, output } from '@angular/core';
import { ProfileinfoProvider } from '@core/clients/profileinfo.provider';
import { plainText } from '@core/display/display.rules';
import { PlainPipe } from '@core/display/plain-pipe';
import type { JobDetails } from '@core/records/jobs';
import { TextPipe } from '@core/texts/texts';
import { ownApplication, postedDay, rankOf, salaryText, stateOf } from '../jobs.rules';
import { JobBadges } from '../view/job-badges';
import { ranks } from './marketplace.rules';

/** A job in a list, for somebody who may apply or for whoever looks after it. */
@Component({
  selector: 'job-card',
  imports: [JobBadges, PlainPipe, TextPipe],
  host: { class: 'card stack' },
  templateUrl: './job-card.html',
  styles: `
    button {
      align-items: stretch;
      overflow-wrap: anywhere;
    }
    .columns {
      flex-wrap: wrap;
      align-items: start;
      justify-content: space-between;
    }
    /* As wide as its longest choice, and on a line of its own where that does not fit in. */
    .field {
      flex: none;
      max-width: 100%;
      margin-inline-start: auto;
      text-align: var(--end);
    }
    .field .control {
      width: auto;
      max-width: 100%;
      min-height: var(--target);
      padding-block: 0;
      font-size: var(--size-small);
    }
  `,
})
export class JobCard {
  readonly job = input.required<JobDetails>();
  readonly forApplicant = input(false);
  readonly canRank = input(false);
  readonly open = output();
  readonly ranked = output<number>();

  private readonly user = inject(ProfileinfoProvider).known;

  protected readonly ranks = ranks;
  protected readonly place = computed(() =>
    [this.job().companyName, this.job().location].map(plainText).filter(Boolean).join(' · '),
  );
  protected readonly salary = computed(() => salaryText(this.job()));
  protected readonly day = computed(() => postedDay(this.job()));
  protected readonly rank = computed(() => rankOf(this.job(), this.user().userID));
  protected readonly application = computed(() => ownApplication(this.job(), this.user()));
  protected readonly state = computed(() => {
    const application = this.application();
    return application && stateOf(application);
  });
}
