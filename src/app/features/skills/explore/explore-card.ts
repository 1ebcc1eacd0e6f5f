import { Component, input, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { chevronForward } from 'ionicons/icons';
import { TextPipe } from '@core/texts/texts';
import { InfoButton } from '../parts/info-button';

addIcons({ chevronForward });

/** One subject of the career overview. A tap anywhere on it leads on; its heading does so for the keyboard. */
@Component({
  selector: 'explore-card',
  imports: [InfoButton, IonIcon, TextPipe],
  host: { class: 'card stack', '(click)': 'open.emit()' },
  template: `
    <div class="line">
      <img alt="" width="28" height="28" [src]="picture()" />
      <h2 class="grow">
        <button type="button">{{ heading() | t }}</button>
      </h2>
      @if (info()) {
        <info-button [heading]="heading()" [infomes]="info()" />
      }
      <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
    </div>
    <ng-content />
  `,
  styles: ':host { cursor: pointer; }',
})
export class ExploreCard {
  readonly heading = input.required<string>();
  readonly picture = input.required<string>();
  /** Text key of what its "i" says. */
  readonly info = input<string>();
  readonly open = output();
}
