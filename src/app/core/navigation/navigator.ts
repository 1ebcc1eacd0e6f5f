import { DestroyRef, ElementRef, inject, Injectable, signal, type Type } from '@angular/core';
import { Overlays } from '../feedback/overlays';
import { Failure } from '../server/failure';
import { PAGES, type PageName } from './page-register';

type Stack = HTMLIonNavElement;
interface AwaitedStack {
  promise: Promise<Stack>;
  resolve(stack: Stack): void;
}

export interface ModalOptions {
  /** Pages that the modal opens lie above it, on a stack of its own. Otherwise it closes first. */
  ownStack?: boolean;
  /** Lies at the foot of the screen, as high as its content, and can be pushed away. */
  sheet?: boolean;
}

/** Opens and leaves pages by name. A page gets its parameters as one record, in its input `params`. */
@Injectable({ providedIn: 'root' })
export class Navigator {
  private readonly pages = inject(PAGES);
  private readonly overlayControllers = inject(Overlays);
  /** Stacks by tab; the outer one has no name. Some are waited for before they are there. */
  private readonly stacks = new Map<string, AwaitedStack>();
  private readonly overlays: { element: HTMLElement & { dismiss(data?: unknown): Promise<boolean> }; stack?: Stack }[] = [];
  private readonly leaveHandlers = new Map<HTMLElement, () => void>();

  /** The selected tab of the tab bar. */
  readonly tab = signal('');
  /** Changes with every new root: a tab bar that is on its way out must not show the pages of the next one's tab. */
  readonly root = signal(0);

  constructor() {
    document.addEventListener('ionBackButton', event => {
      const { detail } = event as CustomEvent<{ register(priority: number, handler: () => void): void }>;
      detail.register(0, () => void this.back());
    });
  }

  /** Opens a page on the stack in front. */
  async push(page: PageName, params?: object): Promise<void> {
    const component = await this.load(page);
    while (this.overlays.length && !this.overlays.at(-1)!.stack) await this.close();
    await (await this.front()).push(component, params && { params });
  }

  /** Makes a page the only one of the whole app. */
  async setRoot(page: PageName, params?: object): Promise<void> {
    const [component, outer] = await Promise.all([this.load(page), this.stackOf('').promise]);
    while (this.overlays.length) await this.close();
    [...this.stacks.keys()].filter(name => name).forEach(name => this.stacks.delete(name));
    this.tab.set('');
    this.root.update(number => number + 1);
    await outer.setRoot(component, params && { params });
  }

  selectTab(name: string) {
    const isNew = !this.stacks.has(name);
    this.tab.set(name);
    // The page that was there all along comes to the front again, and may want to know.
    if (!isNew) void this.active().then(page => page?.dispatchEvent(new CustomEvent('ionViewWillEnter')));
  }

  /** Brings the first page of a tab to the front, whatever lies above it. */
  async showTab(name: string): Promise<void> {
    while (this.overlays.length) await this.close();
    this.selectTab(name);
    await this.popToRoot();
  }

  /** Leaves the page in front, or several at once. */
  async pop(levels = 1): Promise<void> {
    const stack = await this.front();
    const length = await stack.getLength();
    if (length > 1) await stack.popTo(Math.max(0, length - 1 - levels));
    else if (this.overlays.length) await this.close();
  }

  /** Back to the nearest page of that name. False: there is none, and nothing happens. */
  async popTo(page: PageName): Promise<boolean> {
    const [stack, component] = await Promise.all([this.front(), this.load(page)]);
    for (let index = (await stack.getLength()) - 2; index >= 0; index--)
      if ((await stack.getByIndex(index))?.component === component) return stack.popTo(index);
    return false;
  }

  async popToRoot(): Promise<void> {
    await (await this.front()).popToRoot();
  }

  /** What the phone's back key and the arrow in a title bar do. */
  async back(): Promise<void> {
    const page = await this.active();
    const leave = page && this.leaveHandlers.get(page);
    return leave ? leave() : this.pop();
  }

  /** For a page that wants to ask or clean up first: called in place of leaving it. */
  onBack(leave: () => void) {
    const page: HTMLElement = inject(ElementRef).nativeElement;
    this.leaveHandlers.set(page, leave);
    inject(DestroyRef).onDestroy(() => this.leaveHandlers.delete(page));
  }

  /** Opens a page above everything else, and gives what it closes with. */
  async openModal<R = void>(page: PageName, params?: object, { ownStack, sheet }: ModalOptions = {}): Promise<R | undefined> {
    const content = ownStack
      ? { component: (await import('./page-stack')).PageStack, componentProps: { root: page, params } }
      : { component: await this.load(page), componentProps: params && { params } };
    const { modals } = await this.overlayControllers.load();
    const form = sheet && { cssClass: 'sheet', breakpoints: [0, 1], initialBreakpoint: 1 };
    return this.present<R>(await modals.create({ ...content, ...form }));
  }

  /** A small page beside what was tapped. */
  async openPopover<R = void>(page: PageName, params: object | undefined, event: Event): Promise<R | undefined> {
    const component = await this.load(page);
    const { popovers } = await this.overlayControllers.load();
    return this.present<R>(await popovers.create({ component, componentProps: params && { params }, event }));
  }

  /** Closes the modal or popover in front, with its result. */
  async close(result?: unknown): Promise<void> {
    await this.overlays.at(-1)?.element.dismiss(result);
  }

  /** Each stack of pages announces itself, once its first page is there. */
  addStack(stack: Stack, tab = '') {
    const modal = this.overlays.find(({ element }) => element.contains(stack));
    if (modal) modal.stack = stack;
    else this.stackOf(tab).resolve(stack);
  }

  async load(page: PageName): Promise<Type<unknown>> {
    try {
      return await this.pages[page]();
    } catch (error) {
      console.error(`Unable to load ${page}`, error);
      throw new Failure(0);
    }
  }

  private async front(): Promise<Stack> {
    return this.overlays.findLast(({ stack }) => stack)?.stack ?? this.stackOf(this.tab()).promise;
  }

  private async active(): Promise<HTMLElement | undefined> {
    return (await (await this.front()).getActive())?.element;
  }

  private stackOf(name: string): AwaitedStack {
    let known = this.stacks.get(name);
    if (!known) {
      let resolve!: AwaitedStack['resolve'];
      this.stacks.set(name, (known = { promise: new Promise(done => (resolve = done)), resolve: stack => resolve(stack) }));
    }
    return known;
  }

  private async present<R>(element: HTMLIonModalElement | HTMLIonPopoverElement): Promise<R | undefined> {
    const overlay = { element };
    this.overlays.push(overlay);
    const closed = element.onDidDismiss<R>();
    void element.onWillDismiss().then(() => this.overlays.splice(this.overlays.indexOf(overlay), 1));
    await element.present();
    return (await closed).data ?? undefined;
  }
}
