import { Component, input, linkedSignal } from '@angular/core';
import { careerSettings } from '@core/career/career-settings';
import { lowestLevel } from '@core/career/proficiency';
import { closer } from '@core/navigation/navigator';
import type { CareerSkill } from '@core/records/career';
import { pageParts } from '@ui/page/page-parts';
import { LevelSlider } from '../parts/level-slider';
import { managersLevel } from './review.rules';

/** The level that a supervisor gives a skill. Closes with what it changes. Open it as a sheet. */
@Component({
  selector: 'page-edit-skill',
  imports: [pageParts, LevelSlider],
  template: `
    <div class="page">
      <div class="line">
        <h2 class="grow">{{ params().skill.text | plain }}</h2>
        <close-button />
      </div>
      <level-slider [of]="params().skill.text | plain" [rangeLength]="settings()?.rangeLength" [(score)]="score" />
    </div>
    <page-footer>
      <button class="button full" type="button" [disabled]="!settings()" (click)="saveSkill()">{{ 'save' | t }}</button>
    </page-footer>
  `,
})
export class EditSkillPage {
  readonly params = input.required<{ skill: CareerSkill }>();
  readonly closeWith = closer<Partial<CareerSkill>>();

  protected readonly settings = careerSettings();
  protected readonly score = linkedSignal(() => Math.max(lowestLevel, this.params().skill.score || 0));

  protected saveSkill() {
    return this.closeWith(managersLevel(this.score(), this.settings()!.rangeLength));
  }
}
