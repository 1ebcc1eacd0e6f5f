import { Component, computed, inject, input } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';
import { CommentForm } from '@ui/forms/comment-form';
import type { CommentQuestion } from '@ui/forms/comment-question';
import { FigurePipe } from '@ui/text/figure';
import { TaskManagementProvider } from '../task-management.provider';
import { isWritten } from '../task.rules';

const scores = ['taskCompletionScore', 'taskOverallScore'] as const;

/** Completes a task, with a closing comment. */
@Component({
  selector: 'task-completion',
  imports: [CommentForm, FigurePipe, TextPipe],
  template: `
    <comment-form [question]="question()" (done)="closeWith(true)" (cancelled)="closeWith(false)">
      <dl class="card flush facts">
        @for (score of scores(); track score) {
          <div class="row">
            <dt>{{ score | t }}</dt>
            <dd>
              <span class="chip">{{ params()[score] | figure }}</span>
            </dd>
          </div>
        }
      </dl>
    </comment-form>
  `,
})
export class TaskManagementComment {
  readonly params = input.required<{
    taskDataId: number;
    taskCompletionScore?: number | null;
    taskOverallScore?: number | null;
  }>();
  readonly closeWith = closer<boolean>();

  private readonly provider = inject(TaskManagementProvider);

  protected readonly scores = computed(() => scores.filter(score => (this.params()[score] ?? null) !== null));
  protected readonly question = computed((): CommentQuestion => ({
    heading: 'completeThisTask',
    submit: 'completeThisTask',
    check: text => (isWritten(text) && text.trim() !== 'null' ? undefined : 'writeYourComments'),
    send: text => this.provider.taskComplete(this.params().taskDataId, text),
    keptAs: `task completion ${this.params().taskDataId}`,
  }));
}
