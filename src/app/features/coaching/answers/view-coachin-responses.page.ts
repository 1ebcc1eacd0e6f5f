/*
 * Loads the invitees of one coach-in and shows them by their answer, one group to a tab. The
 * counts and the rows come from the same result, so another tab only picks another group and loads
 * nothing. Which comments are open depends on the tab as well.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { chevronDown, chevronUp } from 'ionicons/icons';
import { latest } from '@core/lists/latest';
import type { InviteeGroup } from '@core/records/coach-in';
import type { HubTask, HubThread } from '@core/records/hub';
import { toggled } from '@core/values/lists';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { PersonRow } from '@ui/people/person-row';
import { CoachinProvider } from '../coachin.provider';

addIcons({ chevronDown, chevronUp });

/**
 * Gives the order of the tabs. Each name is also the key into the loaded result and the label of
 * its tab.
 */
const groups: InviteeGroup[] = ['accepted', 'declined', 'tentative', 'unresolved'];

/** Who comes to a coach-in, who does not, and why. */
@Component({
  selector: 'view-coachin-responses',
  imports: [pageParts, PersonRow, SegmentBar],
  templateUrl: './view-coachin-responses.page.html',
  styles: `
    .detail {
      align-self: flex-start;
      gap: var(--step);
      color: var(--accent-strong);
      font-weight: 600;
    }
    .comment {
      margin: 0 calc(4 * var(--step)) calc(3 * var(--step));
      padding: calc(3 * var(--step));
      border-radius: var(--corner);
      background: var(--ground);
      overflow-wrap: anywhere;
    }
  `,
})
export class ViewCoachinResponsesPage {
  readonly params = input.required<{ task: HubTask | HubThread }>();

  private readonly coachinProvider = inject(CoachinProvider);

  /**
   * The page has to be opened with a task that has a coachInId, as the exclamation mark only
   * quiets the type check.
   */
  protected readonly inviteesData = latest(
    () => this.params().task.coachInId!,
    id => this.coachinProvider.getCoachinInvitees(id),
  );
  protected readonly selectedTab = signal<InviteeGroup>('accepted');
  /**
   * Before the invitees are loaded the count is undefined and not 0.
   */
  protected readonly tabs = computed(() =>
    groups.map(value => ({ value, label: value, count: this.inviteesData.value()?.[value]?.length })),
  );
  protected readonly invitees = computed(() => this.inviteesData.value()?.[this.selectedTab()] ?? []);
  /** The rows whose comment is shown. */
  protected readonly opened = linkedSignal({ source: this.selectedTab, computation: (): number[] => [] });

  protected toggleComment(row: number) {
    // The numbers belong to the group on show, which is why the list starts empty again with
    // another tab.
    this.opened.update(rows => toggled(rows, row));
  }
}
