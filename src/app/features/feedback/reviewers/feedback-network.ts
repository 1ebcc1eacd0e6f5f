import { computed, inject, type Signal, signal } from '@angular/core';
import type { CompetencyOperations, SubjectSheet } from '@core/clients/competency.operations';
import { CompetencyProvider } from '@core/clients/competency.provider';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest, type Latest } from '@core/lists/latest';
import type { CountSummary, Invitee, Outsider } from '@core/records/feedback';
import { Failure, Unanswered } from '@core/server/failure';
import { isSuggesting, type Rights } from './invitee.rules';

/** The reviewers of one person in one program: what may be done about them, how many they are, adding and removing. */
export class FeedbackNetwork {
  private readonly competencyProvider = inject(CompetencyProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  /** Rows as the user has changed them. A list that is read again has other rows, and so leaves these behind. */
  private readonly changed = signal(new Map<Invitee, Invitee>());

  private readonly again = computed(() => this.returns?.());

  readonly program = latest(
    () => this.sheet().programId,
    programId => this.competencyProvider.ask('getCompetency', { programId }),
    this.again,
  );
  private readonly suggestion: Latest<CompetencyOperations['fetchScorecardResults'][1]> = latest(
    () => this.program.value() && this.sheet().scorecardId,
    async scorecardId => {
      if (!scorecardId) return undefined;
      const answer = await this.competencyProvider.ask('fetchScorecardResults', { scorecardId });
      // It may be empty as long as nobody has suggested anybody.
      return answer || this.suggestion.value() || { inviteeSuggested: false, closedSuggestion: false };
    },
    this.again,
  );
  readonly countSummary: Latest<CountSummary> = latest(
    () => this.sheet(),
    async ({ subordinateId, programId }) => {
      const about = { subordinateId, programId, childThreadType: this.threadType() };
      const answer = await this.reusableUtils.told(this.competencyProvider.ask('inviteCountInfo', about));
      // One without counts leaves those that are shown.
      return answer || this.countSummary.value();
    },
    this.again,
  );

  readonly isSuggesting = computed(() => isSuggesting({ childThreadType: this.threadType() }));
  readonly isMyTeam = computed(() => this.program.value()?.employeeLevel === 'MYTEAM');
  readonly isLimited = computed(() => !!this.program.value()?.limitNetworkFeedbackSuggestion);
  readonly hasFailed = computed(() => [this.program, this.suggestion].some(read => read.state() === 'failed'));
  readonly rights = computed((): Rights => {
    const [program, state] = [this.program.value(), this.suggestion.value()];
    const isOver = state?.closedSuggestion || (this.isLimited() && !!state?.inviteeSuggested);
    return {
      childThreadType: this.threadType(),
      revertInvite: !program || !!program.revertInvite,
      hideActions: !state || (this.isSuggesting() && isOver),
    };
  });

  constructor(
    private readonly sheet: Signal<SubjectSheet>,
    private readonly threadType: () => string,
    private readonly returns?: Signal<unknown> & { again(): void },
  ) {}

  async reload() {
    const settings = this.program.value() ? this.suggestion : this.program;
    await Promise.all([settings.reload(), this.countSummary.reload()]);
  }

  /** What has been sent is not sent again, also when the server does not tell anew. */
  async reloadAfterSending() {
    await Promise.all([
      this.suggestion.reloadAfter(state => ({ ...state, inviteeSuggested: true })),
      this.countSummary.reloadAfter(summary => ({ ...summary, canSendInvite: false })),
    ]);
  }

  /** What got no answer may have been done: then the lists, read again, show it. */
  async sent<T>(request: Promise<T>): Promise<T> {
    try {
      return await request;
    } catch (failure) {
      if (failure instanceof Unanswered) this.returns?.again();
      throw failure;
    }
  }

  asNow(row: Invitee): Invitee {
    return this.changed().get(row) ?? row;
  }

  /** Only somebody from outside has an address, and a type with it. */
  async addInvitee(row: Invitee) {
    const { displayName = '', email, inviteeType } = row;
    const isOutsider = !!email && !!inviteeType;
    const invitationId = isOutsider
      ? (await this.addOutsider({ externalName: displayName, externalEmail: email, externalType: inviteeType }))[0]
      : await this.addEmployee(row);
    if (invitationId || (isOutsider && this.isSuggesting())) this.change(row, { invitationId, status: 'INVITATION_PENDING' });
  }

  async removeInvitee(row: Invitee) {
    await this.reusableUtils.during(() => this.sent(this.competencyProvider.removeInvitee(this.asNow(row))), {
      one: row,
    });
    this.change(row, { invitationId: null, status: 'INVITATION_CANCELLED' });
    void this.countSummary.reload();
  }

  /** Gives the ids of the new invitations. */
  async addOutsider(body: Outsider): Promise<number[]> {
    const operation = this.isSuggesting() ? 'suggestExternalInvitee' : 'addExternalInvitee';
    const answer = await this.reusableUtils.during(async () => {
      const verdict = await this.sent(this.competencyProvider.sendForVerdict(operation, { ...this.sheet(), body }));
      const isRefused = typeof verdict !== 'object' || !verdict || verdict.success === false || verdict.success === 0;
      if (isRefused) throw new Failure(200, JSON.stringify(verdict));
      return verdict;
    });
    void this.countSummary.reload();
    return answer.data?.idsList ?? [];
  }

  private async addEmployee(invitee: Invitee): Promise<number | undefined> {
    const invitationId = await this.reusableUtils.during(
      () => this.sent(this.competencyProvider.send('addInvitee', { ...this.sheet(), invitee })),
      { one: invitee },
    );
    if (invitationId) void this.countSummary.reload();
    else this.reusableUtils.showToastWithOk('Inviteenotvalid');
    return invitationId ?? undefined;
  }

  private change(row: Invitee, change: Partial<Invitee>) {
    this.changed.update(rows => new Map(rows).set(row, { ...row, ...change }));
  }
}
