/*
 * Shows an assessment as one large button built from its inputs. A click only emits open; what
 * happens then is up to the parent.
 */
import { Component, input, output } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { TextPipe } from '@core/texts/texts';

/** An assessment in short. The whole card opens it. */
@Component({
  selector: 'assessment-card',
  imports: [PlainPipe, TextPipe],
  template: `
    <button class="card stack" type="button" [disabled]="!canOpen()" (click)="open.emit()">
      <span class="stack tight">
        <span class="strong">{{ name() | plain }}</span>
        <span class="small soft">{{ facts() }}</span>
        @if (detail()) {
          <span class="soft">{{ detail() | plain }}</span>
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
  /**
   * Absent or empty, it leaves out its line altogether.
   */
  readonly detail = input<string>();
  /**
   * False disables the button, so a click emits nothing, and also removes the line that offers the
   * details.
   */
  readonly canOpen = input(true);
  readonly open = output();
}
