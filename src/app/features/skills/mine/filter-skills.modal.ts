import { Component, input, linkedSignal } from '@angular/core';
import { closer } from '@core/navigation/navigator';
import { toggled } from '@core/values/lists';
import { pageParts } from '@ui/page/page-parts';

@Component({
  selector: 'page-filter-skills-modal',
  imports: [pageParts],
  template: `
    <page-header title="Filter Skills" />
    <ion-content>
      <div class="page">
        <h2>{{ 'Skill type' | t }}</h2>
        <div class="card flush">
          @for (type of params().skillTypes; track type) {
            <div>
              <label class="row">
                <span class="grow">{{ type }}</span>
                <input type="checkbox" [checked]="selectedFilters().includes(type)" (change)="toggle(type)" />
              </label>
            </div>
          }
        </div>
      </div>
    </ion-content>
    <page-footer>
      <div class="line">
        <button class="button outline grow" type="button" (click)="closeWith()">{{ 'cancel' | t }}</button>
        <button class="button grow" type="button" (click)="closeWith(selectedFilters())">{{ 'Filter' | t }}</button>
      </div>
    </page-footer>
  `,
})
export class FilterSkillsModalPage {
  /** The types that are chosen, and all that there are. */
  readonly params = input.required<{ payload: string[]; skillTypes: string[] }>();
  readonly closeWith = closer<string[]>();

  protected readonly selectedFilters = linkedSignal(() => this.params().payload);

  protected toggle(type: string) {
    this.selectedFilters.update(types => toggled(types, type));
  }
}
