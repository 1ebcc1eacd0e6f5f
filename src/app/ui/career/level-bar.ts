import { Component, computed, input } from '@angular/core';
import { barClass, barLength, levelStyle, toPercent } from '@core/career/proficiency';
import { PlainPipe } from '@core/display/plain-pipe';
import { VariantTextPipe } from '@core/texts/texts';
import { ProgressBar } from '../measures/progress-bar';

/** A level of a skill as a bar, with whose it is before it and its name or percentage behind. What goes inside follows that. */
@Component({
  selector: 'level-bar',
  imports: [PlainPipe, ProgressBar, VariantTextPipe],
  host: { class: 'stack tight' },
  template: `
    <span class="line small">
      <span class="grow soft">{{ label() | plain | tv }}</span>
      <span class="strong" [class]="paint()">{{ name() ?? percent() | tv }}</span>
      <ng-content />
    </span>
    <progress-bar
      color="var(--level)"
      [class]="paint()"
      [percent]="barLength(value(), rangeLength())"
      [attr.aria-label]="label() | plain | tv"
      [attr.aria-valuetext]="name() ?? percent() | tv"
    />
  `,
})
export class LevelBar {
  readonly value = input.required<number | undefined>();
  /** Text key, or the skill's name. */
  readonly label = input.required<string>();
  /** Name of the level; else its percentage is shown. */
  readonly name = input<string>();
  /** The highest value there is, where the tenant's levels are shown. */
  readonly rangeLength = input<number>();
  /** A colour such as "warning", or a bar class from a role record; else the colour of the level. */
  readonly color = input<string>();

  protected readonly barLength = barLength;
  protected readonly percent = computed(() => toPercent(this.value()));
  protected readonly paint = computed(() => {
    const color = this.color() || levelStyle(this.value()).color;
    return barClass(/^bg-(\w+)/.exec(color)?.[1] ?? color);
  });
}
