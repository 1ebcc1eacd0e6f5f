import { Component, computed, input, output, signal } from '@angular/core';
import { addIcons } from '@core/ionic';
import { checkmark } from 'ionicons/icons';
import { closer } from '@core/navigation/navigator';
import { SearchField } from '@ui/lists/search-field';
import { pageParts } from '@ui/page/page-parts';
import type { DashboardMeta } from '../data/dashboard.records';
import type { pageSection } from '../data/section.records';
import { execHeader } from '../data/section.rules';

addIcons({ checkmark });

/** A list that typing narrows, and from which one is chosen. */
@Component({
  selector: 'name-search',
  imports: [pageParts, SearchField],
  template: `
    <page-header [title]="heading()"><close-button /></page-header>
    <ion-content>
      <div class="page">
        <search-field [(text)]="text" />
        @if (found().length) {
          <ul class="card flush">
            @for (entry of found(); track entry.id) {
              <li>
                <button
                  class="row"
                  type="button"
                  [attr.aria-current]="entry.id === currentId()"
                  (click)="chosen.emit(entry.id)"
                >
                  <span class="grow">{{ entry.name }}</span>
                  @if (entry.id === currentId()) {
                    <ion-icon name="checkmark" aria-hidden="true" />
                  }
                </button>
              </li>
            }
          </ul>
        } @else {
          <list-state state="empty" text="nothingOfThisName" />
        }
      </div>
    </ion-content>
  `,
  styles: ':host { display: contents }',
})
export class NameSearch {
  readonly heading = input.required<string>();
  readonly entries = input.required<{ id: number; name?: string }[]>();
  readonly currentId = input<number>();
  readonly chosen = output<number>();

  protected readonly text = signal('');
  protected readonly found = computed(() =>
    this.entries().filter(({ name }) => name?.toUpperCase().includes(this.text().trim().toUpperCase())),
  );
}

@Component({
  selector: 'dashboard-search-modal',
  imports: [NameSearch],
  template: `<name-search
    heading="searchDashboards"
    [entries]="params().sections"
    [currentId]="params().currentDashboardId"
    (chosen)="closeWith($event)"
  />`,
})
export class DashboardSearchModal {
  readonly params = input.required<{ sections: DashboardMeta[]; currentDashboardId?: number }>();
  readonly closeWith = closer<number>();
}

@Component({
  selector: 'section-list-modal',
  imports: [NameSearch],
  template: `<name-search heading="goToWidget" [entries]="sections()" (chosen)="closeWith($event)" />`,
})
export class SectionListModal {
  readonly params = input.required<{ sections: pageSection[] }>();
  readonly closeWith = closer<number>();

  protected readonly sections = computed(() =>
    this.params().sections.map(section => ({ id: section.id, name: execHeader(section, section.name ?? '') })),
  );
}
