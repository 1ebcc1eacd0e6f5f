import { Component, computed, inject, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { Scorecard } from '@core/records/scorecard';
import { Texts } from '@core/texts/texts';
import { blocksOf } from '@ui/kpi/kpi-list.rules';
import { GoalSettingProvider } from '../goal-setting.provider';
import type { Named } from '../goal.records';
import { chosenId, type KpiDraft } from './kpi-draft';
import type { KpiForm } from './kpi-form';
import { choicesOf, KpiSelect, noChoice, type Choice } from './kpi-select';

const linkable = (scorecard: Scorecard | undefined): Named[] =>
  blocksOf(scorecard?.perspectiveList)
    .flatMap(({ kpis }) => kpis)
    .flatMap(kpi => (kpi.isGroupKpi ? (kpi.childKpiList ?? []) : kpi))
    .map(({ kpiId, kpiName }) => ({ id: kpiId, name: plainText(kpiName) }));

/** Whether a KPI supports one of a supervisor, and which. */
@Component({
  selector: 'kpi-link',
  imports: [KpiSelect],
  host: { class: 'stack' },
  template: `
    @let draft = form().draft();
    @if (form().context.showTypeDropDown ?? true) {
      <kpi-select controlId="kpiType" label="type" [choices]="types()" [value]="draft.type" (chosen)="chooseType($event)" />
    }
    @if (draft.type === 'supporting' && scorecards().length) {
      <kpi-select
        controlId="supervisorScorecard"
        label="selectSupervisorScorecard"
        [mandatory]="true"
        [choices]="scorecardChoices()"
        [value]="draft.linkedSupScorecardId"
        (chosen)="chooseScorecard($event)"
      />
      @if (draft.linkedSupScorecardId) {
        <kpi-select
          controlId="supervisorKpi"
          label="selectSupervisorKpi"
          [mandatory]="true"
          [choices]="linkedKpis()"
          [value]="draft.linkedKpiId"
          (chosen)="chooseKpi($event)"
        />
      }
    }
  `,
})
export class KpiLink {
  readonly form = input.required<KpiForm>();

  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);

  protected readonly types = computed((): Choice<KpiDraft['type']>[] => [
    { value: 'individual', name: this.texts.t('Individual') },
    { value: 'supporting', name: this.texts.tv('support') },
  ]);
  protected readonly scorecards = computed(() =>
    (this.form().context.scorecard.supPublishScorecardList ?? []).flatMap(({ displayName, scorecardDetails }) =>
      choicesOf(scorecardDetails).map(({ value, name }) => ({ value, name: `${displayName} - ${name}` })),
    ),
  );
  protected readonly scorecardChoices = computed(() => [noChoice(this.texts.t('select')), ...this.scorecards()]);
  protected readonly linkedKpis = computed(() => [
    noChoice(this.texts.t('select')),
    ...choicesOf(this.form().draft().linkKpiList),
  ]);

  protected chooseType(type: KpiDraft['type']) {
    this.form().set(type === 'individual' ? { type, linkedKpiId: null } : { type });
  }

  protected async chooseScorecard(id: number) {
    const linkedSupScorecardId = chosenId(id);
    const read = () => this.goalSettingProvider.getSupervisorScorecard(id);
    const linkKpiList = linkedSupScorecardId === null ? [] : linkable(await this.reusableUtils.during(read));
    this.form().set({ linkedSupScorecardId, linkKpiList, linkedKpiId: null });
  }

  protected chooseKpi(id: number) {
    this.form().set({ linkedKpiId: chosenId(id) });
  }
}
