import { Component, computed, input, signal } from '@angular/core';
import { Timer } from '@core/dates/timer';
import { TextPipe } from '@core/texts/texts';
import type { DashboardMeta, ScaleLevel } from '../data/dashboard.records';
import { readRecord } from '../data/section.rules';

const tooltipTime = 1000;

/** What the colours of a dashboard's figures stand for. */
@Component({
  selector: 'widget-rating-scale',
  imports: [TextPipe],
  template: `
    @let isInterval = selectedScale() === 'Interval';
    @if (isInterval || selectedScale() === 'Bar') {
      <p class="small strong">
        {{ settings().label || ('ratingscale' | t) }}
        @if (isInterval && unit()) {
          ({{ unit() }})
        }
      </p>
      <div class="ratingSection line small" [class.few]="scale().length <= 4">
        @for (level of scale(); track $index) {
          <button type="button" (click)="tell(level)">
            <span [class]="isInterval ? 'unseen' : 'one-line'">{{ level.name }}</span>
            <span class="bar" [style.background-color]="level.color"></span>
            @if (told() === level) {
              <span class="strong one-line" role="tooltip">{{ level.name }}</span>
            } @else if (!isInterval) {
              <span class="soft">{{ level.from }}{{ unit() }}</span>
            } @else if (level.to) {
              <span class="soft" dir="ltr">{{ level.from }}-{{ level.to - 1 }}</span>
            } @else {
              <span class="soft">{{ level.from }} {{ 'andAbove' | t }}</span>
            }
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: calc(3 * var(--step)) calc(4 * var(--step)) var(--step);
    }
    .ratingSection {
      position: relative;
      gap: var(--step);
      overflow-x: auto;
    }
    button {
      display: grid;
      flex: 1 0 auto;
      align-content: start;
      gap: 2px;
      padding-block-start: calc(2 * var(--step));
      min-width: 64px;
      max-width: 7.5rem;
      min-height: var(--target);
      text-align: center;
    }
    .few {
      flex-wrap: wrap;
      align-items: start;
      justify-content: center;
    }
    .few button {
      flex: 1;
      min-width: min-content;
    }
    .few .one-line {
      overflow: visible;
      white-space: normal;
    }
    [role='tooltip'] {
      width: 0;
      min-width: 100%;
    }
    .bar {
      height: 8px;
      border-radius: 4px;
    }
  `,
})
export class RatingScale {
  readonly scale = input.required<ScaleLevel[]>();
  readonly dashboardMetaData = input<DashboardMeta['metadata']>();

  protected readonly settings = computed(() => readRecord(this.dashboardMetaData()).scale ?? {});
  protected readonly selectedScale = computed(() => this.settings().type || 'Interval');
  protected readonly unit = computed(() => (this.settings().scaleUOM?.enabled ? this.settings().scaleUOM?.UOM || '%' : ''));
  /** The level whose name is shown for a moment. */
  protected readonly told = signal<ScaleLevel | undefined>(undefined);
  private readonly timer = new Timer();

  protected tell(level: ScaleLevel) {
    this.told.set(level);
    this.timer.start(tooltipTime, () => this.told.set(undefined));
  }
}
