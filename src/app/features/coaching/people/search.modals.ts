import { Component, computed, Directive, ElementRef, inject, input } from '@angular/core';
import { map } from 'rxjs';
import { onlyPage } from '@core/lists/page';
import { closer } from '@core/navigation/navigator';
import { StorageAccess } from '@core/storage/storage-access';
import { Texts } from '@core/texts/texts';
import type { PeopleQuestion } from '@ui/people/people';
import { PeopleChoice } from '@ui/people/people-choice';
import type { PeopleSource, Selection } from '@ui/people/selection.rules';
import { CoachinProvider } from '../coachin.provider';
import type { SelectedDetails } from '../coaching.records';

const template = '<people-choice [question]="question()" (done)="addEmployee($event)" />';

/** Adds one person to one of the two lists. Whoever is in either is not offered. */
@Directive()
abstract class CoachInSearch {
  readonly params = input.required<{ selectedDetails: SelectedDetails }>();

  readonly closeWith = closer<{ selectedDetails: SelectedDetails }>();
  private readonly coachinProvider = inject(CoachinProvider);
  private readonly storageAccess = inject(StorageAccess);
  private readonly texts = inject(Texts);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  protected abstract readonly list: keyof SelectedDetails;
  protected abstract readonly title: string;

  private readonly source: PeopleSource = {
    key: 'employees',
    label: 'employees',
    invitation: 'coachInSearch',
    load: search =>
      this.coachinProvider
        .searchEmployee(search)
        .pipe(
          map(found =>
            onlyPage(
              found?.map(person =>
                person?.isSupervisor && this.list === 'selectedEmployeeDetails'
                  ? { ...person, designation: this.texts.t('supervisor') }
                  : person,
              ),
            ),
          ),
        ),
    ids: (_, index) => ({ picture: `coachinEditSelEmpImgIcon_${index}`, name: `coachinEditSelEmpName_${index}` }),
  };

  protected readonly question = computed((): PeopleQuestion => {
    const { selectedEmployeeDetails, selectedCCDetails } = this.params().selectedDetails;
    const hidden = [...selectedEmployeeDetails, ...selectedCCDetails].map(({ id }) => id);
    return { title: this.title, sources: [this.source], one: true, hidden };
  });

  ionViewDidEnter() {
    this.element.querySelector('input')?.focus();
  }

  protected async addEmployee({ people }: Selection) {
    const before = this.params().selectedDetails;
    const selectedDetails = { ...before, [this.list]: [...before[this.list], ...people] };
    await this.storageAccess.setValue('selectedDetails', selectedDetails);
    await this.closeWith({ selectedDetails });
  }
}

@Component({ selector: 'coach-in-edit-select-emp', imports: [PeopleChoice], template })
export class CoachInEditSelectEmp extends CoachInSearch {
  protected readonly list = 'selectedEmployeeDetails';
  protected readonly title = 'coachInWithWhom';
}

@Component({ selector: 'coach-in-edit-select-cc', imports: [PeopleChoice], template })
export class CoachInEditSelectCC extends CoachInSearch {
  protected readonly list = 'selectedCCDetails';
  protected readonly title = 'labelCC';
}
