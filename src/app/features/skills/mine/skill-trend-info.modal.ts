import { Component, computed } from '@angular/core';
import { addIcons } from '@core/ionic';
import { square } from 'ionicons/icons';
import { careerSettings, defaultRangeLength } from '@core/career/career-settings';
import { levels } from '@core/career/proficiency';
import { pageParts } from '@ui/page/page-parts';

addIcons({ square });

/** Which colour stands for which level. Open it as a sheet. */
@Component({
  selector: 'page-skill-trend-info',
  imports: [pageParts],
  template: `
    <div class="page">
      <div class="line">
        <h2 class="grow">{{ 'proficiencyLevels' | t }}</h2>
        <close-button />
      </div>
      <ul class="card flush">
        @for (step of levels(); track step.score) {
          <li>
            <span class="row">
              <ion-icon name="square" aria-hidden="true" [class]="'text-' + step.color" />
              {{ step.level | tv }}
            </span>
          </li>
        }
      </ul>
    </div>
  `,
  styles: ':host ion-icon { color: var(--level); }',
})
export class SkillTrendInfoPage {
  private readonly settings = careerSettings();

  protected readonly levels = computed(() =>
    levels.filter(({ score }) => score <= (this.settings()?.rangeLength ?? defaultRangeLength)),
  );
}
