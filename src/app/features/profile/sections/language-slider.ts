import { Component, computed, model } from '@angular/core';
import { TextPipe } from '@core/texts/texts';
import { type LanguageLevel, languageLevels } from './languages.rules';

/** How well somebody knows a language. A level that the slider does not have stays until it is moved. */
@Component({
  selector: 'language-slider',
  imports: [TextPipe],
  host: { class: 'field' },
  template: `
    <label for="languageLevel">{{ 'changeLanguageProfeciency' | t }}</label>
    <div [class]="'text-' + level().color">
      <p class="strong">{{ level().profeciencyLevel | t }}</p>
      <div class="track" [style.--filled.%]="(100 * position()) / (levels.length - 1)">
        <input
          #slider
          id="languageLevel"
          type="range"
          [max]="levels.length - 1"
          [value]="position()"
          [attr.aria-valuetext]="level().profeciencyLevel | t"
          (input)="level.set(levels[slider.valueAsNumber])"
        />
      </div>
    </div>
  `,
  styleUrl: '../../../ui/career/level-slider.css',
})
export class LanguageSlider {
  readonly level = model.required<LanguageLevel>();

  protected readonly levels = languageLevels;
  protected readonly position = computed(() =>
    Math.max(
      0,
      languageLevels.findIndex(({ profeciencyLevel }) => profeciencyLevel === this.level().profeciencyLevel),
    ),
  );
}
