import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@core/ionic';
import { addIcons } from 'ionicons';
import { pinOutline, trashOutline } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';

addIcons({ pinOutline, trashOutline });

export type CardChoice = 'delete' | 'pin' | 'unPin';

/** What can be done to a card. Only tells what was chosen; whoever opened it does the rest. */
@Component({
  selector: 'card-menu',
  imports: [IonIcon, TextPipe],
  template: `
    @for (choice of choices(); track choice) {
      <button class="row" type="button" (click)="choose(choice)">
        <ion-icon aria-hidden="true" [name]="choice === 'delete' ? 'trash-outline' : 'pin-outline'" />
        {{ texts[choice] | t }}
      </button>
    }
  `,
  styles: `
    .row {
      min-width: 180px;
    }
    ion-icon {
      color: var(--text-soft);
    }
  `,
})
export class CardMenu {
  readonly choices = input.required<CardChoice[]>();

  protected readonly texts: Record<CardChoice, string> = { delete: 'deleteAction', pin: 'pin', unPin: 'unpin' };
  private readonly navigator = inject(Navigator);

  protected choose(choice: CardChoice) {
    return this.navigator.close({ [choice]: true });
  }
}
