import { Component, computed, input, output } from '@angular/core';
import { addIcons } from '@core/ionic';
import { pinOutline, trashOutline } from 'ionicons/icons';
import { MenuEntries } from '@ui/page/menu-entries';

addIcons({ pinOutline, trashOutline });

export type CardChoice = 'delete' | 'pin' | 'unPin';
export type Chosen = Partial<Record<CardChoice, boolean>>;

const looks = {
  delete: { text: 'deleteAction', icon: 'trash-outline' },
  pin: { text: 'pin', icon: 'pin-outline' },
  unPin: { text: 'unpin', icon: 'pin-outline' },
};

/** What can be done to a card. Only tells what was chosen; whoever opened it does the rest. */
@Component({
  selector: 'card-menu',
  imports: [MenuEntries],
  template: '<menu-entries [entries]="entries()" (chosen)="choose($event)" />',
})
export class CardMenu {
  readonly choices = input.required<CardChoice[]>();
  readonly chosen = output<Chosen>();

  protected readonly entries = computed(() => this.choices().map(value => ({ value, name: 'Delete_Post', ...looks[value] })));

  protected choose(choice: CardChoice) {
    this.chosen.emit({ [choice]: true });
  }
}
