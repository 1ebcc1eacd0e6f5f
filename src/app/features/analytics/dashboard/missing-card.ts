import { Component, input, output } from '@angular/core';
import { TextPipe } from '@core/texts/texts';

/** Keeps the place of a widget whose data are still on their way, or did not come. */
@Component({
  selector: 'missing-card',
  imports: [TextPipe],
  host: { class: 'card' },
  template: `
    @if (name()) {
      <h2>{{ name() }}</h2>
    }
    @if (failed()) {
      <div class="body" role="alert">
        <p class="soft">{{ 'listFailed' | t }}</p>
        <button class="button outline" type="button" (click)="retry.emit()">{{ 'retry' | t }}</button>
      </div>
    } @else {
      <div class="body waiting" role="status" [attr.aria-label]="'loading' | t">
        <p class="small soft">{{ 'widgetTakesLong' | t }}</p>
      </div>
    }
  `,
  styles: `
    h2 {
      margin-bottom: calc(3 * var(--step));
    }
    .body {
      display: grid;
      place-content: center;
      place-items: center;
      gap: calc(3 * var(--step));
      min-height: 160px;
      text-align: center;
    }
    .waiting {
      border-radius: var(--corner-small);
      background: var(--shade);
    }
    .waiting p {
      animation: appear 0.3s 5s backwards;
    }
    @keyframes appear {
      from {
        visibility: hidden;
        opacity: 0;
      }
    }
  `,
})
export class MissingCard {
  readonly name = input<string>();
  readonly failed = input(false);
  readonly retry = output();
}
