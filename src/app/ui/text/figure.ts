import { Pipe, type PipeTransform } from '@angular/core';
import { formatDay, parseDay } from '@core/dates/days';
import { showNumber } from '@core/values/typed-numbers';

/** Some KPIs are reached by a day. */
export function showFigure(value: Parameters<typeof showNumber>[0]): string {
  const day = typeof value === 'string' && (parseDay(value) ?? parseDay(value, 'DD-MM-YYYY'));
  return day ? formatDay(day) : showNumber(value);
}

/** `{{ kpi.weightage | figure }}`: with the decimal sign that its field has, too. */
@Pipe({ name: 'figure' })
export class FigurePipe implements PipeTransform {
  transform = showFigure;
}
