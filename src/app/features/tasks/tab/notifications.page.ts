/*
 * Lists the activities on the user's tasks page by page and opens the task behind a tapped one.
 * The constructor asks for the first page, and the list calls `load` for each page it needs. A tap
 * first marks the entries in memory as read and then pushes the task page. The template reads its
 * helpers from fields, because it cannot reach imported functions by itself.
 */
import { Component, inject } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { type Page, toPage } from '@core/lists/page';
import { pagedList } from '@core/lists/paged-list';
import { Navigator } from '@core/navigation/navigator';
import { isSame } from '@core/values/likeness';
import { pageParts } from '@ui/page/page-parts';
import { PersonAvatar } from '@ui/people/person-avatar';
import { TaskManagementProvider } from '../task-management.provider';
import type { ActivityType, TaskActivity } from '../task.records';
import { figureOf } from '../task.rules';

/**
 * The record type demands a text for every `ActivityType`, so a new type does not compile until it
 * has its label here.
 */
const labels: Record<ActivityType, string> = {
  ASSIGNED: 'taskActivityAssigned',
  UPDATED: 'taskActivityUpdated',
  COMPLETED: 'taskActivityCompleted',
  APPROVED: 'taskActivityApproved',
  RATED: 'taskActivityRated',
  COMMENTED: 'taskActivityCommented',
  VIEWER_ADDED: 'taskActivityViewer',
};

/** What has happened to the user's tasks, the newest first. */
@Component({
  selector: 'task-notifications',
  imports: [pageParts, PersonAvatar],
  template: `
    <page-header title="notifications" />
    <ion-content>
      <div class="page">
        @if (list.items().length) {
          <ul class="card flush">
            @for (activity of list.items(); track activity.activityId) {
              <li>
                <button
                  class="row"
                  type="button"
                  [class.unread]="!figureOf(activity.isRead)"
                  [disabled]="!activity.taskId"
                  (click)="viewTask(activity)"
                >
                  <person-avatar [person]="activity" />
                  <span class="grow stack tight">
                    <span>
                      @if (!figureOf(activity.isRead)) {
                        <span class="unseen">{{ 'unread' | t }}</span>
                      }
                      <span class="strong">{{ plainText(activity.displayName) }}</span>
                      {{ getLabel(activity) | t: { title: titleOf(activity) ?? ('viewTask' | t) } }}</span
                    >
                    <i class="small soft">{{ activity.createdOn }}</i>
                  </span>
                </button>
              </li>
            }
          </ul>
        }
        <list-state [state]="list.state()" (retry)="list.reload()" />
        <list-end [list]="list" />
      </div>
    </ion-content>
  `,
  styles: '.row { overflow-wrap: anywhere; } .unread { background: var(--accent-soft); }',
})
export class TaskManagementNotification {
  private readonly provider = inject(TaskManagementProvider);
  private readonly navigator = inject(Navigator);

  protected readonly figureOf = figureOf;
  protected readonly plainText = plainText;
  /** What an activity refers to may also be a number or a record. */
  protected readonly titleOf = ({ reference }: TaskActivity) =>
    typeof reference === 'string' ? plainText(reference) : undefined;
  /**
   * The server may send a type that this code does not know; such an activity is shown as an
   * update instead of with an empty label.
   */
  protected readonly getLabel = ({ type }: TaskActivity) => labels[type] ?? labels.UPDATED;
  protected readonly list = pagedList(page => this.load(page), { id: activity => activity.activityId });

  constructor() {
    // The request belongs in the constructor body, since `list` has been set by the field
    // initialisers by then.
    void this.list.next();
  }

  protected viewTask({ taskId, displayName, imageUrl }: TaskActivity): Promise<void> {
    // One task can have several activities, and opening it settles them all: with entries for
    // tasks 5, 8 and 5, a tap on the first marks both entries of task 5. This changes the shown
    // list alone; no request is sent from here.
    this.list.change(activity => (isSame(activity.taskId, taskId) ? { ...activity, isRead: true } : activity));
    // The button is disabled for an activity without a task id, so the id is present here. The
    // task page gets just this id, name and picture, as an activity is not a full task.
    const task = { id: taskId!, displayName, imageUrl };
    return this.navigator.push('TaskManagementViewTask', { task, pageName: 'Notification' });
  }

  /** The last page is the one that brings nothing new. */
  private async load(page: number): Promise<Page<TaskActivity>> {
    // A missing answer or a missing list is treated as an empty page.
    const content = (await this.provider.getTaskNotifications(page))?.activityList ?? [];
    // Page 0 is compared with nothing. Otherwise a fresh first page whose entries are already
    // shown would be taken for the end of the list.
    const known = page ? this.list.items().map(({ activityId }) => activityId) : [];
    // With 1, 2 and 3 known, a later page with 2 and 3 is the last, while one with 3 and 4 is not.
    // An empty page is the last too, since `every` is true for an empty array.
    return toPage({ content, last: content.every(activity => known.includes(activity?.activityId)) }, page);
  }
}
