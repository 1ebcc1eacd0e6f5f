import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { addIcons } from '@core/ionic';
import { peopleOutline } from 'ionicons/icons';
import { formatDay } from '@core/dates/days';
import { plainText } from '@core/display/display.rules';
import { AppEvents } from '@core/events/app-events';
import { ReusableUtils, Told } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { leaver, Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { draftFrom } from '@core/records/stored-record';
import { isGone, serverMessage, unlessArrived } from '@core/server/failure';
import { Session } from '@core/server/session';
import { inARow } from '@core/texts/language';
import { isSame, readTheSame } from '@core/values/likeness';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { RatingCard } from '../answers/answer-parts';
import { CheckInProvider } from '../check-in.provider';
import type { ActiveOpenCheckIn, CheckInOptions, WrittenCheckIn } from '../check-in.records';
import { CheckInForm } from './check-in-form';
import { CheckInHistory } from './check-in-history';
import { asked, draftOf, isRewrite, type Mode, writtenOf } from './form.rules';

addIcons({ peopleOutline });

/** What the server says when somebody can have no open check-in, and what the page says then. */
const refusals = { NO_ACTIVE_OPEN_CHECKINS: 'noActiveOpenCheckIn', NO_SUPERVISOR_ASSIGNED: 'noSupAssigned' };

interface Loaded extends ActiveOpenCheckIn {
  refusal?: string;
}

function orRefusal(failure: unknown): Loaded {
  const [, refusal] = Object.entries(refusals).find(([code]) => serverMessage(failure)?.includes(code)) ?? [];
  if (!refusal) throw failure;
  return { refusal };
}

const noneLeft = 'noLongerInHub';

/** Sent from another phone, for instance, or from this one when no answer came. */
function orGone(failure: unknown): Loaded {
  if (!isGone(failure)) throw failure;
  return { refusal: noneLeft };
}

/** Writes a check-in: one's own open one, that of a team member, or one that the hub asks for. */
@Component({
  selector: 'check-in-todo-details-page',
  imports: [pageParts, CheckInForm, CheckInHistory, RatingCard, SegmentBar],
  templateUrl: './check-in-todo-details.page.html',
  styles: 'header:empty { display: none; }',
})
export class CheckInTodoDetailsPage {
  readonly params = input.required<Mode>();

  private readonly checkInProvider = inject(CheckInProvider);
  private readonly events = inject(AppEvents);
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly leave = leaver();
  private readonly form = viewChild(CheckInForm);

  protected readonly user = inject(Session).employee;
  protected readonly history = viewChild(CheckInHistory);
  protected readonly views = [
    { value: 'checkin', label: 'openCheckIn' },
    { value: 'history', label: 'checkInHistory' },
  ];
  protected readonly inARow = inARow;
  protected readonly segments = signal('checkin');

  protected readonly loaded = latest(this.params, params => this.reusableUtils.told(this.load(params)), returns());
  protected readonly record = computed(() => this.loaded.value()?.checkinDetails ?? undefined);
  protected readonly state = computed(() =>
    this.loaded.state() === 'ready' && !this.record() ? 'empty' : this.loaded.state(),
  );
  protected readonly myTeam = computed(() => this.loaded.value()?.myTeam ?? []);
  private readonly saved = (record?: CheckInOptions) => record && draftOf(record, this.params());
  protected readonly draft = draftFrom(this.record, this.saved);
  protected readonly disableSave = computed(() => readTheSame(this.draft(), this.saved(this.record())));

  /** About whom the supervisor writes. Whoever disagrees with a check-in is the one whom it is about. */
  protected readonly ownerName = computed(() => {
    const { ownerData, taskData } = this.params();
    return plainText((ownerData ?? (isRewrite(this.params()) ? taskData?.employee : undefined))?.displayName);
  });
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

  constructor() {
    // A notification may have opened the same one above.
    this.events.on('checkInSent', id => {
      if (id === this.record()?.checkinsId && !this.leave.isSending()) void this.leave();
    });
  }

  protected teamCheckIn() {
    const programId = this.record()?.programId;
    void this.navigator.push('TeamCheckInDetails', { from: 'openCheckin', myTeam: this.myTeam(), programId });
  }

  protected cancel() {
    void this.leave();
  }

  protected saveCheckinAsDraft() {
    return this.send('checkinSavedSuccess', 'enterValidDetails', (stored, write) =>
      this.checkInProvider.saveToDoCheckin(stored, write),
    );
  }

  protected submitCheckIn() {
    const { teamOpenCheckin: isTeamOpenCheckin = false, taskData } = this.params();
    const to = { isTeamOpenCheckin, threadGroupId: taskData?.threadGroupId };
    return this.send(
      isTeamOpenCheckin ? 'checkinSubmitedSuborbinate' : 'checkinSubmitedSuccess',
      'checkinAlreadySubmittedForTheDay',
      (stored, write) => this.checkInProvider.submitToDoCheckin(stored, write, to).catch(unlessArrived(() => this.isSent())),
      () => this.reusableUtils.showToastWithOk('enterValidDetails'),
    );
  }

  private send(
    toast: string,
    notDone: string,
    request: (
      stored: Promise<CheckInOptions | null | undefined>,
      write: (stored: CheckInOptions) => WrittenCheckIn,
    ) => Promise<boolean>,
    refused?: () => void,
  ) {
    const send = async () => {
      if (!this.form()?.isComplete()) return false;
      const isDone = await request(this.stored(), record => writtenOf(record, this.draft.over(record)!, this.params()));
      if (isDone) this.events.publish('checkInSent', this.record()!.checkinsId);
      else this.reusableUtils.showToastWithOk(notDone);
      return isDone;
    };
    return this.leave.after(send, { tellHub: true, toast, values: { emp: this.ownerName() }, refused });
  }

  /** What is there to be written is none by now, or the next one. */
  private async isSent() {
    const { refusal, checkinDetails: next } = (await this.load(this.params()).catch(orGone)) ?? {};
    return next ? !isSame(next.checkinsId, this.record()!.checkinsId) : refusal === noneLeft;
  }

  /** Just before a write. Where there is none any more, nobody should be asked to try again. */
  private async stored() {
    const { refusal, checkinDetails } = (await this.load(this.params()).catch(orGone)) ?? {};
    if (!refusal) return checkinDetails;
    this.reusableUtils.showToastWithOk(refusal);
    throw new Told(refusal);
  }

  private async load(mode: Mode): Promise<Loaded | null> {
    if (mode.openCheckin) return this.checkInProvider.getActiveOpenCheckin().catch(orRefusal);
    if (mode.teamOpenCheckin)
      return { checkinDetails: await this.checkInProvider.openCheckin(mode.ownerData.id, mode.programId) };
    return { checkinDetails: await this.checkInProvider.getToDoTemplate(mode.taskData.threadGroupId, !!mode.isPush) };
  }
}
