import { Component, computed, ElementRef, inject, input, linkedSignal, output } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { star, starOutline } from 'ionicons/icons';
import { tellInput } from '@core/navigation/page-marks';
import { TextPipe } from '@core/texts/texts';
import { takeArrow } from '../forms/arrow-keys';

addIcons({ star, starOutline });

/** A rating in stars. Whoever shows it keeps the value; the bar only tells which star was tapped. */
@Component({
  selector: 'star-bar',
  imports: [IonIcon, TextPipe],
  template: `
    @let stars = 'starsOf' | t: { rate: rating(), count: rangeLength() };
    <span
      [attr.tabindex]="canEdit() ? 0 : null"
      [attr.role]="canEdit() ? 'slider' : 'img'"
      [attr.aria-label]="(canEdit() && question()) || stars"
      [attr.aria-valuetext]="canEdit() ? stars : null"
      [attr.aria-valuenow]="canEdit() ? rating() : null"
      [attr.aria-valuemin]="canEdit() ? 0 : null"
      [attr.aria-valuemax]="canEdit() ? rangeLength() : null"
      (keydown)="step($event)"
    >
      @for (place of range(); track place) {
        <ion-icon
          [id]="'starBar_' + place"
          [name]="place < rating() ? 'star' : 'star-outline'"
          [class.filled]="place < rating()"
          [attr.role]="canEdit() ? 'img' : null"
          [attr.aria-label]="'star' | t"
          (click)="rateTo(place + 1)"
        />
      }
    </span>
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
    }
    span {
      display: inline-flex;
      flex-wrap: wrap;
      gap: 14px;
      justify-content: center;
    }
    ion-icon {
      position: relative;
      width: 30px;
      color: var(--text-soft);
      font-size: 25px;
    }
    .filled {
      color: var(--warning);
    }
    /* A finger hits a star in the room around it too. */
    ion-icon::after {
      position: absolute;
      inset: -10px -7px;
      content: '';
    }
  `,
})
export class StarBar {
  readonly rate = input<number | null>();
  readonly rangeLength = input(5);
  readonly canEdit = input(false);
  /** What the stars answer, for those who only hear them. */
  readonly question = input<string>();
  /** Number of the star, from 1. */
  readonly rateChange = output<number>();

  private readonly element: Element = inject(ElementRef).nativeElement;
  protected readonly rating = linkedSignal(() => Number(this.rate() ?? 0));
  protected readonly range = computed(() => Array.from({ length: this.rangeLength() }, (_, place) => place));

  protected rateTo(rating: number) {
    if (!this.canEdit() || rating < 1 || rating > this.rangeLength()) return;
    this.rating.set(rating);
    tellInput(this.element);
    this.rateChange.emit(rating);
  }

  protected step(event: KeyboardEvent) {
    const arrow = takeArrow(event);
    const onward = document.dir === 'rtl' ? -1 : 1;
    if (arrow) this.rateTo(this.rating() + arrow.x * onward - arrow.y);
  }
}
