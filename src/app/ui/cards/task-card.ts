/*
 * Draws a to-do as the row for its type says. The task input chooses the row, the row may load
 * something more, and shown joins row, task and loaded value for the template, again whenever one
 * of them changes. Opening the card runs the row's own action, and the menu pins or unpins on the
 * server before it emits. ReadMarks hears of the task on arrival, and once more on opening if the
 * row counts it as read only then.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, output } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { addIcons, IonIcon } from '@core/ionic';
import { chevronForward, pin } from 'ionicons/icons';
import { HubProvider } from '@core/clients/hub.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { HubTask } from '@core/records/hub';
import type { Person } from '@core/records/people';
import { TextPipe } from '@core/texts/texts';
import { MixpanelListener } from '../analytics/mixpanel-listener';
import { AvatarStrip } from '../people/avatar-strip';
import { Markup } from '../text/markup';
import { CardHead } from './card-head';
import type { CardHead as Head, TodoIds } from './card-rows';
import { Cards } from './cards';
import { ReadMarks } from './read-marks';

addIcons({ chevronForward, pin });

interface Shown {
  head: Head;
  action: string;
  people: Person[];
  icon?: string;
  ids: TodoIds;
}

/** A to-do may have no id at all, or share that of its group. */
let headings = 0;

/** Something to do: who wants what, and the line that opens the page for it. */
@Component({
  selector: 'task-card',
  imports: [AvatarStrip, CardHead, IonIcon, Markup, MixpanelListener, TextPipe],
  templateUrl: './task-card.html',
  styleUrls: ['./card.css', './task-card.css'],
  host: { '[attr.data-type]': 'task().type', '[attr.data-id]': 'task().threadGroupId' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaskCard {
  readonly task = input.required<HubTask>();
  readonly pinned = output();

  private readonly cards = inject(Cards);
  private readonly hubProvider = inject(HubProvider);
  private readonly navigator = inject(Navigator);
  private readonly readMarks = inject(ReadMarks);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly headingId = `todo_heading_${++headings}`;
  protected readonly row = computed(() => this.cards.todo(this.task().type));
  protected readonly loaded = rxResource({
    // Undefined params keep the resource idle: a row without load starts no request, and its value
    // stays the default {}.
    params: () => (this.row()?.load ? this.task() : undefined),
    stream: ({ params: task }) => this.cards.load(task, () => this.row()!.load!(task, this.cards.tools())),
    defaultValue: {},
  });
  protected readonly shown = computed((): Shown | undefined => {
    const [row, task, tools] = [this.row(), this.task(), this.cards.tools()];
    if (!row) return undefined;
    // A row may trip over a task that lacks what it reads. The error stays with this card, which
    // then shows just the employee and the date.
    try {
      return {
        head: { message: row.message(task, tools), person: row.person(task, tools), date: task.createdOn },
        action: row.action(task, tools, this.loaded.value()),
        people: row.people?.(task) ?? [],
        icon: row.icon,
        ids: row.ids?.(task) ?? {},
      };
    } catch (error) {
      console.error(`Card ${task.type} ${task.threadGroupId}:`, error);
      return { head: { message: '', person: task.employee, date: task.createdOn }, action: '', people: [], ids: {} };
    }
  });

  constructor() {
    // Runs again when the input brings another task; ReadMarks itself skips a task that it has
    // already marked.
    effect(() => this.readMarks.taskArrived(this.task()));
  }

  protected async open() {
    const [row, task] = [this.row()!, this.task()];
    await this.cards.open(() => {
      // Rows with read 'shown' were marked on arrival, so only those with 'opened' are left to
      // mark here.
      if (row.read === 'opened') this.readMarks.task(task);
      return row.open(task, this.cards.tools(), this.loaded.value());
    }, !row.offline);
  }

  /** Everybody but the one whom the card already names. */
  protected showPeople() {
    const { people } = this.shown()!;
    // With faces the whole list is shown. Otherwise the first is left out: of three people, two
    // are listed.
    return this.navigator.openModal('EmployeeList', { empMap: this.row()?.faces ? people : people.slice(1) });
  }

  protected async showMenu(event: Event) {
    const { threadGroupId, isPinned } = this.task();
    const choice = await this.navigator.openPopover(
      'AnnouncemntPopoverPage',
      { isPinned, isRemovable: false, announcement: true },
      event,
    );
    if (!choice) return;
    // A choice that does not say pin counts as unpin. The title key also labels the button that
    // confirms.
    const [title, message] = choice.pin ? ['pinTitle', 'pinConfirmation'] : ['unpinTitle', 'unpinConfirmation'];
    if (!(await this.reusableUtils.confirm({ title, message, yes: title, no: 'Cancel' }))) return;
    await this.reusableUtils.during(() =>
      choice.pin ? this.hubProvider.pinThreadTtd(threadGroupId) : this.hubProvider.unpinThreadTtd(threadGroupId),
    );
    // Comes after the awaited request, so whoever listens can fetch the list anew and find the
    // change in it.
    this.pinned.emit();
  }
}
