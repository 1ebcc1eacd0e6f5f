import { inject, Injector, runInInjectionContext, signal, untracked, type WritableSignal } from '@angular/core';
import type { FeedbackAnswer, FeedbackComment, InviteeResponse } from '@core/records/feedback';
import { Drafts } from '@ui/forms/drafts';
import { changeOf } from '@ui/forms/drafts.rules';
import type { AnswerChange } from './answers.rules';

/** What was entered about one colleague: answers by the id of their question, and the comments. */
type Typed = Partial<Record<number, FeedbackAnswer>> & { comments?: FeedbackComment[] };

const asForm = ({ responseAnswerList, responseCommentList: comments }: InviteeResponse): Typed => ({
  ...Object.fromEntries(responseAnswerList.map(answer => [answer.questionId, answer])),
  comments,
});

const formOf = ({ questionnaireResponseId }: InviteeResponse) => `feedback ${questionnaireResponseId}`;

/** What the user has entered about colleagues, and not sent. The questionnaire shares it with the page of the comments. */
export class TypedResponses {
  private readonly drafts = inject(Drafts);
  private readonly injector = inject(Injector);
  private readonly typed = new Map<number, WritableSignal<Typed>>();
  /** What the server has. What has arrived there counts before it is read again. */
  private readonly stored = signal<Record<number, InviteeResponse | undefined>>({});

  asTyped(read: InviteeResponse): InviteeResponse {
    const colleague = this.stored()[read.questionnaireResponseId] ?? read;
    const typed = this.of(read)();
    return {
      ...colleague,
      responseAnswerList: colleague.responseAnswerList.map(answer => typed[answer.questionId] ?? answer),
      responseCommentList: typed.comments ?? colleague.responseCommentList,
    };
  }

  answer(colleague: InviteeResponse, answer: FeedbackAnswer, change: AnswerChange) {
    this.of(colleague).update(typed => ({ ...typed, [answer.questionId]: { ...answer, ...change } }));
  }

  comment(colleague: InviteeResponse, comments: FeedbackComment[]) {
    this.of(colleague).update(typed => ({ ...typed, comments }));
  }

  /** They have come from the server, or arrived there. What was typed meanwhile stays. */
  keepStored(colleagues: InviteeResponse[]) {
    for (const colleague of colleagues) {
      this.of(colleague).update(typed => changeOf(asForm(colleague), typed).to);
      this.stored.update(all => ({ ...all, [colleague.questionnaireResponseId]: colleague }));
    }
  }

  forget(colleague: InviteeResponse) {
    this.of(colleague).set({});
    this.drafts.forget(formOf(colleague));
  }

  private of(colleague: InviteeResponse): WritableSignal<Typed> {
    const id = colleague.questionnaireResponseId;
    const known = this.typed.get(id);
    if (known) return known;
    const typed = signal<Typed>({});
    this.typed.set(id, typed);
    const record = () => {
      const stored = this.stored()[id];
      return stored && asForm(stored);
    };
    const keep = () => this.drafts.keep(() => formOf(colleague), typed, { record, outlivesBack: true });
    untracked(() => runInInjectionContext(this.injector, keep));
    return typed;
  }
}
