import { Component, computed, inject, input } from '@angular/core';
import { initials } from '@core/display/display.rules';
import { Navigator } from '@core/navigation/navigator';
import type { ScaleLevel } from '@core/records/kpi-skeleton';

/** A level of a scale in short, on its colour. A tap tells its whole title. */
@Component({
  selector: 'level-badge',
  template: `
    <button class="icon-button" type="button" (click)="getPopOver($event)">
      <span class="small strong" [style.background]="level().color">{{ letters() }}</span>
    </button>
  `,
  styles: `
    button {
      display: grid;
    }
    span {
      display: grid;
      place-items: center;
      width: 36px;
      height: 36px;
      border-radius: 50%;
      background: var(--text-soft);
      color: var(--surface);
    }
  `,
})
export class LevelBadge {
  readonly level = input.required<ScaleLevel>();

  private readonly navigator = inject(Navigator);

  protected readonly letters = computed(() => {
    const { title } = this.level();
    return title?.length > 2 ? initials(title) : title;
  });

  protected getPopOver(event: Event) {
    void this.navigator.openPopover('scoreDesc-Popover', { data: this.level().title }, event);
  }
}
