import { Component, input } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { bookmarkOutline, checkmark } from 'ionicons/icons';
import type { JobDetails } from '@core/records/jobs';
import { TextPipe } from '@core/texts/texts';

addIcons({ bookmarkOutline, checkmark });

/** What marks a job out for an applicant. */
@Component({
  selector: 'job-badges',
  imports: [IonIcon, TextPipe],
  host: { class: 'wrap tight' },
  template: `
    @if (job().featured) {
      <span class="chip good"><ion-icon name="bookmark-outline" aria-hidden="true" />{{ 'featured' | t }}</span>
    }
    @if (job().sourceType; as source) {
      <span class="chip good"><ion-icon name="bookmark-outline" aria-hidden="true" />{{ (source | t).toUpperCase() }}</span>
    }
    @if (hasApplied()) {
      <span class="chip good" role="img" [attr.aria-label]="'youHaveApplied' | t">
        <ion-icon name="checkmark" aria-hidden="true" />
      </span>
    }
  `,
  styles: `
    :host(:empty) {
      display: none;
    }
    ion-icon {
      font-size: var(--size-text);
    }
  `,
})
export class JobBadges {
  readonly job = input.required<JobDetails>();
  /** Somebody who has applied reads how that stands; where it is not known, a mark says as much. */
  readonly hasApplied = input(false);
}
