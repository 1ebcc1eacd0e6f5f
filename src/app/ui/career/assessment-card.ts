import { Component, input, output } from '@angular/core';
import { TextPipe } from '@core/texts/texts';

/** An assessment in short. The whole card opens it. */
@Component({
  selector: 'assessment-card',
  imports: [TextPipe],
  template: `
    <button class="card stack" type="button" [disabled]="!canOpen()" (click)="open.emit()">
      <span class="stack tight">
        <span class="strong">{{ name() }}</span>
        <span class="small soft">{{ facts() }}</span>
        @if (detail()) {
          <span class="soft">{{ detail() }}</span>
        }
      </span>
      @if (canOpen()) {
        <span class="button outline full">{{ 'ViewAssessmentDetails' | t }}</span>
      }
    </button>
  `,
  styles: '.card { align-items: stretch; }',
})
export class AssessmentCard {
  readonly name = input.required<string>();
  /** Its length or kind. */
  readonly facts = input.required<string>();
  readonly detail = input<string>();
  readonly canOpen = input(true);
  readonly open = output();
}
