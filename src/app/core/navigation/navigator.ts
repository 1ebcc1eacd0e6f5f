import { DestroyRef, ElementRef, inject, Injectable, signal, type Type } from '@angular/core';
import { Indicator } from '../messages/indicator';
import { nameDialog } from '../messages/name-dialog';
import { Overlays } from '../messages/overlays';
import { Failure } from '../server/failure';
import { OpenOverlays, type OverlayElement, questionInFront } from './open-overlays';
import { isBusy, isTyped, markTypedPages } from './page-marks';
import {
  inputsFor,
  type PageName,
  PAGES,
  type ParamsArgument,
  type ParamsOf,
  type ResultOf,
  type Target,
} from './page-register';
import { sendingFirst } from './sending';
import { pagesOf, type Stack, Stacks } from './stacks';
import { isOutdated, loadAnew } from './version';
import { lowestToGo, type Way } from './way-back';

/** Above Ionic's own closing of overlays. */
const backKeyRank = 101;

interface ModalOptions {
  /** Pages that the modal opens lie above it, on a stack of its own. Otherwise it closes as they come. */
  ownStack?: boolean;
  /** Lies at the foot of the screen, as high as its content, and can be pushed away or closed by a tap beside it. */
  sheet?: boolean;
}

/** Opens and leaves pages by name. A page gets its parameters as one record, in its input `params`. */
@Injectable({ providedIn: 'root' })
export class Navigator {
  private readonly pages = inject(PAGES);
  private readonly overlayControllers = inject(Overlays);
  private readonly indicator = inject(Indicator);
  private readonly stacks = new Stacks();
  private readonly overlays = new OpenOverlays();
  /** Pages on their way to the screen. */
  private readonly opening = new Set<PageName>();
  private readonly loaded = new Map<PageName, Type<unknown>>();
  private readonly leaveHandlers = new Map<HTMLElement, () => void>();

  /** The selected tab of the tab bar. */
  readonly tab = signal('');
  /** Changes with every new root: a tab bar that is on its way out must not show the pages of the next one's tab. */
  readonly root = signal(0);

  /** Set by the session: who uses the app has to be known by then. */
  beforeOpening: () => Promise<void> = async () => undefined;

  constructor() {
    markTypedPages();
    document.addEventListener('ionBackButton', event => {
      const { detail } = event as CustomEvent<{ register(priority: number, handler: () => void): void }>;
      detail.register(backKeyRank, () => void this.backByKey());
    });
  }

  /** Opens a page on the stack in front. */
  push<N extends PageName>(page: N, ...[params]: ParamsArgument<N>): Promise<void> {
    return this.open({ page, params } as Target);
  }

  /** Opens a page that a table or a rule has chosen. */
  async open({ page, params }: Target): Promise<void> {
    await this.once(page, async () => {
      const component = await this.prepare(page);
      const stack = await this.front();
      // The page comes while a menu above it goes: waiting for that would take half a second.
      await Promise.all([this.overlays.closeAboveStack(), stack.push(component, inputsFor(component, params))]);
    });
  }

  /** Opens what a link or a notification brings: above what has been typed, where its own way back ends too. */
  async openFromOutside(target: Target): Promise<void> {
    if (!this.overlays.isTypedAboveStack() && !(await this.isTypedInStack())) return this.open(target);
    await this.present(target.page, async () => {
      const { modals } = await this.overlayControllers.load();
      return modals.create({ ...(await stackFrom(target)), cssClass: 'visit', backdropDismiss: false });
    });
  }

  /** Opens a page in the place of the one in front. */
  async replace<N extends PageName>(page: N, ...[params]: ParamsArgument<N>): Promise<void> {
    const stack = await this.front();
    const length = await stack.getLength();
    await this.open({ page, params } as Target);
    if ((await stack.getLength()) > length) await stack.removeIndex(length - 1);
  }

  /** Makes a page the only one of the whole app. */
  async setRoot<N extends PageName>(page: N, ...[params]: ParamsArgument<N>): Promise<void> {
    const [component, outer] = await Promise.all([this.load(page), this.stacks.of('')]);
    while (this.overlays.front()) await this.overlays.closeFront();
    this.stacks.forgetTabs();
    this.opening.clear();
    this.tab.set('');
    this.root.update(number => number + 1);
    await outer.setRoot(component, inputsFor(component, params));
  }

