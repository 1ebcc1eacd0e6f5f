import { Component, computed, input } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { ColonPipe, TextPipe } from '@core/texts/texts';
import { labels, type WorkKind } from '../create/template.rules';
import { DayPipe, SharePipe } from '../display';
import { statusOf } from '../lists/lists.rules';
import type { AnyWork } from './details.rules';

/** All that is written down about a program, an initiative or a milestone. */
@Component({
  selector: 'work-facts',
  imports: [ColonPipe, DayPipe, PlainPipe, SharePipe, TextPipe],
  host: { class: 'stack' },
  templateUrl: './work-facts.html',
  styles: `
    :host {
      overflow-wrap: anywhere;
    }
    p {
      white-space: pre-line;
    }
  `,
})
export class WorkFacts {
  readonly work = input.required<AnyWork>();
  readonly kind = input.required<WorkKind>();

  protected readonly statusOf = statusOf;
  protected readonly riskLevels = ['probability', 'impact'] as const;
  protected readonly tones = { HIGH: 'bad', MEDIUM: 'warning', LOW: 'good' };
  protected readonly descriptionLabel = computed(() => labels[this.kind()]['description']);
  protected readonly plannedDates = ['plannedStartDate', 'plannedEndDate'] as const;
  protected readonly actualDates = ['actualStartDate', 'actualEndDate'] as const;
}
