import { Component, inject, input, signal } from '@angular/core';
import { latestDay, today } from '@core/dates/days';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { DateField } from '@ui/forms/date-field';
import { TextInput } from '@ui/forms/text-input';
import { pageParts } from '@ui/page/page-parts';
import { SegmentBar } from '@ui/page/segment-bar';
import type { AnnouncementData } from '../announcement.records';
import { Posting } from '../posting';
import { RepeatChoice } from './repeat-choice';
import { clockTime, freshSchedule, problemOf, type Schedule, withSchedule } from './schedule.rules';

@Component({
  selector: 'announcement-schedule',
  imports: [pageParts, DateField, RepeatChoice, SegmentBar, TextInput],
  templateUrl: './announcement-schedule.page.html',
})
export class AnnouncementSchedule {
  readonly params = input.required<{ announcementData: AnnouncementData }>();

  private readonly posting = inject(Posting);
  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly schedule = signal(freshSchedule(Date.now()));
  protected readonly frequencies = (['ONCE', 'DAILY', 'WEEKLY', 'MONTHLY'] as const).map(value => ({
    value,
    label: `scheduled.${value}`,
  }));
  protected readonly minDate = today();
  protected readonly maxDate = latestDay();
  protected readonly latestEnd = `${new Date().getFullYear() + 10}-12-31`;
  /** The time that the page has put in is not too early a minute later. */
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
    const problem = problemOf(this.schedule(), this.offeredAt);
    if (problem) return this.reusableUtils.showToast(problem);
    await this.posting.later(withSchedule(this.params().announcementData, this.schedule()));
  }
}
