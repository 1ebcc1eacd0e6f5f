import { Component, computed, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { emojiMap } from './annotation.rules';

const pens = [
  { type: 3, name: 'penThin', picture: 'assets/img/pensize-small.svg' },
  { type: 5, name: 'penMedium', picture: 'assets/img/pensize-medium.svg' },
  { type: 7, name: 'penThick', picture: 'assets/img/pensize-large.svg' },
];

/** Offers the emojis (type 1) or the widths of the pen (type 2). */
@Component({
  selector: 'annotation-popover',
  imports: [TextPipe],
  template: `
    @for (choice of choices(); track choice.type) {
      <button class="icon-button" type="button" (click)="closeWith({ buttonType: params().type, type: choice.type })">
        <img width="32" height="32" [src]="choice.picture" [alt]="choice.name | t" />
      </button>
    }
  `,
  styles:
    ':host { display: grid; grid-template-columns: repeat(3, 1fr); justify-items: center; padding: calc(2 * var(--step)); }',
})
export class AnnotationPopover {
  readonly params = input.required<{ type: 1 | 2 }>();
  readonly closeWith = closer<{ buttonType: 1 | 2; type: number }>();

  protected readonly choices = computed(() => (this.params().type === 1 ? emojiMap : pens));
}
