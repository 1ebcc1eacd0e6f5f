import { Component, inject, input } from '@angular/core';
import { CommonProvider } from '@core/clients/common.provider';
import { latest } from '@core/lists/latest';
import { PeoplePage } from './people-page';

/** The people of a hub thread. */
@Component({
  selector: 'shared-list-modal-page',
  imports: [PeoplePage],
  template: '<people-page [people]="list.value() ?? []" [state]="list.state()" (retry)="list.reload()" />',
})
export class SharedListModalPage {
  readonly params = input.required<{ threadId: number }>();

  private readonly commonProvider = inject(CommonProvider);

  protected readonly list = latest(
    () => this.params().threadId,
    threadId => this.commonProvider.viewOther(threadId),
  );
}
