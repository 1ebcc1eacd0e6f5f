import { Component, inject, input } from '@angular/core';
import { chevronForward } from 'ionicons/icons';
import { addIcons, IonIcon } from '@core/ionic';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { AvatarStrip } from '@ui/people/avatar-strip';
import type { SkillsProvider } from '../skills.provider';

addIcons({ chevronForward });

/** For a manager: how many of the team's skills wait for approval, and how many have it. */
@Component({
  selector: 'approvals-card',
  imports: [AvatarStrip, IonIcon, TextPipe],
  template: `
    <section class="card flush">
      <div class="row">
        <h2 class="grow">{{ 'skillApprovals' | t }}</h2>
        <avatar-strip [people]="requests().team" [max]="4" />
      </div>
      @for (section of sections; track section) {
        <button class="row" type="button" (click)="navigator.push('MyApprovalsPage', { section })">
          <span class="grow">{{ section | t }}</span>
          <span class="strong">{{ requests()[section]?.length }}</span>
          <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
        </button>
      }
    </section>
  `,
})
export class ApprovalsCard {
  readonly requests = input.required<Awaited<ReturnType<SkillsProvider['getApprovals']>>>();

  protected readonly navigator = inject(Navigator);
  protected readonly sections = ['Pending', 'Approved'] as const;
}
