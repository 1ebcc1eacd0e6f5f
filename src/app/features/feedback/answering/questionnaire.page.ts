import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { funnel, funnelOutline, informationCircleOutline } from 'ionicons/icons';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { getPayload } from '@core/clients/competency.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import type { FeedbackAnswer, FeedbackQuestion, Invitee, InviteeResponse } from '@core/records/feedback';
import type { HubThread } from '@core/records/hub';
import { isSame } from '@core/values/likeness';
import { askToLeave } from '@ui/forms/ask-to-leave';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { Markup } from '@ui/text/markup';
import { AnswerRow } from './answer-row';
import { type AnswerChange, type AnswerStatus, answerTo, firstProblem, getQuestionStatus, withTypes } from './answers.rules';
import { QuestionCard, statusMarks } from './question-card';
import type { Invitations } from './invitations.rules';
import { TypedResponses } from './typed-responses';

addIcons({ funnel, funnelOutline, informationCircleOutline });

interface Answering {
  readonlyInfo?: false;
  task: { type?: string };
  programId?: number;
  /** Where the list of those who have asked is read. */
  invitations: Invitations;
  selectedEmployees: Invitee[];
  selectedEmpListIds: number[];
}
interface Viewing {
  readonlyInfo: true;
  task: { task: HubThread };
  programId?: number;
  employeeId: number;
}

const everyStatus = Object.keys(statusMarks) as AnswerStatus[];
const answersOf = (colleagues: InviteeResponse[]) => JSON.stringify(colleagues.map(one => one.responseAnswerList));

/** The questions, each for up to three colleagues side by side; or what one reviewer has answered. */
@Component({
  selector: 'provide-feedback-details',
  imports: [pageParts, AnswerRow, Markup, QuestionCard, SegmentBar],
  templateUrl: './questionnaire.page.html',
})
export class ProvideFeedbackDetails {
  readonly params = input.required<Answering | Viewing>();

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly typed = new TypedResponses(() => this.params().programId);
  private lastSave: Promise<unknown> = Promise.resolve();

  protected readonly answerTo = answerTo;
  protected readonly views = ['feedback', 'instructions'].map(value => ({ value, label: value }));
  protected readonly segments = signal('feedback');
  protected readonly readonlyInfo = computed(() => !!this.params().readonlyInfo);
  protected readonly questionnaire = latest(this.params, params => this.load(params));
  protected readonly questions = computed(() => this.questionnaire.value()?.questions ?? []);
  private readonly loaded = computed(() => this.questionnaire.value()?.inviteeList ?? []);
  protected readonly inviteeList = computed(() => this.loaded().map(one => this.typed.asTyped(one)));
  private readonly saved = linkedSignal(() => answersOf(this.loaded()));
  protected readonly hasChanges = computed(() => answersOf(this.inviteeList()) !== this.saved());

  private readonly selectedFilters = signal(everyStatus);
  protected readonly isFiltered = computed(() => this.selectedFilters().length < everyStatus.length);
  protected readonly opened = linkedSignal((): FeedbackQuestion | undefined => this.questions()[0]);
  /** A question does not vanish from under the user's hands when its status changes. */
  private readonly inHand = signal<FeedbackQuestion | undefined>(undefined);
  protected readonly attempts = signal(0);
  protected readonly listed = computed(() =>
    this.questions().flatMap(question => {
      const status = getQuestionStatus(question, this.inviteeList());
      return status && (this.selectedFilters().includes(status) || question === this.inHand()) ? { question, status } : [];
    }),
  );

  constructor() {
    askToLeave();
  }

  protected personOf(colleague: InviteeResponse) {
    return this.selectedEmployees().find(({ employeeId }) => isSame(employeeId, colleague.employeeId)) ?? colleague;
  }

  protected change(colleague: InviteeResponse, answer: FeedbackAnswer, change: AnswerChange) {
    this.typed.answer(colleague, answer, change);
    this.inHand.set(this.opened());
    // The server hears at once that a question applies after all. Should that fail, the next save says so too.
    if (change.isNA === false && answer.type !== 'RANGE_SCORING' && !firstProblem(this.questions(), this.inviteeList(), 'save'))
      this.send().catch(() => undefined);
  }

  protected async filters() {
    const options = everyStatus.map(value => ({ value, text: statusMarks[value].text }));
    const chosen = await this.reusableUtils.pickSome('selectFilters', options, this.selectedFilters(), 'apply');
    if (!chosen) return;
    this.selectedFilters.set(chosen);
    this.inHand.set(undefined);
  }

  protected async saveDraft() {
    if (!this.isReadyFor('save')) return;
    const refused = () => this.reusableUtils.showResponseErrorToast('answerNotSaved');
    await this.reusableUtils.during(() => this.send(), { refused });
    this.reusableUtils.showToast('answerSaved');
  }

  protected async saveAndGoOn() {
    if (!this.isReadyFor('saveNext')) return;
    await this.reusableUtils.during(() => this.send());
    const params = this.params();
    if (params.readonlyInfo) return;
    await this.navigator.push('ProvideFeedbackComments', {
      invitations: params.invitations,
      selectedEmployees: params.selectedEmployees,
      inviteeList: this.inviteeList(),
      typed: this.typed,
    });
  }

  protected alertMsg() {
    return this.reusableUtils.alert('information', 'provideFeedbackInfo');
  }

  private selectedEmployees(): Invitee[] {
    const params = this.params();
    return params.readonlyInfo ? [] : params.selectedEmployees;
  }

  /** If not, the question that is in the way opens and says why. */
  private isReadyFor(mode: 'save' | 'saveNext'): boolean {
    const question = firstProblem(this.questions(), this.inviteeList(), mode);
    if (!question) return true;
    this.segments.set('feedback');
    this.opened.set(question);
    this.inHand.set(question);
    this.attempts.update(count => count + 1);
    this.reusableUtils.showResponseErrorToast('Please answer all the questions');
    return false;
  }

  /** One save after the other, so that an older one never arrives last. */
  private send(): Promise<void> {
    const colleagues = this.inviteeList();
    const save = this.lastSave.then(async () => {
      await this.competencyProvider.change('saveFeedbackResponse', getPayload(colleagues, 'save'));
      this.typed.keepStored(colleagues);
      this.saved.set(answersOf(colleagues));
    });
    this.lastSave = save.catch(() => undefined);
    return save;
  }

  private async load(params: Answering | Viewing) {
    const { programId } = params;
    const answer = await (params.readonlyInfo
      ? this.competencyProvider.ask('getFeedbackQuestionnaireInfo', {
          programId,
          employeeId: params.employeeId,
          threadId: params.task.task.id,
        })
      : this.competencyProvider.ask('getFeedbackQuestionnaire', {
          threadType: params.task.type,
          programId,
          employeeIds: params.selectedEmpListIds,
        }));
    const questions = answer?.questionCategoryUiData ?? [];
    const inviteeList = (answer?.inviteeList ?? []).map(colleague => withTypes(colleague, questions));
    if (!params.readonlyInfo) this.typed.keepStored(inviteeList);
    if (!inviteeList.length) this.reusableUtils.showToast('questionNotSaved');
    return inviteeList.length && questions.length ? { questions, inviteeList } : undefined;
  }
}
