import { TitleCasePipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import type { RoleTitle } from '@core/records/career';
import { ColonPipe, TextPipe } from '@core/texts/texts';
import { ShareRing } from '../measures/share-ring';

/** A role with its skills in short and how well it fits. Lines with the class `detail` stand below; the rest at its end. */
@Component({
  selector: 'role-row',
  imports: [ColonPipe, PlainPipe, ShareRing, TextPipe, TitleCasePipe],
  host: { class: 'line grow' },
  template: `
    <span class="grow stack tight">
      <span class="strong">{{ role().title | plain | titlecase }}</span>
      <span class="small soft">{{ 'skillsRequired' | t | colon }}{{ (skillText() | plain | titlecase) || (none() | t) }}</span>
      <ng-content select=".detail" />
    </span>
    <share-ring [percent]="100 * (role()[strength()] ?? 0)" />
    <ng-content />
  `,
})
export class RoleRow {
  readonly role = input.required<RoleTitle>();
  /** The field that the ring shows. */
  readonly strength = input<'recommendedRoleStrength' | 'score'>('recommendedRoleStrength');
  /** Between the first skill and the number of the others. */
  readonly separator = input(' +');
  /** Text key for a role without skills. */
  readonly none = input('noSkills');

  protected readonly skillText = computed(() => {
    const [first, ...others] = this.role().skills ?? [];
    return others.length ? `${first.skill}${this.separator()}${others.length}` : first?.skill;
  });
}
