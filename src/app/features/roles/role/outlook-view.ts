import { TitleCasePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { TextPipe } from '@core/texts/texts';
import { ShareRing } from '@ui/measures/share-ring';
import { roleIcon } from '../future/future.rules';
import { LearningStrip } from '../parts/learning-strip';
import type { RoleOutlook } from './role-outlook';
import { RoleSkills } from './role-skills';

/** A role to come: how well it fits, what it asks for and what there is to learn. */
@Component({
  selector: 'outlook-view',
  imports: [LearningStrip, PlainPipe, RoleSkills, ShareRing, TextPipe, TitleCasePipe],
  host: { class: 'page' },
  template: `
    @let role = outlook().role();
    @if (outlook().hasFailed()) {
      <div class="note line" role="alert">
        <span class="grow">{{ 'rolesNotLoaded' | t }}</span>
        <button class="button clear" type="button" (click)="outlook().reload()">{{ 'retry' | t }}</button>
      </div>
    }
    <section class="card line">
      <img alt="" width="36" height="36" [src]="roleIcon(role)" />
      <h2 class="grow">{{ role.title | plain | titlecase }}</h2>
      <share-ring [percent]="100 * outlook().strength()" [size]="64" />
    </section>
    <role-skills [kind]="outlook().kind" [role]="role" (changed)="outlook().reload()" />
    @if (outlook().learnings().length) {
      <learning-strip [entries]="outlook().learnings()" />
    }
  `,
  styles: 'h2 { overflow-wrap: anywhere; }',
})
export class OutlookView {
  readonly outlook = input.required<RoleOutlook>();

  protected readonly roleIcon = roleIcon;
}
