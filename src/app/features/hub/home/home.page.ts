import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@core/ionic';
import { map } from 'rxjs';
import { HubProvider } from '@core/clients/hub.provider';
import { pagedList, toPage } from '@core/lists/paged-list';
import { Session } from '@core/server/session';
import { TextPipe } from '@core/texts/texts';
import { TaskCard } from '@ui/cards/task-card';
import { ThreadCard } from '@ui/cards/thread-card';
import { ListState } from '@ui/lists/list-state';
import { PageHeader } from '@ui/page/page-header';

@Component({
  selector: 'page-home',
  imports: [IonContent, ListState, PageHeader, TaskCard, TextPipe, ThreadCard],
  templateUrl: './home.page.html',
})
export class HomePage {
  private readonly hubProvider = inject(HubProvider);
  private readonly session = inject(Session);

  protected readonly tasks = signal<'know' | 'do'>('know');
  protected readonly knowList = pagedList(
    page => this.hubProvider.getInfoWidgets(page).pipe(map(({ data }) => toPage(data, page))),
    { id: thread => thread.id },
  );
  protected readonly doList = pagedList(
    page => this.hubProvider.getTasksWidgets(page).pipe(map(({ data }) => toPage(data, page))),
    { id: task => task.threadGroupId },
  );

  constructor() {
    void this.knowList.next();
    void this.doList.next();
  }

  ionViewWillEnter() {
    void this.session.loadEmployee();
  }
}