  selectTab(name: string) {
    const isNew = !this.stacks.has(name);
    this.tab.set(name);
    // The page that was there all along comes to the front again, and may want to know.
    if (!isNew) void this.active().then(page => page?.dispatchEvent(new CustomEvent('ionViewWillEnter')));
  }

  /** A tap on the selected tab leads back to its first page, but past none that would ask, and none beneath with typed text. */
  async reselectTab(): Promise<void> {
    const stack = await this.front();
    const pages = (await pagesOf(stack)).map(({ element }) => element!);
    const front = pages.pop()!;
    // One that is in front already hears it.
    front.dispatchEvent(new CustomEvent('ionSelected'));
    if (isBusy(front) || this.leaveHandler(front)) return void (await this.back());
    await stack.popTo(
      Math.max(
        0,
        pages.findLastIndex(page => this.leaveHandler(page) || isTyped(page)),
      ),
    );
  }

  /**
   * Leaves a page wherever it stands by now, or the modal around it; what has come above it stays. False: there is none
   * behind it, and nothing happens. Pages have this as `leave = leaver()`.
   */
  async leave(place: Element, way: Way = {}): Promise<boolean> {
    const stack = place.closest('ion-nav');
    const pages = stack ? await pagesOf(stack) : [];
    const index = pages.findIndex(({ element }) => element?.contains(place));
    const isAt = (position: number, page: PageName) => pages[position].component === this.loaded.get(page);
    const lowest = lowestToGo(index, way, stack?.closest('.visit') ? 0 : 1, isAt);
    const isInFront = index === pages.length - 1;
    // The first page of a modal takes it along, that of a tab cannot go.
    if (!stack || index < 0 || (isInFront && !lowest))
      return !!(await place.closest<OverlayElement>('ion-modal, ion-popover')?.dismiss());
    if (lowest > index) return false;

    const page = pages[index].element!;
    if (page.dataset['busy'] === 'leaving') return true;
    page.dataset['busy'] = 'leaving';
    const isSeen = isInFront && !this.overlays.front() && stack === (await this.front());
    await stack.removeIndex(lowest, index - lowest + 1).finally(() => delete page.dataset['busy']);
    if (way.tab && isSeen && way.tab !== this.tab()) this.selectTab(way.tab);
    return true;
  }

  /** What the phone's back key and the arrow in a title bar do. False: there is nothing to leave. */
  async back(): Promise<boolean> {
    const question = questionInFront();
    if (question) {
      if (question.backdropDismiss) await question.dismiss(undefined, 'backdrop');
      return true;
    }
    const overlay = this.overlays.front();
    const place = overlay && !overlay.stack ? overlay.element : await this.active();
    // What is being sent may be refused, and has to be there then.
    if (!place || isBusy(place) || this.indicator.isUp()) return true;
    const leave = this.leaveHandler(place);
    if (!leave) return this.leave(place);
    leave();
    return true;
  }

  /** For a page or modal that wants to ask or clean up first: called in place of leaving it. */
  onBack(leave: () => void) {
    const page: HTMLElement = inject(ElementRef).nativeElement;
    this.leaveHandlers.set(page, leave);
    inject(DestroyRef).onDestroy(() => this.leaveHandlers.delete(page));
  }

  /** Opens a page above everything else, and gives what it closes with. */
  openModal<N extends PageName>(
    page: N,
    ...[params, options]: ParamsArgument<N, [options?: ModalOptions]>
  ): Promise<ResultOf<N> | undefined> {
    const { ownStack, sheet = false } = (options ?? {}) as ModalOptions;
    return this.present(page, async component => {
      const content = ownStack
        ? await stackFrom({ page, params })
        : { component, componentProps: inputsFor(component, params) };
      const { modals } = await this.overlayControllers.load();
      // Ionic's handle is a button, which does nothing here: the theme draws one.
      const form = sheet && { cssClass: 'sheet', breakpoints: [0, 1], initialBreakpoint: 1, handle: false };
      return modals.create({ ...content, ...form, backdropDismiss: sheet });
    });
  }

