import { Pipe, type PipeTransform } from '@angular/core';
import { dayOf, formatDay } from '@core/dates/days';
import { numberFormat } from '@core/texts/language';
import { showNumber } from '@core/values/typed-numbers';

type Figure = number | null | undefined;

export const dayPattern = 'DD-MMM-YYYY';
export const emptyPicture = 'assets/imgs/missionBoard.svg';

/** Whole and in groups of three. Only the screen rounds. */
const commafy = (amount: Figure) => (typeof amount === 'number' ? numberFormat().format(Math.round(amount) || 0) : ' - ');

@Pipe({ name: 'amount' })
export class AmountPipe implements PipeTransform {
  transform = commafy;
}

@Pipe({ name: 'share' })
export class SharePipe implements PipeTransform {
  transform(percent: Figure, form?: 'whole') {
    return typeof percent === 'number' ? `${showNumber(form ? Math.round(percent) : percent)}%` : '–';
  }
}

@Pipe({ name: 'day' })
export class DayPipe implements PipeTransform {
  transform(day: string | null | undefined) {
    return formatDay(dayOf(day) ?? day, dayPattern);
  }
}
