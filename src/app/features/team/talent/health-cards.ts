/*
 * Shows a list of healths as cards with a coloured percentage, short at first and whole after a
 * tap on the button. `cards` is cut by `shown` according to `isOn`, and the result goes through
 * the `inReach` directive to the template. A tapped card reports only its index, which the parent
 * looks up in its own list.
 */
import { TitleCasePipe } from '@angular/common';
import { Component, computed, input, output, signal } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { TextPipe } from '@core/texts/texts';
import { InReach } from '@ui/lists/in-reach';
import { getClassForText } from './talent.rules';

const shortForm = 4;

/** How healthy each role or each skill of a team is. */
@Component({
  selector: 'health-cards',
  imports: [InReach, PlainPipe, TextPipe, TitleCasePipe],
  host: { class: 'stack', '[hidden]': '!cards().length' },
  template: `
    <h2>{{ heading() | t }}</h2>
    <div #near="inReach" class="cards" [inReach]="shown()">
      @for (card of near.rows(); track $index) {
        <button class="card stack tight" type="button" (click)="open.emit($index)">
          <span class="large" [class]="card.band">{{ card.percent }}</span>
          <span>{{ card.name | plain | titlecase }}</span>
        </button>
      }
    </div>
    @if (hasMore()) {
      <button class="button clear full" type="button" [attr.aria-expanded]="!isOn()" (click)="isOn.set(!isOn())">
        {{ (isOn() ? 'showMore' : 'showLess') | t }}
      </button>
    }
  `,
  styles: `
    .cards {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(max(8rem, 40%), 1fr));
      gap: calc(3 * var(--step));
      overflow-wrap: anywhere;
    }
  `,
})
export class HealthCards {
  readonly heading = input.required<string>();
  readonly cards = input.required<{ name: string; health?: number }[]>();
  /** With the place of the card. */
  readonly open = output<number>();

  /** Only the first cards are shown. */
  protected readonly isOn = signal(true);
  /**
   * With exactly four cards nothing is held back, so the button appears from the fifth on.
   */
  protected readonly hasMore = computed(() => this.cards().length > shortForm);
  /**
   * The cut is made from the front and nothing is reordered, so an index here is also the index in
   * `cards`. Sorting or filtering at this step would make `open` point to the wrong card.
   */
  protected readonly shown = computed(() =>
    this.cards()
      .slice(0, this.isOn() ? shortForm : undefined)
      .map(({ name, health }) => {
        // The band comes from the unrounded health: 0.8996 reads 90% but keeps the band below 0.9.
        const band = getClassForText(health);
        // The band doubles as the test for a usable number. A health of 0 has a band and shows 0%,
        // while a missing one shows a dash.
        return { name, band, percent: band ? `${Math.round(100 * health!)}%` : '–' };
      }),
  );
}
