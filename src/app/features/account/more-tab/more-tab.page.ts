import { Component, computed, inject } from '@angular/core';
import { addIcons, IonContent, IonIcon } from '@core/ionic';
import {
  albumsOutline,
  barChartOutline,
  checkboxOutline,
  chevronForward,
  compassOutline,
  giftOutline,
  gitBranchOutline,
  layersOutline,
  peopleOutline,
  rocketOutline,
  settingsOutline,
  timeOutline,
} from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import { Preloader } from '@core/navigation/preloader';
import { Session } from '@core/server/session';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { PageHeader } from '@ui/page/page-header';
import { type Area, areas } from './more-tab.rules';

addIcons({
  albumsOutline,
  barChartOutline,
  checkboxOutline,
  chevronForward,
  compassOutline,
  giftOutline,
  gitBranchOutline,
  layersOutline,
  peopleOutline,
  rocketOutline,
  settingsOutline,
  timeOutline,
});

@Component({
  selector: 'MoreTab',
  imports: [IonContent, IonIcon, MixpanelListener, PageHeader, TextPipe, VariantTextPipe],
  templateUrl: './more-tab.page.html',
  styles: `
    .row > ion-icon:first-child {
      color: var(--accent);
    }
  `,
})
export class MoreTabPage {
  protected readonly navigator = inject(Navigator);
  private readonly session = inject(Session);

  protected readonly areas = computed(() => areas(operation => this.session.can(operation)));

  constructor() {
    // Several times the size of any other area's first page.
    void inject(Preloader).load('DashboardPage');
  }

  protected open(area: Area) {
    if (area.page === 'TaskManagementHub') return this.navigator.selectTab('tasks');
    return this.navigator.open(area);
  }
}
