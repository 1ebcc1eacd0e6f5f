import { Component, input } from '@angular/core';
import { pageParts } from '../page/page-parts';

/** A heading and a few words. Open it as a sheet. */
@Component({
  selector: 'page-info-message',
  imports: [pageParts],
  template: `
    <div class="page">
      <div class="line">
        <h2 class="grow">{{ params().heading | t }}</h2>
        <close-button />
      </div>
      <p>{{ params().infomes | t }}</p>
    </div>
  `,
  styles: `
    p {
      max-height: 60vh;
      overflow: auto;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
  `,
})
export class InfoMessagePage {
  /** Text keys, or the texts themselves. */
  readonly params = input.required<{ heading: string; infomes?: string }>();
}
