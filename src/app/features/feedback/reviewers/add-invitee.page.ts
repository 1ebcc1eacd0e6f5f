import { Component, computed, inject, input, signal } from '@angular/core';
import type { SubjectSheet } from '@core/clients/competency.operations';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { hubChanges } from '@core/navigation/hub-changes';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { Texts } from '@core/texts/texts';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { Candidates, categories } from './candidates';
import { FeedbackNetwork } from './feedback-network';
import { InviteeList } from './invitee-list';
import { isListed, sendButtonOf } from './invitee.rules';
import { nobodyYet, OutsiderForm } from './outsider-form';

/** Chooses who is asked about one person, and invites them or suggests them to the supervisor. */
@Component({
  selector: 'add-invitee',
  imports: [pageParts, InviteeList, OutsiderForm, SearchField, SegmentBar],
  templateUrl: './add-invitee.page.html',
})
export class AddInvitee {
  readonly params = input.required<{
    subordinateId?: number;
    programId?: number;
    scorecardId?: number;
    threadType: string;
    threadGroupId?: number;
    isPush?: boolean;
  }>();

  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);
  private readonly tellHub = hubChanges();

  private readonly returns = returns();
  private readonly sheet = computed((): SubjectSheet => {
    const { programId = 0, scorecardId = 0, subordinateId = 0 } = this.params();
    return { programId, scorecardId, subordinateId };
  });
  protected readonly categories = categories;
  protected readonly network = new FeedbackNetwork(this.sheet, () => this.params().threadType, this.returns);
  protected readonly candidates = new Candidates(
    computed(() => ({ ...this.params(), ...this.sheet() })),
    this.network.isMyTeam,
    this.returns,
  );
  protected readonly outsider = signal(nobodyYet);

  protected readonly state = computed(() => {
    if (this.network.hasFailed() || this.candidates.found.failure()) return 'failed';
    // These come with the counts. Any other list does without them.
    return this.candidates.category() === 'EXTERNAL_STAKEHOLDER'
      ? this.network.countSummary.state()
      : this.candidates.found.state();
  });
  protected readonly externalStakeholder = computed(() =>
    this.network.countSummary.value()?.external?.filter(one => isListed(this.network.asNow(one), this.network.rights())),
  );
  protected readonly canModify = computed(
    () =>
      this.network.isMyTeam() &&
      !!this.network.program.value()?.enableModifyNetwork &&
      this.candidates.category() !== 'EXTERNAL_STAKEHOLDER',
  );
  protected readonly sendButton = computed(() => {
    if (!this.network.isSuggesting()) return sendButtonOf(this.network.countSummary.value());
    return this.network.rights().hideActions ? undefined : 'suggestion';
  });

  protected async reload() {
    await Promise.all([this.network.reload(), this.candidates.found.reload()]);
  }

  protected openSummary() {
    const { subordinateId, programId } = this.sheet();
    void this.navigator.push('FeedBackSummaryPage', { ...this.network.rights(), subordinateId, programId });
  }

  protected async modifyCohortNetwork() {
    if (await this.navigator.openModal('ModifyCohortPage', this.sheet())) await this.reload();
  }

  protected sendInvitation() {
    return this.reusableUtils.during(async () => {
      const answer = await this.network.sent(this.competencyProvider.send('sendInvitation', this.sheet()));
      await this.afterSending(Number(answer?.response) === 1, 'invitationSent');
    });
  }

  protected async confirmSendConsideredInvitee() {
    const question = { title: this.texts.tv('sendSuggestion'), message: this.texts.tv('submitForApprovalConfirm') };
    if (this.network.isLimited() && !(await this.reusableUtils.confirm(question))) return;
    await this.reusableUtils.during(async () => {
      const answer = await this.network.sent(this.competencyProvider.send('sendConsideredInvitee', this.sheet()));
      await this.afterSending(answer?.response === true, 'suggestionsSentSucccesfully', answer?.errorMessage);
    });
  }

  private async afterSending(isSent: boolean, success: string, refusal?: string) {
    if (!isSent) return this.reusableUtils.showResponseErrorToast(refusal || 'pleaseTryAfterSometime');
    this.reusableUtils.showToast(this.texts.tv(success));
    this.candidates.search('');
    await Promise.all([this.tellHub(), this.network.reloadAfterSending(), this.candidates.found.reload()]);
  }
}
