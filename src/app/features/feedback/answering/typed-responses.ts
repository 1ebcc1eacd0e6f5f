import { inject } from '@angular/core';
import type { FeedbackAnswer, FeedbackComment, InviteeResponse } from '@core/records/feedback';
import { readTheSame } from '@core/values/likeness';
import { Drafts } from '@ui/forms/drafts';
import type { AnswerChange } from './answers.rules';

interface Typed {
  /** By the id of their question. */
  answers: Record<number, AnswerChange | undefined>;
  comments?: FeedbackComment[];
}

/** What the user has entered about colleagues. Questionnaire and comments share it, and it outlasts both pages. */
export class TypedResponses {
  private readonly typed = inject(Drafts).of<Record<number, Typed | undefined>>('feedback', {});
  /** What has arrived stands for what was read before, until the server is read again: by then it may know better. */
  private readonly saved = inject(Drafts).of<Record<number, InviteeResponse | undefined>>('savedFeedback', {});

  asTyped(read: InviteeResponse): InviteeResponse {
    const colleague = this.saved()[read.questionnaireResponseId] ?? read;
    const { answers, comments } = this.of(read);
    return {
      ...colleague,
      responseAnswerList: colleague.responseAnswerList.map(answer => ({ ...answer, ...answers[answer.questionId] })),
      responseCommentList: comments ?? colleague.responseCommentList,
    };
  }

  answer(colleague: InviteeResponse, { questionId }: FeedbackAnswer, change: AnswerChange) {
    const { answers, comments } = this.of(colleague);
    this.put(colleague, { comments, answers: { ...answers, [questionId]: { ...answers[questionId], ...change } } });
  }

  comment(colleague: InviteeResponse, comments: FeedbackComment[]) {
    this.put(colleague, { ...this.of(colleague), comments });
  }

  /** What was typed while they were on their way stays. */
  keepSaved(colleagues: InviteeResponse[]) {
    for (const colleague of colleagues) {
      const { answers, comments } = this.of(colleague);
      const isSaved = (answer: FeedbackAnswer) => readTheSame(answer, { ...answer, ...answers[answer.questionId] });
      const gone = colleague.responseAnswerList.filter(isSaved).map(({ questionId }) => [questionId, undefined]);
      this.put(colleague, {
        answers: { ...answers, ...Object.fromEntries(gone) },
        comments: readTheSame(comments, colleague.responseCommentList) ? undefined : comments,
      });
      this.saved.update(all => ({ ...all, [colleague.questionnaireResponseId]: colleague }));
    }
  }

  /** They have just come from the server. */
  readAgain(colleagues: InviteeResponse[]) {
    const gone = colleagues.map(({ questionnaireResponseId }) => [questionnaireResponseId, undefined]);
    this.saved.update(all => ({ ...all, ...Object.fromEntries(gone) }));
  }

  forget(colleague: InviteeResponse) {
    this.put(colleague, undefined);
  }

  private of({ questionnaireResponseId: id }: InviteeResponse): Typed {
    return this.typed()[id] ?? { answers: {} };
  }

  private put({ questionnaireResponseId: id }: InviteeResponse, typed: Typed | undefined) {
    this.typed.update(all => ({ ...all, [id]: typed }));
  }
}
