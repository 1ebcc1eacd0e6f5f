import { Component, computed, inject, input, output } from '@angular/core';
import { formatDay } from '@core/dates/days';
import { inARow } from '@core/texts/language';
import { TextPipe, Texts } from '@core/texts/texts';
import { NumberInput } from '@ui/forms/number-input';
import {
  dropdownListDays,
  dropdownListWeeks,
  isCustom,
  ordinal,
  type Pattern,
  type Schedule,
  weekDayOf,
} from './schedule.rules';

const days = { field: 'days', label: 'scheduleOnDays', choices: dropdownListDays } as const;
const weeks = { field: 'weeks', label: 'scheduleInWeeks', choices: dropdownListWeeks } as const;

/** On which days a daily, weekly or monthly announcement goes out, and that in words. */
@Component({
  selector: 'repeat-choice',
  imports: [NumberInput, TextPipe],
  templateUrl: './repeat-choice.html',
  host: { class: 'card stack' },
  styles: `
    label.line {
      min-height: var(--target);
    }
    .ticks {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(max(7.5rem, 40%), 1fr));
    }
  `,
})
export class RepeatChoice {
  readonly schedule = input.required<Schedule>();
  readonly changed = output<Partial<Schedule>>();

  private readonly texts = inject(Texts);
  protected readonly isCustom = computed(() => isCustom(this.schedule()));
  protected readonly patterns = computed((): Pattern[] =>
    this.schedule().frequency === 'DAILY' ? ['everyday', 'weekDays', 'custom'] : ['weekDays', 'custom'],
  );
  protected readonly lists = computed(
    () => ({ ONCE: [], DAILY: [], WEEKLY: [days], MONTHLY: [weeks, days] })[this.schedule().frequency],
  );
  protected readonly words = computed(() => {
    const { date, recurrence, days } = this.schedule();
    const nameOf = (day: string | number) => this.texts.t(dropdownListDays[Number(day)]?.name);
    const day = formatDay(date, 'D');
    return {
      start: formatDay(date, 'D-MM-YYYY'),
      weekDay: nameOf(weekDayOf(date)),
      day,
      // Other languages say in their text what the number is.
      ordinal: day && this.texts.locale() === 'en_US' ? ordinal(Number(day)) : day,
      every: recurrence || 1,
      days: inARow(days.map(nameOf)) || '…',
    };
  });

  protected choose(pattern: Pattern) {
    const { patterns, frequency } = this.schedule();
    this.changed.emit({ patterns: { ...patterns, [frequency]: pattern } });
  }

  protected tick(field: 'days' | 'weeks', id: string, on: boolean) {
    const others = this.schedule()[field].filter(other => other !== id);
    this.changed.emit({ [field]: on ? [...others, id] : others });
  }
}
