import { Component, computed, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { addIcons } from '@core/ionic';
import { peopleOutline } from 'ionicons/icons';
import { formatDay } from '@core/dates/days';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { hubChanges } from '@core/navigation/hub-changes';
import { Navigator } from '@core/navigation/navigator';
import type { HubTask } from '@core/records/hub';
import { accepted, serverMessage } from '@core/server/failure';
import { Session } from '@core/server/session';
import { inARow } from '@core/texts/language';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { RatingCard } from '../answers/answer-parts';
import { CheckInProvider } from '../check-in.provider';
import type { ActiveOpenCheckIn, CheckInOptions, CheckInSubmission, CheckInTeamMember } from '../check-in.records';
import { CheckInForm } from './check-in-form';
import { CheckInHistory } from './check-in-history';
import { asked, draftOf, isRewrite, type Mode, submissionOf } from './form.rules';

addIcons({ peopleOutline });

interface Params extends Mode {
  ownerData?: CheckInTeamMember & Pick<CheckInOptions, 'userComment' | 'starRating'>;
  programId?: number;
  taskData?: HubTask;
  isPush?: boolean;
}

/** What the server says when somebody can have no open check-in, and what the page says then. */
const refusals = { NO_ACTIVE_OPEN_CHECKINS: 'noActiveOpenCheckIn', NO_SUPERVISOR_ASSIGNED: 'noSupAssigned' };

/** Writes a check-in: one's own open one, that of a team member, or one that the hub asks for. */
@Component({
  selector: 'check-in-todo-details-page',
  imports: [pageParts, CheckInForm, CheckInHistory, RatingCard, SegmentBar],
  templateUrl: './check-in-todo-details.page.html',
})
export class CheckInTodoDetailsPage {
  readonly params = input.required<Params>();

  private readonly checkInProvider = inject(CheckInProvider);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly tellHub = hubChanges();
  private readonly form = viewChild(CheckInForm);

  protected readonly user = inject(Session).employee;
  protected readonly history = viewChild(CheckInHistory);
  protected readonly views = [
    { value: 'checkin', label: 'openCheckIn' },
    { value: 'history', label: 'checkInHistory' },
  ];
  protected readonly inARow = inARow;
  protected readonly segments = signal('checkin');

  protected readonly loaded = latest(this.params, params => this.load(params).catch(failure => this.refused(failure)));
  protected readonly record = computed(() => this.loaded.value()?.checkinDetails ?? undefined);
  protected readonly state = computed(() =>
    this.loaded.state() === 'ready' && !this.record() ? 'empty' : this.loaded.state(),
  );
  protected readonly myTeam = computed(() => this.loaded.value()?.myTeam ?? []);
  private readonly saved = computed(() => this.record() && draftOf(this.record()!, this.params()));
  protected readonly draft = linkedSignal(this.saved);
  protected readonly disableSave = computed(() => this.draft() === this.saved());

  protected readonly ownerName = computed(() => plainText(this.params().ownerData?.displayName));
  protected readonly ownerRating = computed(() => {
    const record = this.record();
    return record && asked(record, this.params()).progress ? this.params().ownerData?.starRating : undefined;
  });
  protected readonly submitLabel = computed(() =>
    this.params().teamOpenCheckin || isRewrite(this.params()) ? 'submit' : 'checkInTodoDetailsPageSubmit',
  );
  protected readonly period = computed(() => {
    const { startDate, endDate } = this.record() ?? {};
    if (!this.params().taskData || !startDate || !endDate) return '';
    return `${formatDay(startDate, 'DD MMM')} - ${formatDay(endDate, 'DD MMM')}`;
  });
  /** What the other side has said. */
  protected readonly notices = computed(() => {
    const { userComment, supervisorComment } = this.record() ?? {};
    return [this.params().ownerData?.userComment, isRewrite(this.params()) ? userComment : supervisorComment].filter(Boolean);
  });

  protected teamCheckIn() {
    const programId = this.record()?.programId;
    void this.navigator.push('TeamCheckInDetails', { from: 'openCheckin', myTeam: this.myTeam(), programId });
  }

  protected cancel() {
    void this.navigator.pop();
  }

  protected saveCheckinAsDraft() {
    return this.send('checkinSavedSuccess', 'enterValidDetails', (submission, checkinsId, ratings) =>
      this.checkInProvider.saveToDoCheckin(submission, checkinsId, ratings),
    );
  }

  protected submitCheckIn() {
    const { teamOpenCheckin: isTeamOpenCheckin = false, taskData } = this.params();
    const done = isTeamOpenCheckin ? 'checkinSubmitedSuborbinate' : 'checkinSubmitedSuccess';
    const about = { isTeamOpenCheckin, threadGroupId: taskData?.threadGroupId };
    return this.send(
      done,
      'checkinAlreadySubmittedForTheDay',
      (submission, checkinsId, ratings) =>
        this.checkInProvider.submitToDoCheckin(submission, { checkinsId, ratings, ...about }),
      () => this.reusableUtils.showToastWithOk('enterValidDetails'),
    );
  }

  private async send(
    done: string,
    notDone: string,
    request: (submission: CheckInSubmission, checkinsId: number, ratings: number) => Promise<unknown>,
    refused?: () => void,
  ) {
    const [record, draft] = [this.record(), this.draft()];
    if (!record || !draft) return;
    const work = async () => {
      if (!this.form()?.isComplete()) return;
      const answer = await request(submissionOf(record, draft, this.params()), record.checkinsId, draft.ratings);
      if (!accepted(answer)) return this.reusableUtils.showToastWithOk(notDone);
      this.reusableUtils.showToast(done, { emp: this.ownerName() });
      this.tellHub();
      await this.navigator.pop();
    };
    await this.reusableUtils.during(work, { refused });
  }

  private async load(params: Params): Promise<(ActiveOpenCheckIn & { refusal?: string }) | null> {
    const { openCheckin, teamOpenCheckin, ownerData, programId, taskData, isPush = false } = params;
    if (openCheckin) return this.checkInProvider.getActiveOpenCheckin();
    if (teamOpenCheckin && ownerData)
      return { checkinDetails: await this.checkInProvider.openCheckin(ownerData.id, programId) };
    return { checkinDetails: await this.checkInProvider.getToDoTemplate(taskData?.threadGroupId, isPush) };
  }

  private refused(failure: unknown): ActiveOpenCheckIn & { refusal?: string } {
    const [, refusal] = Object.entries(refusals).find(([code]) => serverMessage(failure)?.includes(code)) ?? [];
    if (refusal && this.params().openCheckin) return { refusal };
    this.reusableUtils.showHttpError(failure);
    throw failure;
  }
}
