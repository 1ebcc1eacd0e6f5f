import { Component, inject, input } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { informationCircleOutline } from 'ionicons/icons';
import { Navigator } from '@core/navigation/navigator';
import { TextPipe } from '@core/texts/texts';

addIcons({ informationCircleOutline });

/** An "i" that opens a few words. */
@Component({
  selector: 'info-button',
  imports: [IonIcon, TextPipe],
  template: `
    <button type="button" [class]="isLabelled() ? 'labelled small strong' : 'icon-button'" (click)="show($event)">
      <ion-icon name="information-circle-outline" aria-hidden="true" />
      <span [class.unseen]="!isLabelled()">{{ heading() | t }}</span>
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      margin-block: calc(-2 * var(--step));
    }
    button {
      position: relative;
    }
    :host(:last-child) .icon-button {
      margin-inline-end: -11px;
    }
    .labelled {
      display: flex;
      align-items: center;
      gap: calc(2 * var(--step));
      min-height: var(--target);
      color: var(--accent-strong);
    }
  `,
})
export class InfoButton {
  readonly heading = input.required<string>();
  readonly infomes = input.required<string | undefined>();
  /** The heading stands beside the icon. */
  readonly isLabelled = input(false);

  private readonly navigator = inject(Navigator);

  protected show(tap: Event) {
    tap.stopPropagation();
    void this.navigator.openModal('InfoMessagePage', { heading: this.heading(), infomes: this.infomes() }, { sheet: true });
  }
}
