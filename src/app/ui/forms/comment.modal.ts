import { Component, inject, input } from '@angular/core';
import { Navigator } from '@core/navigation/navigator';
import { CommentForm } from './comment-form';
import type { CommentQuestion } from './comment-prompt';

@Component({
  selector: 'comment-modal',
  imports: [CommentForm],
  template: '<comment-form [question]="params()" (done)="navigator.close($event)" (cancelled)="navigator.close()" />',
})
export class CommentModal {
  readonly params = input.required<CommentQuestion>();

  protected readonly navigator = inject(Navigator);
}
