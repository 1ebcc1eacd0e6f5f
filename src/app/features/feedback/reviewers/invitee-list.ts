import { Component, computed, ElementRef, inject, input, output } from '@angular/core';
import type { Invitee } from '@core/records/feedback';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { InReach } from '@ui/lists/in-reach';
import type { FeedbackNetwork } from './feedback-network';
import { InviteeRow } from './invitee-row';
import { listIds, type RowIds } from './invitee.ids';
import { actionOf } from './invitee.rules';

const kinds: Record<string, { title?: string; empty: string; ids: RowIds }> = {
  'seniors-team': { title: 'senior', empty: 'Nosenioremployees', ids: listIds.seniors },
  'juniors-team': { title: 'junior', empty: 'Nojunioremployees', ids: listIds.juniors },
  'peers-team': { title: 'peer', empty: 'Nopeeremployees', ids: listIds.peers },
  'all-employees': { empty: 'noEmployees', ids: listIds.all },
};

/** Candidates of one kind, which the name of the element says. */
@Component({
  selector: 'seniors-team, juniors-team, peers-team, all-employees',
  imports: [InReach, InviteeRow, TextPipe, VariantTextPipe],
  host: { class: 'card flush' },
  template: `
    <ul #near="inReach" [inReach]="rows()">
      @if (kind.title) {
        <li>
          <h2 class="row">{{ kind.title | tv }}</h2>
        </li>
      }
      @for (row of near.rows(); track row.listed.employeeId || row.listed.email) {
        <li>
          <invitee-row
            [invitee]="row.invitee"
            [ids]="kind.ids"
            [isSuggesting]="network().isSuggesting()"
            [action]="row.action"
            [ticked]="kind.title ? 'submitted' : 'accepted'"
            (act)="row.action === 'add' ? network().addInvitee(row.listed) : network().removeInvitee(row.listed)"
          />
        </li>
      } @empty {
        <li>
          <p class="row soft" [id]="kind.title ? 'addInviteesPeerNoEmployee' : 'addInviteesAllNoEmployee'">
            {{ empty() ?? kind.empty | tv }}
          </p>
        </li>
      }
    </ul>
    @if (most() && rows().length) {
      <button class="button clear full" type="button" (click)="viewMore.emit()">{{ 'viewMore' | t }}</button>
    }
  `,
})
export class InviteeList {
  readonly listItems = input.required<Invitee[] | null | undefined>();
  readonly network = input.required<FeedbackNetwork>();
  /** So many rows, and a way to the rest. */
  readonly most = input<number>();
  /** Text key, in place of the usual one. */
  readonly empty = input<string>();
  readonly viewMore = output();

  protected readonly kind = kinds[inject<ElementRef<Element>>(ElementRef).nativeElement.localName];
  protected readonly rows = computed(() =>
    (this.listItems() ?? []).slice(0, this.most()).map(listed => {
      const invitee = this.network().asNow(listed);
      return { listed, invitee, action: actionOf(invitee, this.network().rights()) };
    }),
  );
}
