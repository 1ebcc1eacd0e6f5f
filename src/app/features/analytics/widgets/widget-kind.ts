import type { Type } from '@angular/core';
import type { pageSection } from '../data/section.records';

export interface WidgetKind {
  /** Draws it. It finds everything that it needs with `inject(WidgetParent)`. */
  component: Type<unknown>;
  /** What servers call it. Without any, its chart type tells. */
  codes?: string[];
  /** What a workbook of it is made from. Without one, it has nothing to export. */
  workbook?: 'chart' | 'table' | 'measures' | 'variances' | 'records' | 'team';
  /** It moves, or comes from another host, or goes on for pages: a picture of it would not be true. */
  hidesAnnotation?: boolean;
  /** On its page it scrolls by itself, so that its head stays in sight. */
  isTable?: boolean;
  /** The axes that can be made logarithmic. */
  axes?(section: pageSection): ('xAxis' | 'yAxis')[];
}
