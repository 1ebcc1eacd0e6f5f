import { Component, computed, ElementRef, inject, input, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { checkmark } from 'ionicons/icons';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { getPayloadProvideFeedbackComments } from '@core/clients/competency.rules';
import { edition, variant } from '@core/config/build-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { hubChanges } from '@core/navigation/hub-changes';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { FeedbackComment, Invitee, InviteeResponse, QuestionnaireResponse } from '@core/records/feedback';
import { unlessArrived } from '@core/server/failure';
import { isSame } from '@core/values/likeness';
import { TextInput } from '@ui/forms/text-input';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import { commentsFor, firstMissing } from './comments.rules';
import { type Invitations, stillToAnswer } from './invitations.rules';
import type { TypedResponses } from './typed-responses';

addIcons({ checkmark });

interface Colleague {
  person: Invitee;
  response: InviteeResponse;
  comments: FeedbackComment[];
}

/** The last step: comments on each colleague, and handing the feedback in, one colleague after the other. */
@Component({
  selector: 'provide-feedback-comments',
  imports: [pageParts, PersonRow, TextInput],
  templateUrl: './closing-comments.page.html',
  styles: 'person-row { padding: 0; }',
})
export class ProvideFeedbackComments {
  readonly params = input.required<{
    invitations: Invitations;
    selectedEmployees: Invitee[];
    inviteeList: InviteeResponse[];
    typed: TypedResponses;
  }>();

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly tellHub = hubChanges();
  private readonly submitted = signal<number[]>([]);

  protected readonly hasOneLabel = variant('KVT');
  protected readonly categories = latest(this.params, ({ inviteeList: [{ commentsTitleId }] }) =>
    this.competencyProvider.ask('getComments', { commentsTitleId }),
  );
  protected readonly isLoaded = computed(() => ['ready', 'empty'].includes(this.categories.state()));
  private readonly everybody = computed(() => {
    const { selectedEmployees, inviteeList, typed } = this.params();
    return selectedEmployees.flatMap((person): Colleague | [] => {
      const response = inviteeList.find(({ employeeId }) => isSame(employeeId, person.employeeId));
      return response
        ? { person, response, comments: commentsFor(this.categories.value() || [], typed.withComments(response)) }
        : [];
    });
  });
  protected readonly isDone = computed(() => this.submitted().length === this.everybody().length);
  /** Whoever is handed in leaves the screen, but for the last. */
  protected readonly colleagues = computed(() => {
    const gone = this.isDone() ? this.submitted().slice(0, -1) : this.submitted();
    return this.everybody().filter(({ person }) => !gone.includes(person.employeeId));
  });

  constructor() {
    const question = { title: 'leaveWithoutSaving', message: 'delete' };
    inject(Navigator).onBack(async () => {
      // The questionnaire below keeps what was typed, but it also still holds those who are handed in.
      if (!this.submitted().length) await this.leave();
      else if (!this.params().typed.hasAny() || (await this.reusableUtils.confirm(question))) await this.leave({ to: 'first' });
    });
  }

  protected write({ response, comments }: Colleague, place: number, comment: string) {
    this.params().typed.comment(
      response,
      comments.map((one, index) => (index === place ? { ...one, comment } : one)),
    );
  }

  protected async saveDraft(colleague: Colleague) {
    if (!(await this.send(colleague, response => this.competencyProvider.change('saveFeedback', [response])))) return;
    this.params().typed.keepStored([{ ...colleague.response, responseCommentList: colleague.comments }]);
    this.reusableUtils.showToast('answerSaved');
  }

  protected async submit(colleague: Colleague) {
    const isHandedIn = async () => {
      const rows = await this.competencyProvider.ask('getInviteeDetails', this.params().invitations);
      return !stillToAnswer(rows || []).some(({ employeeId }) => isSame(employeeId, colleague.person.employeeId));
    };
    const submit = (response: QuestionnaireResponse) =>
      this.competencyProvider.change('submitFeedback', response).catch(unlessArrived(isHandedIn));
    if (!(await this.send(colleague, submit))) return;
    this.submitted.update(ids => [...ids, colleague.person.employeeId]);
    this.params().typed.forget(colleague.response);
    this.reusableUtils.showToast('CommentAddedSuccess');
    this.tellHub();
    if (!this.isDone()) return;
    if (edition('PYLON', 'PYLON_UAE')) await this.reusableUtils.alert('', 'Thank you for your response', 'OK');
    await this.leave({ to: 'first' });
  }

  private async send(colleague: Colleague, request: (response: QuestionnaireResponse) => Promise<unknown>): Promise<boolean> {
    const missing = firstMissing(this.categories.value() || [], colleague.comments);
    if (missing >= 0) {
      this.reusableUtils.showToastWithOk('Fillmanadatoryfeild');
      this.element
        .querySelector<HTMLElement>(`#provideFbCommentsText_${missing}${this.colleagues().indexOf(colleague)}`)
        ?.focus();
      return false;
    }
    const response = getPayloadProvideFeedbackComments(colleague.comments, this.params().inviteeList, colleague.person);
    const refused = () => this.reusableUtils.showToastWithOk('enterValidDetails');
    await this.reusableUtils.during(() => request(response), { refused });
    return true;
  }
}
