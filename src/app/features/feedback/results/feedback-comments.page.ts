import { Component, input } from '@angular/core';
import type { CommentGroup } from '@core/records/feedback';
import { pageParts } from '@ui/page/page-parts';
import { Markup } from '@ui/text/markup';

/** What the reviewers wrote, question by question and without their names. */
@Component({
  selector: 'feed-back-comments',
  imports: [pageParts, Markup],
  template: `
    <page-header [title]="params()['360'] ? 'comments' : 'feedbackComments'" />
    <ion-content>
      <div class="page">
        @for (group of params().comments || []; track $index) {
          <section class="card stack written">
            <p class="title" role="heading" aria-level="2" [markup]="group.title"></p>
            <ul class="stack tight">
              @for (entry of group.answerComments; track $index) {
                @if (entry.comment?.trim()) {
                  <li [markup]="entry.comment"></li>
                } @else {
                  <li class="soft">{{ 'noCommentGiven' | t }}</li>
                }
              }
            </ul>
          </section>
        } @empty {
          <list-state state="empty" />
        }
      </div>
    </ion-content>
  `,
  styles: 'li { overflow-wrap: anywhere; white-space: pre-line; }',
})
export class FeedBackComments {
  readonly params = input.required<{ comments?: CommentGroup[] | null; '360'?: boolean }>();
}
