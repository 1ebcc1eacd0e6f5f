/*
 * Draws a thread as the row for its type says, with a second head on top when the row lists that
 * type as a share. Row and thread id form the source from which the extra data and the body
 * component are loaded; head, tile and download are computed again when that data arrives. What a
 * row throws while these are computed is caught, so one bad thread does not break the feed. Menu,
 * sharing and saving start from the same computed values, and deleting or pinning is reported
 * through outputs once the server was asked.
 */
import { NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  reflectComponentType,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { addIcons, IonIcon } from '@core/ionic';
import { pin } from 'ionicons/icons';
import { EMPTY, type Observable, startWith, switchMap } from 'rxjs';
import { CommonProvider } from '@core/clients/common.provider';
import { HubProvider } from '@core/clients/hub.provider';
import { htmlEntitiesDecode, plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { HubThread } from '@core/records/hub';
import { TextPipe, Texts } from '@core/texts/texts';
import { FileService } from '@device/file-service';
import { MixpanelListener } from '../analytics/mixpanel-listener';
import { Markup } from '../text/markup';
import { CardFooter } from './card-footer';
import { CardHead } from './card-head';
import type { CardHost, CardTools, KnowRow } from './card-rows';
import { CardTile } from './card-tile';
import { Cards } from './cards';
import { headingIdOf } from './head.rules';
import { ReadMarks } from './read-marks';
import { Seen } from './seen';
import { lastCommenter, sharedHead, shareParams } from './shared.rules';

addIcons({ pin });

/** Something to know, drawn as the row of its type says. */
@Component({
  selector: 'thread-card',
  imports: [
    CardFooter,
    CardHead,
    IonIcon,
    CardTile,
    Markup,
    MixpanelListener,
    NgComponentOutlet,
    NgTemplateOutlet,
    Seen,
    TextPipe,
  ],
  templateUrl: './thread-card.html',
  styleUrl: './card.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[id]': 'cardId() ?? thread().id' },
})
export class ThreadCard {
  readonly thread = input.required<HubThread>();
  readonly host = input<CardHost>('hub');
  /** The element's id, where it is not that of the thread. */
  readonly cardId = input<string>();
  readonly isSubordinate = input(false);
  /** Only the hub's own list takes a look for reading. */
  readonly readWhenSeen = input(false);
  /** The thread is gone from the user's feed. */
  readonly deleted = output();
  readonly pinned = output();

  private readonly cards = inject(Cards);
  private readonly commonProvider = inject(CommonProvider);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly fileService = inject(FileService);
  private readonly hubProvider = inject(HubProvider);
  private readonly navigator = inject(Navigator);
  private readonly readMarks = inject(ReadMarks);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);

  protected readonly row = computed(() => this.cards.know(this.thread().type));
  /**
   * False as well for a type without a row, or a row that lists no shares.
   */
  protected readonly isShared = computed(() => !!this.row()?.shared?.includes(this.thread().type));
  /**
   * Starts from the thread, yet can be set by hand. That is needed because isUnread is a plain
   * field: when ReadMarks clears it, no signal notices, and markRead has to switch this one off.
   */
  protected readonly isNew = linkedSignal(() => !!this.thread().isUnread && !this.row()?.small);
  /** Read once for a thread, however often the feed brings it. */
  private readonly source = computed(() => ({ row: this.row(), id: this.thread().id }), {
    // A new object with the same id and row counts as unchanged, so the loads below do not start
    // again. Comparing the threads themselves would repeat them with each refresh of the feed.
    equal: (a, b) => a.row === b.row && a.id === b.id,
  });
  /**
   * Undefined until the answer is there, so what reads it is computed once without the data and
   * again with it.
   */
  protected readonly loaded = this.follow(
    ({ load }) => load && this.cards.load(this.thread(), () => load(this.thread(), this.cards.tools())),
  );
  protected readonly head = computed(() => this.headFor(this.cards.tools()));
  protected readonly sharedHead = computed(() => {
    // This calls the imported function, not the field of the same name. The row's sharer may then
    // replace the result.
    const head = sharedHead(this.thread(), this.cards.tools());
    return this.row()?.sharer?.(head, this.thread()) ?? head;
  });
  protected readonly words = computed(() => {
    const { type, description } = this.thread();
    return this.row()?.encodedWords?.includes(type) ? htmlEntitiesDecode(description) : description;
  });
  protected readonly commented = computed(() => {
    // A row with uncommented hides the last commenter on the thread itself, but not on a share of
    // it.
    const empName = this.isShared() || !this.row()?.uncommented ? lastCommenter(this.thread()) : undefined;
    return empName && this.cards.tools().text('commentedOnThis', { empName });
  });
  protected readonly tile = computed(() =>
    this.attempt(() => this.row()?.tile?.(this.thread(), this.cards.tools(), this.loaded()), undefined),
  );
  protected readonly body = this.follow(({ body }) => body && this.cards.load(body, body));
  protected readonly bodyInputs = computed(() => {
    const given: Record<string, unknown> = { thread: this.thread(), host: this.host(), loaded: this.loaded() };
    // Angular reports an input that a component does not declare, so only the declared ones are
    // picked: a body that declares just thread gets no host and no loaded. The body must be there
    // before this is read.
    const wanted = reflectComponentType(this.body()!)?.inputs ?? [];
    return Object.fromEntries(wanted.map(({ templateName }) => [templateName, given[templateName]]));
  });
  protected readonly download = computed(() =>
    this.attempt(() => this.row()?.download?.(this.thread(), this.cards.tools(), this.loaded()), undefined),
  );
  protected readonly headingId = computed(() => headingIdOf(this.thread()));
  /**
   * With a row id of 'x_' and thread 5, the title is 'x_5' and the sharer 'share_x_5'. The row's
   * own ids come last and therefore win.
   */
  protected readonly ids = computed(() => ({
    title: `${this.row()?.id ?? ''}${this.thread().id}`,
    sharer: `share_${this.row()?.id ?? ''}${this.thread().id}`,
    ...this.row()?.ids?.(this.thread()),
  }));

  constructor() {
    effect(() => this.readMarks.threadArrived(this.thread()));
  }

  protected markRead() {
    // The callback comes after the short delay in ReadMarks, so the card keeps its new look until
    // then.
    if (this.readWhenSeen() && !this.row()?.small) this.readMarks.thread(this.thread(), () => this.isNew.set(false));
  }

  protected open() {
    return this.cards.open(() => this.row()?.open?.(this.thread(), this.cards.tools(), this.host()), !!this.row()?.online);
  }

  protected async showMenu(event: Event) {
    const { id, isPinned, isRemovable } = this.thread();
    const { menu = 'AnnouncemntPopoverPage', pins } = this.row()!;
    const offer = { isPinned, isRemovable, announcement: pins };
    const choice = await this.navigator.openPopover(menu, offer, event);
    // The question names what stands at the top of the card: the line of the sharer on a share,
    // else the head.
    const what = plainText((this.isShared() ? this.sharedHead() : this.head())?.message);
    // Closing the menu without a choice passes all three conditions by, and each action waits for
    // a yes of its own.
    if (choice?.delete && (await this.confirmed('taskDelete', this.texts.t('deleteFromHub', { what })))) {
      await this.reusableUtils.during(() => this.hubProvider.deleteThread(id));
      this.deleted.emit();
    }
    if (choice?.pin && (await this.confirmed('pinTitle', 'pinConfirmation'))) {
      await this.reusableUtils.during(() => this.hubProvider.pinThread(id));
      // Emitted for pinning and unpinning alike, without a value: the listener has to look up
      // which it was.
      this.pinned.emit();
    }
    if (choice?.unPin && (await this.confirmed('unpinTitle', 'unpinConfirmation'))) {
      await this.reusableUtils.during(() => this.hubProvider.unPinThread(id));
      this.pinned.emit();
    }
  }

  /** Everybody on the thread; inside a share, on the one that was shared. */
  protected async showOthers(inside = false) {
    const { id, rootParentId } = this.thread();
    // On a share, the outer list is about the share itself, so the row's own list is used only
    // inside it.
    const own = !this.isShared() || inside ? this.row()?.others : undefined;
    const list = await this.reusableUtils.during(
      async () =>
        own?.(this.cards.tools(), this.loaded()) ?? {
          empMap: await this.commonProvider.viewOther((inside && rootParentId) || id),
        },
    );
    if (inside && !own) await this.navigator.push('EmployeeList', list);
    else await this.navigator.openModal('EmployeeList', list);
  }

  protected comment() {
    return this.navigator.push('Comments', { threadId: this.thread().id });
  }

  protected share() {
    // An id that begins with a digit is not valid after # in a selector, hence the attribute form.
    // If there is no such element, copied is undefined.
    const copied = this.element.querySelector(`[id="${this.thread().id}_capture"]`)?.innerHTML;
    const tools = this.cards.tools();
    // Computed anew instead of taken from head(), so that the row sees isForOthers and can word
    // the message for other readers.
    const head = this.headFor({ ...tools, isForOthers: true })!;
    return this.navigator.openModal('ShareModal', shareParams(this.thread(), this.row()!, head, tools.text, copied));
  }

  protected async save() {
    // Needs a download from the row; the file is saved only after it has been fetched.
    await this.fileService.save(await this.reusableUtils.during(this.download()!));
  }

  /** What the row loads for this thread; nothing until it is there. */
  private follow<T>(load: (row: KnowRow) => Observable<T> | undefined) {
    // When the source changes, startWith clears the value of the former thread at once, and
    // switchMap drops its pending load, so a late answer cannot land on the wrong card. A row
    // without a load stays at undefined. Call this only while the class is being constructed,
    // because toObservable and toSignal need the injection context.
    return toSignal(
      toObservable(this.source).pipe(switchMap(({ row }) => ((row && load(row)) ?? EMPTY).pipe(startWith(undefined)))),
    );
  }

  private headFor(tools: CardTools) {
    return this.attempt(() => this.row()?.head(this.thread(), tools, this.host(), this.loaded()), {
      message: '',
      person: this.thread().employee,
      date: this.thread().createdOn,
    });
  }

  private confirmed(title: string, message: string) {
    return this.reusableUtils.confirm({ title, message, yes: title, no: 'Cancel' });
  }

  /** A thread that lacks what its row reads shows what it can, and leaves the others alone. */
  private attempt<T>(read: () => T, otherwise: T): T {
    // Signals read before the error still count as dependencies of the computed that called this,
    // so a head that failed for want of loaded data is tried again when the data arrives.
    try {
      return read();
    } catch (error) {
      console.error(`Card ${this.thread().type} ${this.thread().id}:`, error);
      return otherwise;
    }
  }
}
