import { Component, computed, ElementRef, inject, input, linkedSignal, signal, viewChildren } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver } from '@core/navigation/navigator';
import type { HubTask } from '@core/records/hub';
import { todoTypes } from '@core/records/type-codes';
import { askToLeave } from '@ui/forms/ask-to-leave';
import { Drafts } from '@ui/forms/drafts';
import { TextInput } from '@ui/forms/text-input';
import { pageParts } from '@ui/page/page-parts';
import { leadTo } from '@ui/forms/lead-to';
import { SurveyQuestion } from './survey-question';
import { SurveyProvider } from './survey.provider';
import { draftOf, getPayload, isMissing, questionsOf, type SurveyDraft } from './survey.rules';

/** A survey or a poll, to be kept as a draft or handed in. */
@Component({
  selector: 'survey-feedback-details',
  imports: [pageParts, SurveyQuestion, TextInput],
  templateUrl: './survey-feedback-details.page.html',
})
export class SurveyFeedbackDetails {
  readonly params = input.required<{ taskData: HubTask }>();

  private readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly surveyProvider = inject(SurveyProvider);
  private readonly cards = viewChildren(SurveyQuestion, { read: ElementRef<HTMLElement> });

  protected readonly plainText = plainText;
  protected readonly isPoll = computed(() => this.params().taskData.type === todoTypes.POLL_FEEDBACK);
  protected readonly result = latest(
    () => this.params().taskData.threadGroupId,
    async threadGroupId => {
      const survey = await this.surveyProvider.getSurveyQuestions(threadGroupId);
      if (!survey?.responseAnswerList?.length) this.reusableUtils.showToast('questionnotsaved');
      return survey;
    },
  );
  protected readonly draft = linkedSignal(() => draftOf(this.result.value()));
  /** A question can only be answered where the server has made a row for its answer. */
  protected readonly questions = computed(() => questionsOf(this.result.value()).slice(0, this.draft().replies.length));
  protected readonly state = computed(() =>
    this.result.state() === 'ready' && !this.questions().length ? 'empty' : this.result.state(),
  );
  protected readonly missing = computed(() =>
    this.questions().map((question, place) => isMissing(question, this.draft().replies[place])),
  );
  protected readonly wasChecked = signal(false);
  private readonly response = computed(() => getPayload(this.result.value()!, this.draft()));

  constructor() {
    // The search opens with this stored copy, and tells of a failure itself.
    this.surveyProvider.searchEmployee().subscribe({ error: () => undefined });
    const record = () => this.result.value() && draftOf(this.result.value());
    inject(Drafts).keep(() => `survey ${this.params().taskData.threadGroupId}`, this.draft, record);
    askToLeave();
  }

  protected change(part: Partial<SurveyDraft>) {
    this.draft.update(draft => ({ ...draft, ...part }));
  }

  protected async save() {
    if (!this.canSaveOrSubmit()) return;
    await this.leave.after(() => this.surveyProvider.saveSurvey(this.response()));
  }

  protected async submit() {
    if (!this.canSaveOrSubmit()) return;
    if (!(await this.reusableUtils.confirm({ title: 'confirmation', message: 'submitSurveyConfirmation', yes: 'submit' })))
      return;
    const { threadGroupId } = this.params().taskData;
    await this.leave.after(() => this.surveyProvider.submitSurvey(threadGroupId, this.response()), { tellHub: true });
  }

  private canSaveOrSubmit(): boolean {
    const first = this.missing().indexOf(true);
    if (first < 0) return true;
    this.wasChecked.set(true);
    this.reusableUtils.showToastWithOk('ansAllQuestionsMandatory');
    leadTo(this.cards()[first].nativeElement);
    return false;
  }
}
