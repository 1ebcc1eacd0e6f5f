import { computed, inject, linkedSignal, signal } from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { tellFailures } from '@core/messages/tell-failures';
import { latest } from '@core/lists/latest';
import { returns } from '@core/navigation/on-return';
import type { Kpi, Scorecard } from '@core/records/scorecard';
import { readTheSame } from '@core/values/likeness';
import { GoalSettingProvider } from '../goal-setting.provider';
import type { CascadeAction, PushSubordinate } from '../goal.records';
import { offeredActions, stillOffered } from './push.rules';

export interface PushKpiParams {
  superVisorScoreCardId: number;
  kpiInfo: Kpi;
  scorecard: Scorecard;
}

/** Who gets a KPI, in which program, on which scale and in which way. Make it while the page is made. */
export class PushChoice {
  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly reusableUtils = inject(ReusableUtils);

  readonly programDetails = latest(
    () => this.params(),
    ({ superVisorScoreCardId, kpiInfo }) =>
      this.goalSettingProvider.loadSubordinateDetails(superVisorScoreCardId, kpiInfo.kpiId),
    returns(),
  );
  readonly myIndex = signal(0);
  readonly program = computed(() => this.programDetails.value()?.[this.myIndex()], { equal: readTheSame });
  readonly subordinates = computed(() => this.program()?.subordinateDetails ?? []);

  readonly scaleList = latest(this.program, async program =>
    program?.masterScaleId ? this.goalSettingProvider.getScalesByProgramId(program.programId) : [],
  );
  readonly masterScaleId = linkedSignal(() => this.scaleList.value()?.[0]?.id ?? this.program()?.masterScaleId);
  private readonly subordinateScorecard = latest(this.program, async program => {
    const first = program?.masterScaleId ? program.subordinateDetails?.[0] : undefined;
    return first && this.goalSettingProvider.getSubordinatScorecard(first.scorecardId);
  });

  readonly selectionType = signal<'multi' | 'single'>('multi');
  /** Another program or mode starts with nobody. */
  readonly selectedEmployee = linkedSignal<{ people: PushSubordinate[]; choice: string }, PushSubordinate[]>({
    source: () => ({ people: this.subordinates(), choice: `${this.myIndex()} ${this.selectionType()}` }),
    computation: ({ people, choice }, before) => (choice === before?.source.choice ? stillOffered(before.value, people) : []),
  });
  readonly offered = computed(() => offeredActions(this.params().kpiInfo, this.subordinates()));
  /** Stays for as long as somebody can get the KPI in this way. */
  readonly selectedPushKpiType = linkedSignal<{ mode: string; offered: CascadeAction[] }, CascadeAction | undefined>({
    source: () => ({ mode: this.selectionType(), offered: this.offered() }),
    computation: ({ mode, offered }, before) => {
      const isOpen = mode === before?.source.mode && offered.some(action => action === before.value);
      return isOpen ? before.value : mode === 'multi' ? 'SUPPORT' : undefined;
    },
  });

  constructor(private readonly params: () => PushKpiParams) {
    tellFailures(() => this.scaleList.failure() ?? this.subordinateScorecard.failure());
  }

  chooseScale(id: number) {
    this.masterScaleId.set(id);
    this.tellScale();
  }

  chooseRecipients(people: PushSubordinate[]) {
    this.selectedEmployee.set(people);
    this.tellScale();
  }

  /** The server wants to hear of the scale whenever the choice changes. Its answer tells nothing. */
  private tellScale() {
    const { superVisorScoreCardId, kpiInfo } = this.params();
    const [programId, scaleId] = [this.subordinateScorecard.value()?.programId, this.masterScaleId()];
    if (!programId || !scaleId) return;
    this.goalSettingProvider
      .pushKpiSubordinateInfoByScale(superVisorScoreCardId, kpiInfo.kpiId, programId, scaleId)
      .catch(failure => this.reusableUtils.showHttpError(failure));
  }
}
