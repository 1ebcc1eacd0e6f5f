import { Component, computed, inject, input, signal } from '@angular/core';
import { latestDay, parseDay, today, wireDay } from '@core/dates/days';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { DateField } from '@ui/forms/date-field';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import { type AnnouncementData, type AnnouncementFile, missionOf, type Origin, withFiles } from '../announcement.records';
import { Posting } from '../posting';
import { RepeatChoice } from './repeat-choice';
import { clockTime, freshSchedule, problemOf, type Schedule, withSchedule } from './schedule.rules';

@Component({
  selector: 'announcement-schedule',
  imports: [pageParts, DateField, RepeatChoice, SegmentBar],
  templateUrl: './announcement-schedule.page.html',
  styles: `
    /* A day in words is longer than a time. */
    .line .field {
      flex-basis: 8.5rem;
    }
    .line .field:first-child {
      flex-basis: 10.75rem;
    }
  `,
})
export class AnnouncementSchedule {
  readonly params = input.required<{
    announcementData: AnnouncementData;
    filesAttached?: AnnouncementFile[];
    payload?: Origin;
  }>();

  private readonly posting = new Posting();
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly schedule = signal(freshSchedule(Date.now()));
  protected readonly frequencies = (['ONCE', 'DAILY', 'WEEKLY', 'MONTHLY'] as const).map(value => ({
    value,
    label: `scheduled.${value}`,
  }));
  protected readonly minDate = computed(() => today());
  private readonly missionEnd = computed(() => parseDay(this.params().payload?.missionEndDate?.slice(0, wireDay.length)));
  protected readonly maxDate = computed(() => this.missionEnd() ?? latestDay());
  protected readonly latestEnd = `${new Date().getFullYear() + 10}-12-31`;
  /** The time that the page has put in is not too early a minute later, but it is overnight. */
  private offeredAt = Date.now();

  protected change(part: Partial<Schedule>) {
    this.schedule.update(schedule => ({ ...schedule, ...part }));
  }

  protected startOn(date: string) {
    if (date !== today()) return this.change({ date });
    this.offeredAt = Date.now();
    this.change({ date, time: clockTime(this.offeredAt) });
  }

  protected async submit() {
    const isSameDay = today(this.offeredAt) === today();
    const problem = problemOf(this.schedule(), isSameDay ? this.offeredAt : Date.now(), this.missionEnd());
    if (problem) return this.reusableUtils.showToast(problem);
    const { announcementData, filesAttached, payload = {} } = this.params();
    const data = withSchedule(withFiles(announcementData, filesAttached), this.schedule());
    const missionId = missionOf(payload);
    await (missionId ? this.posting.intoMission(missionId, data, 'announcementScheduled') : this.posting.later(data));
  }
}
