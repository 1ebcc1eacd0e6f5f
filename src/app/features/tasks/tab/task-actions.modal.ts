/*
 * Offers the further pages of the task tab as a menu, with a count beside those that have
 * something unread. The configuration comes from the opener, while the counts are fetched by the
 * modal itself. Both feed one computed list, so the rows appear without waiting for the counts and
 * are updated when these arrive. A tap opens the page named in the entry.
 */
import { Component, computed, inject, input } from '@angular/core';
import { addIcons } from '@core/ionic';
import { always, aside } from '@core/lists/latest';
import { addCircleOutline, checkboxOutline, chevronForward, eyeOutline, timeOutline } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import { pageParts } from '@ui/page/page-parts';
import { TaskManagementProvider } from '../task-management.provider';
import type { TaskConfig } from '../task.records';
import { figureOf, hasViewers, mayCreate } from '../task.rules';

// The names registered here must cover the `icon` values below, which spell them with hyphens:
// `eyeOutline` is used as "eye-outline".
addIcons({ addCircleOutline, checkboxOutline, chevronForward, eyeOutline, timeOutline });

interface Entry {
  page: 'TaskManagementCreateTask' | 'TaskManagementMenu' | 'ApprovalPage' | 'ViewOnlyPage';
  label: string;
  icon: string;
  color: string;
  /**
   * A missing value counts as not offered, so an absent configuration hides an entry that depends
   * on one of its flags.
   */
  isOffered?: boolean;
  /**
   * Zero and undefined both show no badge.
   */
  unread?: number;
}

/** The further ways of the tab. It stays below the pages that it opens. */
@Component({
  selector: 'task-actions',
  imports: [pageParts],
  template: `
    <page-header title="taskActions"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <div class="card flush">
          @for (entry of entries(); track entry.page) {
            <button class="row" type="button" (click)="open(entry)">
              <ion-icon aria-hidden="true" [name]="entry.icon" [style.color]="entry.color" />
              <span class="grow strong">{{ entry.label | t }}</span>
              @if (entry.unread) {
                <span class="badge">{{ entry.unread }}</span>
              }
              <ion-icon class="soft" name="chevron-forward" aria-hidden="true" />
            </button>
          }
        </div>
      </div>
    </ion-content>
  `,
})
export class TaskActionsPage {
  readonly params = input.required<{ taskConfiguration?: TaskConfig }>();

  private readonly provider = inject(TaskManagementProvider);
  private readonly navigator = inject(Navigator);
  private readonly unread = aside(always, () => this.provider.fetchUnreadInfo());

  protected readonly entries = computed(() => {
    // Both signals are read before anything is decided, so a change in either builds the list
    // anew. Either may still be undefined.
    const [config, unread] = [this.params().taskConfiguration, this.unread.value()];
    const entries: Entry[] = [
      {
        page: 'TaskManagementCreateTask',
        label: 'createTask',
        icon: 'add-circle-outline',
        color: 'var(--accent)',
        isOffered: mayCreate(config),
      },
      { page: 'TaskManagementMenu', label: 'taskHistory', icon: 'time-outline', color: 'var(--info)', isOffered: true },
      {
        page: 'ApprovalPage',
        label: 'taskApprovals',
        icon: 'checkbox-outline',
        color: 'var(--good)',
        isOffered: config?.enableApprovalTaskTab,
        unread: figureOf(unread?.unreadApprovalTaskCount),
      },
      {
        page: 'ViewOnlyPage',
        label: 'viewOnlyTask',
        icon: 'eye-outline',
        color: 'var(--warning)',
        isOffered: hasViewers(config),
        unread: figureOf(unread?.unreadTaskViewerCount),
      },
    ];
    // Filtering keeps the order above. Task history is offered without any condition, so the menu
    // has at least that row.
    return entries.filter(entry => entry.isOffered);
  });

  protected open({ page }: Entry): Promise<void> {
    // Only the page name is passed on; the opened page gets no parameters from here and has to
    // fetch its own data.
    return this.navigator.open({ page });
  }
}
