import { Component, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { CommentForm } from './comment-form';
import type { CommentAnswer, CommentQuestion } from './comment-prompt';

@Component({
  selector: 'comment-modal',
  imports: [CommentForm],
  template: '<comment-form [question]="params()" (done)="closeWith($event)" (cancelled)="closeWith()" />',
})
export class CommentModal {
  readonly params = input.required<CommentQuestion>();
  readonly closeWith = closer<CommentAnswer>();
}
