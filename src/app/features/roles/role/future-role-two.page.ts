import { Component, inject, input, linkedSignal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add } from 'ionicons/icons';
import { pageParts } from '@ui/page/page-parts';
import { Aspirations } from '../aspirations';
import { type Kind, kinds, roomFor, withRole } from '../aspirations.rules';
import { OutlookView } from './outlook-view';
import { type OutlookParams, roleOutlook } from './role-outlook';

addIcons({ add });

/** A recommended role, which the user can make one of their own. */
@Component({
  selector: 'page-future-role-two',
  imports: [pageParts, OutlookView],
  template: `
    <page-header title="recommendedRole" />
    <ion-content><outlook-view [outlook]="outlook" /></ion-content>
    <page-footer>
      <div class="line">
        @for (way of ways; track way.kind) {
          <button class="button outline grow" type="button" [disabled]="!mayAdd(way.kind)" (click)="add(way.kind)">
            <ion-icon name="add" aria-hidden="true" />
            {{ way.text | t }}
          </button>
        }
      </div>
    </page-footer>
  `,
  styles: '.line { align-items: stretch; } .button { padding-inline: calc(2 * var(--step)); }',
})
export class FutureRoleTwoPage {
  readonly params = input.required<OutlookParams>();

  private readonly aspirations = inject(Aspirations);

  protected readonly ways = [
    { kind: 'aspired', text: 'addAspiredRole' },
    { kind: 'moonshot', text: 'addMoonshotRole' },
  ] as const;
  protected readonly outlook = roleOutlook(this.params, 'recommended');
  /** Until the list is read again. */
  private readonly isAdded = linkedSignal({ source: this.outlook.aspiredRoles, computation: () => false });

  protected mayAdd(kind: Kind) {
    const list = this.outlook.aspiredRoles();
    return !!list && !this.isAdded() && roomFor(kind, list) > 0;
  }

  protected async add(kind: Kind) {
    const objection = await this.aspirations.change(list => withRole(list, this.outlook.role(), kind), kinds[kind].saved);
    this.isAdded.set(!objection);
  }
}
