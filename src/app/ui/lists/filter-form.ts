import { Component, input, linkedSignal, output } from '@angular/core';
import { toggled } from '@core/values/lists';
import { pageParts } from '../page/page-parts';

/** A whole screen on which to tick what a list is to show. What goes inside stands above the ticks. */
@Component({
  selector: 'filter-form',
  imports: [pageParts],
  template: `
    <page-header [title]="heading()"><ng-content select="close-button" /></page-header>
    <ion-content>
      <div class="page">
        <ng-content />
        <div class="card flush">
          @for (option of options(); track option.value) {
            <label class="row">
              <span class="grow">{{ option.name | t }}</span>
              <input type="checkbox" [checked]="ticks().includes(option.value)" (change)="toggle(option.value)" />
            </label>
          }
        </div>
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="cancelled.emit(ticks())">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" (click)="applied.emit(ticks())">{{ submit() | t }}</button>
      </div>
    </page-footer>
  `,
  styles: ':host { display: contents; }',
})
export class FilterForm {
  /** Text keys. */
  readonly heading = input.required<string>();
  readonly submit = input('Filter');
  /** Their names are text keys. */
  readonly options = input.required<{ value: string; name: string }[]>();
  readonly ticked = input.required<string[]>();
  /** Both tell what is ticked by then. */
  readonly applied = output<string[]>();
  readonly cancelled = output<string[]>();

  protected readonly ticks = linkedSignal(this.ticked);

  protected toggle(value: string) {
    this.ticks.update(values => toggled(values, value));
  }
}
