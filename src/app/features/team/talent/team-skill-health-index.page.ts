/*
 * Lists those who have one skill, each with the level in words and as a bar. The holders come with
 * the skill in the parameters, and `rows` turns them into what the template needs, for the count
 * in the heading as well as for the list.
 */
import { TitleCasePipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { levelStyle } from '@core/career/proficiency';
import { listOf } from '@core/values/lists';
import { InReach } from '@ui/lists/in-reach';
import { ProgressBar } from '@ui/measures/progress-bar';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import type { TeamSkillHealth } from './talent.operations';
import { asPerson, getProgressBarCol } from './talent.rules';

/** Who has a skill, and at which level. */
@Component({
  selector: 'page-skill-health-index-view',
  imports: [pageParts, InReach, PersonRow, ProgressBar, TitleCasePipe],
  template: `
    <page-header title="skillHealthIndex" />
    <ion-content>
      <div class="page">
        <section #near="inReach" class="card flush" [inReach]="rows()">
          <h2 class="row">
            {{ 'withEmployeeCount' | t: { name: params().skill.text | plain | titlecase, count: rows().length } }}
          </h2>
          @for (row of near.rows(); track $index) {
            <person-row [person]="row.person" [second]="row.level | tv">
              <progress-bar aria-hidden="true" [percent]="row.percent" [color]="row.color" />
            </person-row>
          }
        </section>
      </div>
    </ion-content>
  `,
  styles: 'progress-bar { flex: 0 0 30%; }',
})
export class TeamSkillHealthIndexPage {
  readonly params = input.required<{ skill: TeamSkillHealth }>();

  /**
   * One score yields both the words and the bar, so the two are derived side by side here. A score
   * of 4 fills 80 per cent in the `--good` colour, and a missing score leaves the bar at 0 in
   * `--bad`. The name may stand in several places of a holder, which `asPerson` settles.
   */
  protected readonly rows = computed(() =>
    listOf(this.params().skill.userDetails).map(holder => ({
      person: asPerson(holder),
      level: levelStyle(holder.score).level,
      ...getProgressBarCol(holder.score),
    })),
  );
}
