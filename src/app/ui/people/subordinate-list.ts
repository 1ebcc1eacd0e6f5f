import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, contentChild, input, model, output, signal, TemplateRef } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { chevronDown, chevronForward } from 'ionicons/icons';
import { writtenDay } from '@core/dates/days';
import { plainText } from '@core/display/display.rules';
import type { Person } from '@core/records/people';
import { ColonPipe, TextPipe } from '@core/texts/texts';
import { toggled } from '@core/values/lists';
import { InReach } from '../lists/in-reach';
import { ListState } from '../lists/list-state';
import { SearchField } from '../lists/search-field';
import { PersonRow } from './person-row';
import { grouped, matching } from './subordinates.rules';

addIcons({ chevronDown, chevronForward });

/** Somebody whose goals, review or feedback wait for the user. */
interface Subordinate extends Person {
  businessName?: string | null;
  scorecardId?: number;
  scorecardName?: string | null;
  threadId?: number | string;
  submissionDate?: number | string | null;
  valueUpdated?: boolean;
}

/** The people of one to-do, with a search. An `<ng-template let-row>` inside is shown at the end of each row. */
@Component({
  selector: 'subordinate-list',
  imports: [ColonPipe, InReach, IonIcon, ListState, NgTemplateOutlet, PersonRow, SearchField, TextPipe],
  host: { class: 'stack' },
  templateUrl: './subordinate-list.html',
  styleUrl: './subordinate-list.css',
})
export class SubordinateList<R extends Subordinate> {
  readonly rows = input.required<R[]>();
  /** Groups are closed at first, and give way to the matches of a search. */
  readonly groupBy = input<keyof R>();
  readonly numbersFirst = input(false);
  readonly searchIn = input<(keyof R)[]>(['displayName', 'empCode', 'businessName']);
  readonly hasSearch = input(true);
  /** Text key. */
  readonly searchLabel = input('searchEmpBusinessPlaceholder');
  readonly searchText = model('');
  readonly open = output<R>();

  protected readonly rowEnd = contentChild(TemplateRef);
  protected readonly opened = signal<string[]>([]);
  private readonly wanted = computed(() => (this.hasSearch() ? this.searchText() : ''));
  protected readonly found = computed(() => matching(this.rows(), this.searchIn(), this.wanted()));
  protected readonly groups = computed(() => {
    const field = this.groupBy();
    return field && !this.wanted().trim() ? grouped(this.rows(), field, this.numbersFirst()) : undefined;
  });

  protected toggle(name: string) {
    this.opened.update(names => toggled(names, name));
  }

  protected shown(row: R) {
    const [sheet, thread] = [`${row.scorecardId}_${row.employeeId}`, `${row.threadId}_${row.employeeId}`];
    return {
      job: plainText(row.designation),
      belongsTo: [row.scorecardName, row.businessName].map(plainText).filter(Boolean).join(' · '),
      submitted: writtenDay(row.submissionDate),
      ids: {
        row: `approveScorecardSeletEmp_${sheet}`,
        picture: `subordinateListImg_${thread}`,
        initials: `subordinateListIcon_${thread}`,
        name: `subordinateListName_${thread}`,
        second: `approveScorecardSeletEmpDesignation_${sheet}`,
        submitted: `_${sheet}`,
      },
    };
  }
}
