import { Pipe, type PipeTransform } from '@angular/core';
import { showNumber } from '@core/values/typed-numbers';

/** `{{ kpi.weightage | figure }}`: with the decimal sign that its field has, too. */
@Pipe({ name: 'figure' })
export class FigurePipe implements PipeTransform {
  transform = showNumber;
}
