import { Component, computed, input, output } from '@angular/core';
import type { ListState as State } from '@core/lists/paged-list';
import { Failure, isWithdrawn, serverMessage } from '@core/server/failure';
import { TextPipe } from '@core/texts/texts';

/** Skeleton, empty state or error, with a retry: what a list shows when it has nothing else to show. */
@Component({
  selector: 'list-state',
  imports: [TextPipe],
  host: { '[hidden]': "state() === 'ready'" },
  template: `
    @switch (state()) {
      @case ('loading') {
        <div class="stack" role="status" [attr.aria-label]="'loading' | t">
          @for (bar of [1, 2, 3, 4]; track bar) {
            <div class="bar"></div>
          }
        </div>
      }
      @case ('empty') {
        <div class="notice">
          <img [src]="picture()" alt="" />
          <ng-content />
          <p class="soft">{{ text() | t }}</p>
        </div>
      }
      @case ('failed') {
        <div class="notice" role="alert">
          <img src="assets/imgs/no-answer.svg" alt="" />
          <p class="soft">{{ refusal() ?? ('listFailed' | t) }}</p>
          <button class="button outline" type="button" (click)="retry.emit()">{{ 'retry' | t }}</button>
        </div>
      }
    }
  `,
  styleUrl: './list-state.css',
})
export class ListState {
  readonly state = input.required<State>();
  /** Text key for a list that is empty. */
  readonly text = input('nothingHere');
  readonly picture = input('assets/imgs/empty-box.svg');
  /** Where somebody else may have taken over meanwhile: the server says why this is not for the user any more. */
  readonly failure = input<unknown>();
  readonly retry = output();

  protected readonly refusal = computed(() => {
    const failure = this.failure();
    // Some say no with a status of 200.
    const isRefused = isWithdrawn(failure) || (failure instanceof Failure && failure.status === 200);
    return isRefused ? serverMessage(failure) : undefined;
  });
}
