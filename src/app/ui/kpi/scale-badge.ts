import { Component, computed, inject, input } from '@angular/core';
import { initials } from '@core/display/display.rules';
import { Navigator } from '@core/navigation/navigator';

/** A level of a scale in its colour. A long title is shown by its initials, and whole at a tap. */
@Component({
  selector: 'scale-badge',
  template: `
    <button
      class="on-status"
      type="button"
      [attr.aria-label]="isAbridged() ? letters() + ', ' + title() : null"
      [disabled]="!isAbridged()"
      [style.--status]="color()"
      (click)="getPopOver($event)"
    >
      {{ isAbridged() ? letters() : title() }}
    </button>
  `,
  styles: `
    :host {
      flex: none;
    }
    button {
      width: var(--target);
      height: var(--target);
      border-radius: 50%;
      font-weight: 700;
      text-align: center;
    }
  `,
})
export class ScaleBadge {
  readonly title = input.required<string | undefined>();
  readonly color = input<string>();

  private readonly navigator = inject(Navigator);

  protected readonly isAbridged = computed(() => (this.title()?.length ?? 0) > 2);
  protected readonly letters = computed(() => initials(this.title()));

  protected getPopOver(event: Event) {
    void this.navigator.openPopover('scoreDesc-Popover', { data: this.title() ?? '' }, event);
  }
}
