import { Component, computed, inject, input, viewChild } from '@angular/core';
import { latest } from '@core/lists/latest';
import { leaver } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import type { FormField } from '@core/records/form-field';
import { draftFrom } from '@core/records/stored-record';
import { Texts } from '@core/texts/texts';
import { Drafts } from '@ui/forms/drafts';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { NomineeRow } from './nominee-row';
import { SuccessionPlanningProvider } from './succession-planning.provider';
import { degrees, type NominationDetails, type NominationPosition, type Nominee, periods } from './succession.operations';
import { nominationOf } from './succession.rules';
import { TalentHistory } from './talent-history';

/** One nominee of a position: how soon they would be ready, and how they have been rated. */
@Component({
  selector: 'page-sp-nominee-details',
  imports: [pageParts, NomineeRow, TalentHistory, TemplateForm],
  templateUrl: './nominee-details.page.html',
  styles: `
    template-form.card {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
    }
    template-form ::ng-deep [data-field='comments'] {
      grid-column: span 2;
    }
  `,
})
export class SpNomineeDetailsPage {
  readonly params = input.required<{ pos: NominationPosition; emp: Nominee; mode: 'view' | 'edit'; supId: number }>();

  protected readonly leave = leaver();
  private readonly successionPlanningProvider = inject(SuccessionPlanningProvider);
  private readonly texts = inject(Texts);
  private readonly form = viewChild(TemplateForm);

  protected readonly nominee = latest(
    this.params,
    ({ pos, emp }) => this.successionPlanningProvider.getNominee(emp.id, pos.id),
    returns(),
  );
  private readonly stored = computed(() => this.nominee.value()?.details);
  private readonly nomination = draftFrom(this.stored, nominationOf);
  protected readonly details = computed((): NominationDetails => {
    const { readyIn, comments } = this.nomination();
    return { ...this.stored(), ...readyIn, comments };
  });
  protected readonly isFormEditable = computed(
    () => this.params().mode !== 'view' && this.params().pos.nominationStatus !== 'Closed' && !!this.nominee.value(),
  );

  protected readonly fields = computed((): FormField<keyof NominationDetails>[] => {
    const isDisabled = !this.isFormEditable();
    const menuOf = (values: readonly string[]) => values.map(value => ({ value, name: this.texts.t(value) }));
    return [
      { fieldName: 'flightRisk', fieldType: 'list', menu: menuOf(degrees), isDisabled: true },
      { fieldName: 'mobility', fieldType: 'list', menu: menuOf(degrees), isDisabled: true },
      { fieldName: 'readiness', title: 'readyIn', fieldType: 'number', isMandatory: !isDisabled, isDisabled },
      { fieldName: 'period', fieldType: 'list', menu: menuOf(periods), isMandatory: !isDisabled, isDisabled },
      { fieldName: 'comments', fieldType: 'textarea', isDisabled },
    ];
  });

  constructor() {
    const record = () => this.nominee.value() && nominationOf(this.stored());
    inject(Drafts).keep(() => this.keptAs(), this.nomination, record);
  }

  protected edit(details: NominationDetails) {
    this.nomination.set(nominationOf(details));
  }

  protected async saveNomination() {
    if (!this.form()?.isComplete()) return;
    const { pos, emp, supId } = this.params();
    const send = () =>
      this.successionPlanningProvider.saveNomination(supId, pos.id, emp.id, stored => {
        const { readyIn, comments } = this.nomination.over(stored);
        return { ...readyIn, comments };
      });
    await this.leave.after(send, { tellHub: true, toast: 'nominationSaved', values: { name: emp.empDisplayName } });
  }

  private keptAs() {
    const { pos, emp } = this.params();
    return this.isFormEditable() ? `nomination ${pos.id} ${emp.id}` : undefined;
  }
}
