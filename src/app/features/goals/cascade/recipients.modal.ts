import { Component, computed, inject, input, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { closer } from '@core/navigation/navigator';
import { InReach } from '@ui/lists/in-reach';
import { pageParts } from '@ui/page/page-parts';
import { PersonRow } from '@ui/people/person-row';
import type { PushSubordinate } from '../goal.records';
import { asPerson, without } from './push.rules';

/** Ticks those who are to get a KPI, among those who are not chosen yet. */
@Component({
  selector: 'push-kpi-step-two-modal',
  imports: [pageParts, InReach, PersonRow],
  template: `
    <page-header title="chooseRecipient"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <list-state text="noResult" [state]="rows().length ? 'ready' : 'empty'" />
        @if (rows().length) {
          <label class="card flush row">
            <span class="grow strong">{{ 'selectAll' | t }}</span>
            <input type="checkbox" [checked]="selectAll()" (change)="ticked.set(selectAll() ? [] : rows())" />
          </label>
          <ul #near="inReach" class="card flush" [inReach]="rows()">
            @for (person of near.rows(); track person.employeeId) {
              <li>
                <label>
                  <person-row [person]="person">
                    <input type="checkbox" [checked]="ticked().includes(person)" (change)="onEmployee(person)" />
                  </person-row>
                </label>
              </li>
            }
          </ul>
        }
      </div>
    </ion-content>
    <page-footer>
      <button class="button" type="button" (click)="add()">{{ 'add' | t }}</button>
    </page-footer>
  `,
  styles: `
    label.card {
      display: flex;
      padding-inline: calc(4 * var(--step));
    }
    li + li {
      border-top: 1px solid var(--line);
    }
  `,
})
export class PushKpiStepTwoModal {
  readonly params = input.required<{ subOrdinateData: PushSubordinate[]; selectedEmployees: PushSubordinate[] }>();
  readonly closeWith = closer<{ selectedEmployees: PushSubordinate[] }>();

  private readonly reusableUtils = inject(ReusableUtils);

  protected readonly rows = computed(() =>
    without(this.params().subOrdinateData, this.params().selectedEmployees).map(asPerson),
  );
  protected readonly ticked = signal<PushSubordinate[]>([]);
  protected readonly selectAll = computed(() => this.ticked().length === this.rows().length);

  protected onEmployee(person: PushSubordinate) {
    this.ticked.update(people => (people.includes(person) ? without(people, [person]) : [...people, person]));
  }

  protected add() {
    const selectedEmployees = [...this.params().selectedEmployees, ...this.ticked()];
    if (selectedEmployees.length) void this.closeWith({ selectedEmployees });
    else this.reusableUtils.showToastWithOk('selectAtleastOneEmployee');
  }
}
