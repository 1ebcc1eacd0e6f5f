import { Pipe, type PipeTransform } from '@angular/core';
import { plainText } from './display.rules';

/** Names and titles come as HTML text: `{{ person.displayName | plain }}`. */
@Pipe({ name: 'plain' })
export class PlainPipe implements PipeTransform {
  transform = plainText;
}
