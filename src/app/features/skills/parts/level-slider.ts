import { Component, computed, input, model } from '@angular/core';
import { levelStyle, lowestLevel } from '@core/career/proficiency';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';

/** Chooses the level of a skill. What goes inside stands behind the level's name. */
@Component({
  selector: 'level-slider',
  imports: [TextPipe, VariantTextPipe],
  template: `
    <div class="line small">
      <span class="grow soft" [class.mandatory]="isMandatory()">{{ 'changeSkillProfeciency' | t }}</span>
      <span class="strong" [class]="paint()">{{ style().level | tv }}</span>
      <ng-content />
    </div>
    @if (rangeLength(); as top) {
      <input
        #range
        type="range"
        step="1"
        [min]="lowestLevel"
        [max]="top"
        [value]="score()"
        [class]="paint()"
        [style.--filled]="(score() - lowestLevel) / (top - lowestLevel)"
        [attr.aria-label]="'changeSkillProfeciency' | t"
        [attr.aria-valuetext]="style().level | tv"
        (input)="score.set(range.valueAsNumber)"
      />
    }
  `,
  styleUrl: '../../../ui/career/level-slider.css',
})
export class LevelSlider {
  readonly score = model.required<number>();
  /** The highest value. Until it is known there is no slider. */
  readonly rangeLength = input.required<number | undefined>();
  readonly isMandatory = input(false);

  protected readonly lowestLevel = lowestLevel;
  protected readonly style = computed(() => levelStyle(this.score()));
  protected readonly paint = computed(() => `text-${this.style().color}`);
}
