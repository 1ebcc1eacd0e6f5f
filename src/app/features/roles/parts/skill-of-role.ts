import { TitleCasePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import type { LearningSkill } from '@core/records/career';
import { TextPipe } from '@core/texts/texts';

/** A skill with what it is learned for: in one list it can stand for the current role and for a future one. */
@Component({
  selector: 'skill-of-role',
  imports: [PlainPipe, TextPipe, TitleCasePipe],
  host: { class: 'line' },
  template: `
    <span class="grow strong">{{ entry().skillName | plain | titlecase }}</span>
    <span class="small soft">{{ purposes[entry().roleType] | t }}</span>
  `,
})
export class SkillOfRole {
  readonly entry = input.required<LearningSkill>();

  protected readonly purposes = { currentRole: 'currentRoleStatus', futureRole: 'futureRole', otherRole: '' };
}
