import { afterNextRender, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import {
  addCircle,
  addCircleOutline,
  checkbox,
  checkboxOutline,
  home,
  homeOutline,
  menu,
  menuOutline,
  person,
  personOutline,
} from 'ionicons/icons';
import { edition } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Navigator } from '@core/navigation/navigator';
import type { PlainPage } from '@core/navigation/page-register';
import { PageStack } from '@core/navigation/page-stack';
import { Session } from '@core/server/session';
import { TextPipe } from '@core/texts/texts';
import { type Tab, tabs } from './tabs.rules';

addIcons({
  addCircle,
  addCircleOutline,
  checkbox,
  checkboxOutline,
  home,
  homeOutline,
  menu,
  menuOutline,
  person,
  personOutline,
});

/** The app of a signed-in user: a stack of pages behind each tab. */
@Component({
  selector: 'tabs-page',
  imports: [IonIcon, PageStack, TextPipe],
  templateUrl: './tabs.page.html',
  styleUrl: './tabs.page.css',
})
export class TabsPage {
  readonly params = input<{ empId?: number; route?: string }>({});

  protected readonly navigator = inject(Navigator);
  private readonly session = inject(Session);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly tabs = tabs(edition('FENNIMOR'));
  private readonly root = this.navigator.root();
  protected readonly selected = computed(() => (this.navigator.root() === this.root ? this.navigator.tab() : ''));
  /** A tab's pages are made when it is first selected, whoever selects it, and then stay. */
  private readonly opened = linkedSignal<string, string[]>({
    source: this.selected,
    computation: (tab, before) => [...new Set(before?.value).add(tab)],
  });
  protected readonly stacks = computed(() => this.tabs.filter(tab => this.opened().includes(tab.name)));

  constructor() {
    this.select(this.tabs[0]);
    void this.session.loadMenu().catch(failure => this.reusableUtils.showHttpError(failure));
    afterNextRender(async () => {
      const { route } = this.params();
      if (!route) return;
      await this.session.known();
      if (this.selected()) await this.navigator.push(route as PlainPage);
    });
  }

  protected select(tab: Tab) {
    if (tab.modal) return void this.navigator.openModal(tab.modal, undefined, { sheet: true });
    if (tab.name === this.navigator.tab()) return void this.navigator.reselectTab();
    this.navigator.selectTab(tab.name);
  }
}
