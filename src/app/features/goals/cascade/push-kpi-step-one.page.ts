import { Component, computed, inject, input, signal } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import { Texts } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { pageParts } from '@ui/page/page-parts';
import { PeopleCard } from '@ui/people/people-card';
import type { PushSubordinate } from '../goal.records';
import { choicesOf, KpiSelect } from '../kpi-form/kpi-select';
import { PushChoice, type PushKpiParams } from './push-choice';
import { actionLabels, asPerson, mayGet, withRecipients, without } from './push.rules';

const firstRecipients = 3;

/** Who gets the KPI, and in which way. */
@Component({
  selector: 'push-kpi-step-one',
  imports: [pageParts, KpiSelect, PeopleCard],
  templateUrl: './push-kpi-step-one.page.html',
})
export class PushKpiStepOne {
  readonly params = input.required<PushKpiParams>();

  private readonly navigator = inject(Navigator);
  private readonly leave = leaver();
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);

  protected readonly choice = new PushChoice(this.params);
  protected readonly kpiName = computed(() => plainText(this.params().kpiInfo.kpiName));
  protected readonly programs = computed(() =>
    (this.choice.programDetails.value() ?? []).map(({ programName }, value) => ({ value, name: programName ?? '' })),
  );
  protected readonly scales = computed(() => choicesOf(this.choice.scaleList.value()));
  protected readonly modes = computed(() =>
    (['multi', 'single'] as const).map(value => ({ value, name: this.texts.t(value) })),
  );
  protected readonly types = computed(() =>
    this.choice.offered().map(value => ({ value, name: this.texts.tv(actionLabels[value]) })),
  );
  protected readonly subordinates = computed(() => this.choice.subordinates().map(asPerson));
  protected readonly recipients = computed(() => this.choice.selectedEmployee().map(asPerson));
  protected readonly rowsShown = signal(firstRecipients);
  protected readonly all = Infinity;

  constructor() {
    this.navigator.onBack(() => void this.askToLeave());
  }

  protected async addRecipients() {
    const selectedEmployees = this.choice.selectedEmployee();
    const subOrdinateData = this.choice.subordinates();
    const answer = await this.navigator.openModal('PushKpiStepTwoModal', { subOrdinateData, selectedEmployees });
    if (!answer) return;
    this.rowsShown.set(firstRecipients);
    this.choice.chooseRecipients(withRecipients(selectedEmployees, answer.selectedEmployees));
  }

  protected removeRecipient(person: PushSubordinate) {
    this.choice.chooseRecipients(without(this.choice.selectedEmployee(), [person]));
  }

  /** Once one subordinate has a type, the others show the one that they would start with. */
  protected typeOf({ employeeId }: PushSubordinate) {
    const [chosen] = this.choice.selectedEmployee();
    return chosen && (isSame(chosen.employeeId, employeeId) ? this.choice.selectedPushKpiType() : 'SUPPORT');
  }

  protected async pushTo(selectedEmployee: PushSubordinate) {
    const question = { selectedEmployee, kpiDetails: this.params().kpiInfo };
    const answer = await this.navigator.openModal('SelectCascadeModalPage', question, { sheet: true });
    if (!answer) return;
    this.choice.selectedPushKpiType.set(answer.cascadeType);
    this.choice.chooseRecipients([selectedEmployee]);
    await this.next();
  }

  protected async next() {
    const [subordinate, type, program] = [
      this.choice.selectedEmployee(),
      this.choice.selectedPushKpiType(),
      this.choice.program(),
    ];
    if (!program || !subordinate.length) return this.reusableUtils.showToastWithOk('pleaseSelectSubordinate');
    if (!type) return this.reusableUtils.showToastWithOk('pleaseSelectCascadeType');

    const cascadeType = subordinate.every(person => mayGet(person, type)) ? type : 'SUPPORT';
    if (cascadeType !== type) this.reusableUtils.showToastWithOk('convertedToSupport', { outlivesPage: true });
    this.choice.selectedPushKpiType.set(cascadeType);
    await this.navigator.push('PushKpiStepTwo', {
      kpiDetails: this.params().kpiInfo,
      scorecard: this.params().scorecard,
      scorecardIds: subordinate.map(({ scorecardId }) => scorecardId),
      cascadeType,
      programId: program.programId,
      selectedProgarmData: { ...program, masterScaleId: this.choice.masterScaleId() },
    });
  }

  private async askToLeave() {
    const question = { title: 'cancelConfirmation', message: this.texts.tv('pushKPICancelMsg'), no: 'No', yes: 'Confirm' };
    if (!this.choice.selectedEmployee().length || (await this.reusableUtils.confirm(question))) await this.leave();
  }
}
