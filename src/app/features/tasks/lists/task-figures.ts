import { Component, input } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import { FigurePipe } from '@ui/text/figure';

/** Numbers side by side, above a list. */
@Component({
  selector: 'task-figures',
  imports: [FigurePipe, TextPipe],
  host: { class: 'line' },
  template: `
    @for (figure of figures(); track figure.label) {
      <div class="card grow centred">
        <p class="large">{{ figure.value ?? '–' | figure }}</p>
        <p class="small soft">{{ figure.label | t }}</p>
      </div>
    }
  `,
  styles: `
    :host {
      align-items: stretch;
    }

    .card {
      padding: calc(3 * var(--step)) var(--step);
    }

    /* One alone takes no more than a row. */
    .card:only-child {
      display: flex;
      flex-direction: row-reverse;
      align-items: center;
      justify-content: space-between;
      padding: calc(2 * var(--step)) calc(4 * var(--step));
    }

    .small::first-letter {
      text-transform: uppercase;
    }
  `,
})
export class TaskFigures {
  readonly figures = input.required<{ label: string; value?: number | null }[]>();
}
