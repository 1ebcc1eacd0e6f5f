import { Component, computed, inject, input, linkedSignal, viewChild } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { hubChanges } from '@core/navigation/hub-changes';
import { Navigator } from '@core/navigation/navigator';
import type { FormField } from '@core/records/form-field';
import { unlessEmpty } from '@core/server/failure';
import { Texts } from '@core/texts/texts';
import { TemplateForm } from '@ui/forms/template-form';
import { pageParts } from '@ui/page/page-parts';
import { NomineeRow } from './nominee-row';
import { SuccessionPlanningProvider } from './succession-planning.provider';
import { degrees, type NominationDetails, type NominationPosition, type Nominee, periods } from './succession.operations';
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

  protected readonly navigator = inject(Navigator);
  private readonly tellHub = hubChanges();
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly successionPlanningProvider = inject(SuccessionPlanningProvider);
  private readonly texts = inject(Texts);
  private readonly form = viewChild(TemplateForm);

  protected readonly nominee = latest(this.params, ({ pos, emp }) =>
    this.successionPlanningProvider.ask('getNomineeDetails', { nomineeId: emp.id, positionId: pos.id }).then(unlessEmpty),
  );
  protected readonly details = linkedSignal((): NominationDetails => ({
    period: periods[0],
    ...this.nominee.value()?.details,
  }));
  protected readonly isFormEditable = computed(
    () => this.params().mode !== 'view' && this.params().pos.nominationStatus !== 'Closed' && !!this.nominee.value(),
  );

  protected readonly fields = computed((): FormField[] => {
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

  protected async saveNomination() {
    if (!this.form()?.isComplete()) return;
    const { pos, emp, supId } = this.params();
    const { readiness, period, comments } = this.details();
    const nomination = { empId: supId, positionId: pos.id, nomineeId: emp.id, readiness, period, comments };
    await this.reusableUtils.during(() => this.successionPlanningProvider.ask('saveNomination', nomination).then(unlessEmpty));
    this.tellHub();
    this.reusableUtils.showToast('nominationSaved', { name: emp.empDisplayName });
    await this.navigator.pop();
  }
}
