import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { addIcons } from '@core/ionic';
import { add } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { leaver, Navigator } from '@core/navigation/navigator';
import type { Person } from '@core/records/people';
import { idsOf } from '@core/values/lists';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { Drafts } from '@ui/forms/drafts';
import { changeOf } from '@ui/forms/drafts.rules';
import { FormFieldControl } from '@ui/forms/form-field';
import { FormRow, TemplateForm } from '@ui/forms/template-form';
import { PillList } from '@ui/lists/pill-list';
import { PlaceField } from '@ui/map/place-field';
import { pageParts } from '@ui/page/page-parts';
import { Markup } from '@ui/text/markup';
import { CoachinProvider } from '../coachin.provider';
import type { CoachInRole, CoachInTemplate, SelectedDetails } from '../coaching.records';
import { endsAfterStart, freshDraft, lacksPlaceName, type TalkDraft, talkFields, toCoachIn } from './coach-in.rules';

addIcons({ add });

interface CoachInParams {
  coachInTemplate: CoachInTemplate;
  selectedDetails: SelectedDetails;
  cochinType: CoachInRole;
}

/** The second step of a coach-in: what it is about, when and where. */
@Component({
  selector: 'coach-in-edit-details',
  imports: [pageParts, FormFieldControl, FormRow, Markup, MixpanelListener, PillList, PlaceField, TemplateForm],
  templateUrl: './coach-in-edit-details.page.html',
})
export class CoachInEditDetails {
  readonly params = input.required<CoachInParams>();

  private readonly coachinProvider = inject(CoachinProvider);
  private readonly leave = leaver();
  private readonly navigator = inject(Navigator);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly form = viewChild.required(TemplateForm);

  protected readonly fields = computed(() => talkFields(this.params().coachInTemplate?.fields, Date.now()));
  protected readonly check = (draft: TalkDraft) => lacksPlaceName(this.fields(), draft);
  private readonly opened = computed(() => freshDraft(this.params().selectedDetails, Date.now()));
  /** Kept apart from what the clock has filled in: that is another time when the form is opened again. */
  private readonly typed = signal<Partial<TalkDraft>>({});
  protected readonly draft = computed((): TalkDraft => ({ ...this.opened(), ...this.typed() }));

  constructor() {
    const name = () => {
      const { cochinType, selectedDetails } = this.params();
      return `coach-in as ${cochinType} with ${idsOf(selectedDetails.selectedEmployeeDetails)}`;
    };
    inject(Drafts).keep(name, this.typed);
    this.navigator.onBack(() => void (this.hasInput() ? this.cancelSubmission() : this.leave()));
  }

  protected readonly namesOf = (people: Person[]) => people.map(({ displayName }) => plainText(displayName));

  protected change(values: Partial<TalkDraft>) {
    this.typed.set(changeOf(this.opened(), { ...this.draft(), ...values }).to);
  }

  protected async addCC() {
    const { employeeIds: selectedEmployeeDetails, ccEmployeeIds: selectedCCDetails } = this.draft();
    const selectedDetails = { selectedEmployeeDetails, selectedCCDetails };
    const ccEmployeeIds = await this.navigator.openModal('CoachInSelectCC', { selectedDetails });
    if (ccEmployeeIds) this.change({ ccEmployeeIds });
  }

  protected async removeData(person: Person) {
    if (!(await this.reusableUtils.confirm({ title: 'delete', no: 'Cancel' }))) return;
    this.change({ ccEmployeeIds: this.draft().ccEmployeeIds.filter(other => other !== person) });
  }

  protected async cancelSubmission() {
    const question = { title: 'cancel', message: 'doWantToGoBack', yes: 'yes', no: 'no' };
    if (await this.reusableUtils.confirm(question)) await this.leave();
  }

  protected async checkForValidationsAndSubmit() {
    if (!this.form().isComplete()) return this.reusableUtils.alert('editDetails', 'taskRequiredFeilds', 'Ok');
    if (!endsAfterStart(this.draft())) return this.reusableUtils.showToastWithOk('endTimeGreater');
    const talk = toCoachIn(this.fields(), this.draft(), this.params().cochinType);
    await this.leave.after(() => this.coachinProvider.submitCoachIn(talk), {}, { with: ['SelectEmployee'], tab: 'home' });
  }

  private hasInput() {
    const draft = this.draft();
    const hasText = this.fields().some(({ fieldName, fieldType }) => fieldType === 'textarea' && draft[fieldName]);
    return hasText || draft.attachmentList.length > 0;
  }
}
