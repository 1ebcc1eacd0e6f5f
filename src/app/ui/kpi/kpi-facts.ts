/*
 * Shows the facts of one KPI and remembers which of its texts are unfolded. Target and actual are
 * turned into plain text first, and the folding is kept by label.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { chevronDown, chevronForward } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import type { Kpi } from '@core/records/scorecard';
import { ColonPipe, TextPipe } from '@core/texts/texts';
import { FigurePipe, showFigure } from '../text/figure';

addIcons({ chevronDown, chevronForward });

/** Origin, weightage, target and actual of a KPI. The words of a qualitative one unfold at a tap. */
@Component({
  selector: 'kpi-facts',
  imports: [ColonPipe, FigurePipe, IonIcon, TextPipe],
  host: { class: 'small soft' },
  templateUrl: './kpi-facts.html',
  styleUrl: './kpi-facts.css',
})
export class KpiFacts {
  readonly kpi = input.required<Kpi>();
  readonly hasOrigin = input(true);
  readonly hasWeightage = input(true);
  readonly hasLastYear = input(false);

  /**
   * Another KPI starts with everything folded, as the computation ignores what was open before.
   */
  protected readonly unfolded = linkedSignal({ source: this.kpi, computation: (): Record<string, boolean> => ({}) });
  /**
   * A target or actual without text gets no entry.
   */
  protected readonly facts = computed(() =>
    [
      { label: 'kpiFactTarget', text: plainText(showFigure(this.kpi().target)) },
      { label: 'kpiFactActual', text: plainText(showFigure(this.kpi().actual)) },
    ].filter(({ text }) => text),
  );

  /**
   * A label not tapped yet is undefined, so the first tap makes it true. The copy matters: a
   * signal does not report a change inside the same object.
   */
  protected tgtActual(label: string) {
    this.unfolded.update(before => ({ ...before, [label]: !before[label] }));
  }
}
