import { Component, inject } from '@angular/core';
import { addIcons, IonContent, IonIcon } from '@core/ionic';
import { helpBuoyOutline, logOutOutline, settingsOutline } from 'ionicons/icons';
import { edition } from '@core/config/build-config';
import { Navigator } from '@core/navigation/navigator';
import { Session } from '@core/server/session';
import { TextPipe } from '@core/texts/texts';
import { PageHeader } from '@ui/page/page-header';

addIcons({ helpBuoyOutline, logOutOutline, settingsOutline });

@Component({
  selector: 'more-menu-page',
  imports: [IonContent, IonIcon, PageHeader, TextPipe],
  templateUrl: './more-menu.page.html',
})
export class MoreMenu {
  protected readonly navigator = inject(Navigator);
  protected readonly session = inject(Session);

  protected readonly onlySignOut = edition('FENNIMOR');

  protected openSettings() {
    return matchMedia('(min-width: 768px)').matches
      ? this.navigator.push('SettingsMenuPage', { employee: this.session.employee() })
      : this.navigator.push('SettingsPage');
  }
}