  /** A small page beside what was tapped. */
  openPopover<N extends PageName>(page: N, params: ParamsOf<N>, event: Event): Promise<ResultOf<N> | undefined> {
    return this.present(page, async component => {
      const { popovers } = await this.overlayControllers.load();
      return popovers.create({ component, componentProps: inputsFor(component, params), event });
    });
  }

  /** Each stack of pages announces itself, once its first page is there. */
  addStack(stack: Stack, tab = '') {
    const modal = this.overlays.around(stack);
    if (modal) modal.stack = stack;
    else this.stacks.add(tab, stack);
  }

  async load(page: PageName): Promise<Type<unknown>> {
    try {
      const component = await this.pages[page]();
      this.loaded.set(page, component);
      return component;
    } catch (error) {
      console.error(`Unable to load ${page}`, error);
      if (await isOutdated()) {
        this.indicator.share();
        await loadAnew();
      }
      throw new Failure(0);
    }
  }

  private async prepare(page: PageName): Promise<Type<unknown>> {
    const [component] = await Promise.all([this.load(page), this.beforeOpening()]);
    return component;
  }

  /** Double tap: the second, while the page of the first is on its way, opens nothing. */
  private async once<T>(page: PageName, open: () => Promise<T>): Promise<T | undefined> {
    if (this.opening.has(page)) return undefined;
    this.opening.add(page);
    try {
      return await open();
    } finally {
      this.opening.delete(page);
    }
  }

  /** Back button: from the first page it leads out of the app, which goes on in the background. Only Android has it. */
  private async backByKey() {
    if (await this.back()) return;
    const { App } = await import('@capacitor/app');
    await App.minimizeApp();
  }

  private async front(): Promise<Stack> {
    return this.overlays.frontStack() ?? this.stacks.of(this.tab());
  }

  private async active(): Promise<HTMLElement | undefined> {
    return (await (await this.front()).getActive())?.element;
  }

  private leaveHandler(place: Element) {
    return [...this.leaveHandlers].find(([page]) => place.contains(page))?.[1];
  }

  /** The first page of a tab stays anyway. */
  private async isTypedInStack(): Promise<boolean> {
    const stack = await this.front();
    const pages = (await pagesOf(stack)).slice(stack.closest('ion-modal') ? 0 : 1);
    return pages.some(({ element }) => element && isTyped(element));
  }

  private async present<R>(page: PageName, create: (component: Type<unknown>) => Promise<OverlayElement>) {
    const shown = await this.once(page, async () => {
      const element = await create(await this.prepare(page));
      this.overlays.add(element);
      const closed = element.onDidDismiss<R>();
      const opener = document.activeElement?.closest('button');
      await element.present();
      nameDialog(element, element.querySelector('h1, h2')?.textContent ?? opener?.ariaLabel ?? opener?.textContent);
      // Otherwise no key would lead an iPhone's user into the menu.
      if (element.matches('ion-popover')) element.querySelector('button')?.focus({ preventScroll: true });
      return { closed };
    });
    return (await shown?.closed)?.data ?? undefined;
  }
}

async function stackFrom({ page, params }: { page: PageName; params?: unknown }) {
  return { component: (await import('./page-stack')).PageStack, componentProps: { root: page, params } };
}

/**
 * For a page: leaves that page, and never another. `leave.after(() => send())` sends first, and leaves once that is done.
 */
export function leaver() {
  const [navigator, element] = [inject(Navigator), inject<ElementRef<HTMLElement>>(ElementRef).nativeElement];
  return sendingFirst((way?: Way) => navigator.leave(element, way));
}

/**
 * The same for a modal or popover. One that answers its opener keeps it as `readonly closeWith = closer<Answer>()`: that is
 * where `openModal` has its type from.
 */
export function closer<Result = undefined>() {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  return sendingFirst(async (result?: Result): Promise<void> => {
    await element.closest<OverlayElement>('ion-modal, ion-popover')?.dismiss(result);
  });
}
