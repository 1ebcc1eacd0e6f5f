import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { bookmark, checkmark, star } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import { AppEvents } from '@core/events/app-events';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { addIcons, IonIcon } from '@core/ionic';
import { TextPipe } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { InReach } from '@ui/lists/in-reach';
import { PersonAvatar } from '@ui/people/person-avatar';
import { FigurePipe } from '@ui/text/figure';
import { TaskManagementProvider } from '../task-management.provider';
import type { TaskRow } from '../task.records';
import { awaitsRating, figureOf, isUnread, type Reader, toneOf } from '../task.rules';

addIcons({ bookmark, checkmark, star });

/** The rows of every list of tasks. What goes inside stands below them. */
@Component({
  selector: 'task-list',
  imports: [FigurePipe, InReach, IonIcon, PersonAvatar, TextPipe],
  host: { class: 'card flush' },
  templateUrl: './task-list.html',
  styleUrl: './task-list.css',
})
export class TaskList {
  readonly tasks = input.required<TaskRow[]>();
  readonly canApprove = input(false);
  readonly showStarRating = input(false);
  /** As whom the user opens the tasks: those not opened yet have a mark. */
  readonly unread = input<Reader>();
  /** Elements are called this, then the id of the task. */
  readonly pictureId = input<string>();
  readonly noPictureId = input<string>();
  readonly open = output<TaskRow>();
  /** The server has taken an approval. */
  readonly approval = output<number>();

  private readonly provider = inject(TaskManagementProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly deleted = signal<number[]>([]);
  private readonly approved = signal<number[]>([]);
  private readonly opened = linkedSignal({ source: this.tasks, computation: (): number[] => [] });

  protected readonly present = computed(() =>
    this.tasks().filter(task => task && !this.deleted().some(id => isSame(id, task.id))),
  );

  constructor() {
    inject(AppEvents).on('taskDeleted', id => this.deleted.update(ids => [...ids, id]));
  }

  protected shown(task: TaskRow) {
    const idStart = task.imageUrl ? this.pictureId() : this.noPictureId();
    return {
      title: plainText(task.title),
      name: plainText(task.displayName),
      tone: toneOf(task.status),
      avatarId: idStart && idStart + task.id,
      awaitsRating: awaitsRating(task),
      stars: figureOf(task.starRating),
      isApproved: task.isApproved || this.approved().includes(task.id),
      isUnread: isUnread(task, this.unread()) && !this.opened().includes(task.id),
    };
  }

  protected view(task: TaskRow) {
    this.opened.update(ids => [...ids, task.id]);
    this.open.emit(task);
  }

  /** Marked at once, and taken back when the server says no. */
  protected async approve({ id }: TaskRow) {
    this.approved.update(ids => [...ids, id]);
    await this.reusableUtils
      .during(() => this.provider.approveTask(id), { indicator: false, one: `approve ${id}` })
      .then(
        () => this.approval.emit(id),
        () => this.approved.update(ids => ids.filter(other => other !== id)),
      );
  }
}
