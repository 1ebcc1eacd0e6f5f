import { Component, input } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { eyeOutline } from 'ionicons/icons';
import { withSigns } from '@core/display/display.rules';
import { TextPipe } from '@core/texts/texts';
import { Markup } from '@ui/text/markup';
import type { AnswerCard } from './answers.rules';

addIcons({ eyeOutline });

/** The questions of a check-in with what was answered. */
@Component({
  selector: 'answer-cards',
  imports: [IonIcon, Markup, TextPipe],
  host: { class: 'stack' },
  templateUrl: './answer-cards.html',
  styleUrl: './answer-cards.css',
})
export class AnswerCards {
  readonly cards = input.required<AnswerCard[]>();
  readonly titleId = input<string>();

  protected readonly withSigns = withSigns;
}
