import { Component, computed, inject, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { Session } from '@core/server/session';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';

/** In the place of an empty list: a greeting, and that there is nothing. */
@Component({
  selector: 'nothing-new',
  imports: [TextPipe, VariantTextPipe],
  template: `
    <div class="card stack centred">
      <img src="assets/imgs/noCards.svg" alt="" />
      <p>{{ 'Hi' | t: { name: name() } }}</p>
      <p id="homeToKnowNoDataCard" class="small soft">{{ text() | tv }}</p>
    </div>
  `,
  styles: `
    img {
      align-self: center;
      width: 25%;
    }
  `,
})
export class NothingNew {
  readonly text = input('noDataAvailableForNow');

  private readonly session = inject(Session);

  protected readonly name = computed(() => plainText(this.session.employee()?.displayName));
}
