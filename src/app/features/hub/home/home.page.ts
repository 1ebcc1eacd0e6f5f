import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { map } from 'rxjs';
import { HubProvider } from '@core/clients/hub.provider';
import { pagedList, toPage } from '@core/lists/paged-list';
import { Session } from '@core/server/session';
import { PageHeader } from '@ui/page/page-header';

@Component({
  selector: 'page-home',
  imports: [IonContent, PageHeader],
  template: `
    <page-header title="hub" titleId="hubTitle" />
    <ion-content>
      <div class="page">
        @for (thread of know.items(); track thread.id) {
          <article class="card" [id]="thread.id">
            <p class="strong">{{ thread.employee?.displayName }}</p>
            <p>{{ thread.type }}</p>
          </article>
        }
      </div>
    </ion-content>
  `,
})
export class HomePage {
  private readonly hubProvider = inject(HubProvider);
  private readonly session = inject(Session);

  protected readonly know = pagedList(page =>
    this.hubProvider.getInfoWidgets(page).pipe(map(({ data }) => toPage(data, page))),
  );

  constructor() {
    void this.know.next();
  }

  ionViewWillEnter() {
    void this.session.loadEmployee();
  }
}
