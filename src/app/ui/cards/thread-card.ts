import { NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  resource,
} from '@angular/core';
import { IonIcon } from '@core/ionic';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { HubProvider } from '@core/clients/hub.provider';
import { cardDate } from '@core/display/display.rules';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { HubThread } from '@core/records/hub';
import { Markup } from '../text/markup';
import { CardFooter } from './card-footer';
import { CardHead } from './card-head';
import type { CardHost } from './card-rows';
import { Cards } from './cards';
import { ReadMarks } from './read-marks';
import { Seen } from './seen';
import { lastCommenter, sharedHead } from './shared.rules';

addIcons({ chevronForward });

/** Something to know, drawn as the row of its type says. */
@Component({
  selector: 'thread-card',
  imports: [CardFooter, CardHead, IonIcon, Markup, NgComponentOutlet, NgTemplateOutlet, Seen],
  templateUrl: './thread-card.html',
  styleUrl: './card.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[id]': 'thread().id' },
})
export class ThreadCard {
  readonly thread = input.required<HubThread>();
  readonly host = input<CardHost>('hub');
  readonly isSubordinate = input(false);
  /** The thread is gone from the user's feed. */
  readonly deleted = output();
  readonly pinned = output();

  private readonly cards = inject(Cards);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly hubProvider = inject(HubProvider);
  private readonly navigator = inject(Navigator);
  private readonly readMarks = inject(ReadMarks);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly row = computed(() => this.cards.know(this.thread().type));
  protected readonly isShared = computed(() => !!this.row()?.shared?.includes(this.thread().type));
  protected readonly isNew = linkedSignal(() => !!this.thread().isUnread);
  protected readonly head = computed(() =>
    this.attempt(() => this.row()?.head(this.thread(), this.cards.tools(), this.host()), {
      message: '',
      person: this.thread().employee,
      date: this.thread().createdOn,
    }),
  );
  protected readonly sharedHead = computed(() => sharedHead(this.thread(), this.cards.tools()));
  protected readonly commented = computed(() => {
    const empName = lastCommenter(this.thread());
    return empName && this.cards.tools().text('commentedOnThis', { empName });
  });
  protected readonly tile = computed(() =>
    this.attempt(() => this.row()?.tile?.(this.thread(), this.cards.tools()), undefined),
  );
  protected readonly body = resource({ params: () => this.row()?.body, loader: ({ params: load }) => load() });
  protected readonly bodyInputs = computed(() => ({ thread: this.thread(), host: this.host() }));
  protected readonly titleId = computed(() => `${this.row()?.id ?? ''}${this.thread().id}`);

  protected markRead(arrived: boolean) {
    if (this.row()?.small || (arrived && !this.row()?.readOnArrival)) return;
    this.readMarks.thread(this.thread(), () => this.isNew.set(false));
  }

  protected open() {
    return this.cards.open(() => this.row()?.open?.(this.thread(), this.cards.tools(), this.host()), false);
  }

  protected async showMenu(event: Event) {
    const { id, isPinned, isRemovable } = this.thread();
    const choice = await this.navigator.openPopover<{ delete?: boolean; pin?: boolean; unPin?: boolean }>(
      'AnnouncemntPopoverPage',
      { isPinned, isRemovable, announcement: this.row()?.pins },
      event,
    );
    if (choice?.delete && (await this.confirmed('taskDelete', 'delete'))) {
      await this.reusableUtils.during(() => this.hubProvider.deleteThread(id));
      this.deleted.emit();
    }
    if (choice?.pin && (await this.confirmed('pinTitle', 'pinConfirmation'))) {
      await this.reusableUtils.during(() => this.hubProvider.pinThread(id));
      this.pinned.emit();
    }
    if (choice?.unPin && (await this.confirmed('unpinTitle', 'unpinConfirmation'))) {
      await this.reusableUtils.during(() => this.hubProvider.unPinThread(id));
      this.pinned.emit();
    }
  }

  protected showOthers() {
    return this.navigator.openModal('SharedListModalPage', { threadId: this.thread().id });
  }

  protected comment() {
    return this.navigator.push('Comments', { threadId: this.thread().id });
  }

  protected share() {
    const { id } = this.thread();
    const { employee, date } = this.row()?.share ?? {};
    const head = this.head()!;
    const owner = this.thread().reference?.['employeeId'] as number | undefined;
    return this.navigator.openModal('ShareModal', {
      threadId: id,
      employeeId: (employee === 'own' && owner) || -999,
      cardTitle: {
        cardDateData:
          date === 'share'
            ? cardDate(this.thread().createdOn)
            : typeof head.date === 'string'
              ? head.date
              : cardDate(head.date),
        cardMessageData: head.message,
        iconSrc: head.person?.imageUrl,
      },
      htmlElement: this.element.querySelector(`[id="${id}_capture"]`)?.innerHTML,
    });
  }

  private confirmed(title: string, message: string) {
    return this.reusableUtils.confirm({ title, message, yes: title, no: 'Cancel' });
  }

  /** A thread that lacks what its row reads shows what it can, and leaves the others alone. */
  private attempt<T>(read: () => T, otherwise: T): T {
    try {
      return read();
    } catch (error) {
      console.error(`Card ${this.thread().type} ${this.thread().id}:`, error);
      return otherwise;
    }
  }
}
