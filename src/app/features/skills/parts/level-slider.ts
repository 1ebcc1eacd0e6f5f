import { Component, computed, input, model } from '@angular/core';
import { barLength, levelStyle, lowestLevel } from '@core/career/proficiency';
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
      @let first = barLength(lowestLevel, top);
      <div class="track" [class]="paint()" [style.--filled.%]="barLength(score(), top)">
        <input
          #range
          type="range"
          step="1"
          [min]="lowestLevel"
          [max]="top"
          [value]="score()"
          [style.--first.%]="first"
          [style.--range.%]="barLength(top, top) - first"
          [attr.aria-label]="
            of() ? ('labelled' | t: { label: of(), text: 'changeSkillProfeciency' | t }) : ('changeSkillProfeciency' | t)
          "
          [attr.aria-valuetext]="style().level | tv"
          (input)="score.set(range.valueAsNumber)"
        />
      </div>
    }
  `,
  styleUrl: '../../../ui/career/level-slider.css',
})
export class LevelSlider {
  /** The skill's name. */
  readonly of = input.required<string>();
  readonly score = model.required<number>();
  /** The highest value. Until it is known there is no slider. */
  readonly rangeLength = input.required<number | undefined>();
  readonly isMandatory = input(false);

  protected readonly barLength = barLength;
  protected readonly lowestLevel = lowestLevel;
  protected readonly style = computed(() => levelStyle(this.score()));
  protected readonly paint = computed(() => `text-${this.style().color}`);
}
