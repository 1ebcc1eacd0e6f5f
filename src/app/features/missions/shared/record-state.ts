import { Component, computed, input } from '@angular/core';
import { tellFailures } from '@core/messages/tell-failures';
import type { Latest } from '@core/lists/latest';
import { Failure, isGone, serverMessage } from '@core/server/failure';
import { ListState } from '@ui/lists/list-state';

/** Stands in for a record that is not there. Where the server keeps it from the user, its reason is all there is to say. */
@Component({
  selector: 'record-state',
  imports: [ListState],
  host: { '[hidden]': '!!of().value()' },
  template: `
    <list-state [state]="refusal() ? 'empty' : of().state()" [text]="refusal() ?? 'nothingHere'" (retry)="of().reload()" />
  `,
})
export class RecordState {
  readonly of = input.required<Latest<unknown>>();

  protected readonly refusal = computed(() => {
    const failure = this.of().failure();
    const isFinal = isGone(failure) || (failure instanceof Failure && failure.status === 403);
    return isFinal ? serverMessage(failure) : undefined;
  });

  constructor() {
    tellFailures(() => (this.refusal() ? undefined : this.of().failure()));
  }
}
