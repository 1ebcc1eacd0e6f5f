import { Component, inject, input } from '@angular/core';
import { freshList } from '@core/lists/fresh-list';
import { returns } from '@core/navigation/on-return';
import { pageParts } from '@ui/page/page-parts';
import { GroupCard } from './group-card';
import { type Group, Groups } from './groups';

@Component({
  selector: 'view-all-program-members-page',
  imports: [pageParts, GroupCard],
  template: `
    @let it = params();
    <page-header [title]="it.payload.type" />
    <ion-content>
      <div class="page">
        <group-card
          #card
          [hidden]="people.state() !== 'ready'"
          [group]="it.payload"
          [people]="people.items()"
          [showsAll]="true"
          [canRemove]="!!it.canRemoveMembers"
          (changed)="people.reload()"
        />
        <list-state text="nobodyYet" [state]="people.state()" (retry)="people.reload()" />
        <list-end [list]="people" />
      </div>
    </ion-content>
    @if (it.canAddMembers) {
      <page-footer>
        <button class="button full" type="button" (click)="card.add()">{{ 'add' | t }}</button>
      </page-footer>
    }
  `,
})
export class ViewAllProgramMembersPage {
  readonly params = input.required<{ payload: Group; canAddMembers?: boolean; canRemoveMembers?: boolean }>();

  private readonly groups = inject(Groups);

  protected readonly people = freshList(page => this.groups.read(this.params().payload, page), returns(), {
    id: row => row.id,
  });
}
