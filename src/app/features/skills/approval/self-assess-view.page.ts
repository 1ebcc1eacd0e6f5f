import { Component, computed, input } from '@angular/core';
import { levelName } from '@core/career/proficiency';
import { sectionOf } from '@core/career/sections';
import { plainText } from '@core/display/display.rules';
import { LevelBar } from '@ui/career/level-bar';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { personOf, rangeLengthOf, type ReviewParams } from './review.rules';

/** The approved skills of one employee. */
@Component({
  selector: 'page-self-assess-view',
  imports: [pageParts, LevelBar, PersonRow],
  template: `
    <page-header title="approvedSkills" />
    <ion-content>
      <div class="page">
        <div class="card flush"><person-row [person]="person()" /></div>
        <ul class="card stack wide">
          @for (skill of skills(); track $index) {
            @let level = skill.managerRating || skill.score;
            <li class="stack tight">
              <h2>{{ plainText(skill.text) }}</h2>
              <level-bar
                [label]="skill.managerRating ? 'supervisorsLevel' : 'changeSkillProfeciency'"
                [value]="level"
                [name]="levelName(level, rangeLength())"
                [rangeLength]="rangeLength()"
              />
              @if (skill.comments) {
                <p class="small soft">{{ 'comment' | t }}</p>
                <p>{{ skill.comments }}</p>
              }
            </li>
          }
        </ul>
      </div>
    </ion-content>
  `,
  styleUrl: '../parts/skill-card.css',
})
export class SelfAssessViewPage {
  readonly params = input.required<ReviewParams>();

  protected readonly levelName = levelName;
  protected readonly plainText = plainText;
  protected readonly person = computed(() => personOf(this.params()));
  protected readonly rangeLength = computed(() => rangeLengthOf(this.params()));
  protected readonly skills = computed(() => sectionOf(this.params().employee, 'skills'));
}
