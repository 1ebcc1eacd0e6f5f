import { computed, ElementRef, inject, signal } from '@angular/core';
import type { FeedbackAnswer, FeedbackComment, InviteeResponse } from '@core/records/feedback';
import { Drafts } from '@ui/forms/drafts';
import { changeOf, without } from '@ui/forms/drafts.rules';
import type { AnswerChange } from './answers.rules';

/** By colleague: answers with the id of their question, and the comments. */
type Typed = Partial<Record<string, FeedbackAnswer | FeedbackComment[]>>;

const answerKey = ({ questionnaireResponseId: id }: InviteeResponse, { questionId }: FeedbackAnswer) => `${id} ${questionId}`;
const commentsKey = ({ questionnaireResponseId: id }: InviteeResponse) => `${id} comments`;

/** Those that were all emptied again are none. */
const written = (comments: FeedbackComment[]) => (comments.some(({ comment }) => comment) ? comments : []);

const asForm = (colleagues: InviteeResponse[]): Typed =>
  Object.fromEntries(
    colleagues.flatMap(colleague => [
      [commentsKey(colleague), written(colleague.responseCommentList)],
      ...colleague.responseAnswerList.map(answer => [answerKey(colleague, answer), answer]),
    ]),
  );

/** What the user has entered about colleagues, and not sent. The questionnaire shares it with the page of the comments. */
export class TypedResponses {
  private readonly drafts = inject(Drafts);
  private readonly questionnaire: HTMLElement = inject(ElementRef).nativeElement;
  private readonly typed = signal<Typed>({});
  /** What the server has, by response. What has arrived there counts before it is read again. */
  private readonly stored = signal<Record<number, InviteeResponse>>({});

  constructor(programId: () => number | undefined) {
    const record = computed(() => asForm(Object.values(this.stored())));
    // It does not name the colleagues: once one is handed in, the others are opened without them.
    const name = () => (Object.keys(record()).length ? `feedback ${programId()}` : undefined);
    this.drafts.keep(name, this.typed, record);
  }

  /** With the comments that are stored: those that were typed only go out from the page on which they stand. */
  asTyped(read: InviteeResponse): InviteeResponse {
    const colleague = this.stored()[read.questionnaireResponseId] ?? read;
    const typed = this.typed();
    return {
      ...colleague,
      responseAnswerList: colleague.responseAnswerList.map(
        answer => (typed[answerKey(read, answer)] as FeedbackAnswer | undefined) ?? answer,
      ),
    };
  }

  withComments(read: InviteeResponse): InviteeResponse {
    const colleague = this.asTyped(read);
    const typed = this.typed()[commentsKey(read)] as FeedbackComment[] | undefined;
    return { ...colleague, responseCommentList: typed ?? colleague.responseCommentList };
  }

  answer(colleague: InviteeResponse, answer: FeedbackAnswer, change: AnswerChange) {
    this.typed.update(typed => ({ ...typed, [answerKey(colleague, answer)]: { ...answer, ...change } }));
  }

  comment(colleague: InviteeResponse, comments: FeedbackComment[]) {
    this.typed.update(typed => ({ ...typed, [commentsKey(colleague)]: written(comments) }));
  }

  /** They have come from the server, or arrived there. What was typed meanwhile stays. */
  keepStored(colleagues: InviteeResponse[]) {
    this.typed.update(typed => changeOf(asForm(colleagues), typed).to);
    this.stored.update(all => ({
      ...all,
      ...Object.fromEntries(colleagues.map(colleague => [colleague.questionnaireResponseId, colleague])),
    }));
  }

  /** Is there something that has not been sent? */
  hasAny(): boolean {
    return this.drafts.isTyped(this.questionnaire);
  }

  forget(colleague: InviteeResponse) {
    this.typed.update(typed => without(typed, Object.keys(asForm([colleague]))));
  }
}
