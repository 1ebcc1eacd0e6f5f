import {
  computed,
  inject,
  Injector,
  runInInjectionContext,
  signal,
  type Signal,
  untracked,
  type WritableSignal,
} from '@angular/core';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { Texts } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { listOf } from '@core/values/lists';
import { Drafts } from '@ui/forms/drafts';
import { GoalSettingProvider } from '../goal-setting.provider';
import { weightageVerdict, type Check } from './checks.rules';
import { placeOf, withScale, withSplit, withUnit } from './draft.rules';
import { fieldStates, type FieldStates } from './fields.rules';
import { chosenId, draftOf, once, unitKind, type FormContext, type KpiDraft, type UnitKind } from './kpi-draft';

/** What is wrong with a ruler takes a while to find, so its message waits. */
const lastingProblems = ['scaleLevelsUnique', 'valuesMandatory', 'invalidTargetRulerData'];

/** Call it while a page is created. What it gives opens forms, at any time. */
export function kpiFormOpener(): (context: FormContext) => KpiForm {
  const injector = inject(Injector);
  return context => runInInjectionContext(injector, () => new KpiForm(context));
}

/** A draft and what is done with it: the wizard, the update and the push are views of one of these. */
export class KpiForm {
  private readonly drafts = inject(Drafts);
  private readonly goalSettingProvider = inject(GoalSettingProvider);
  private readonly injector = inject(Injector);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly texts = inject(Texts);

  private readonly state: WritableSignal<KpiDraft>;
  readonly draft: Signal<KpiDraft>;
  readonly fields: Signal<FieldStates> = computed(() => fieldStates(this.draft(), this.context));
  readonly kind: Signal<UnitKind> = computed(() => unitKind(this.draft().uomUnit, this.context.scorecard));
  /** The levels, periods or groups of a choice are still on their way: the draft cannot be sent. */
  readonly isWaiting = signal(false);
  private keptAs = '';

  constructor(readonly context: FormContext) {
    this.state = signal(draftOf(context));
    this.draft = this.state.asReadonly();
  }

  /** What the user makes of it from now on comes back if the system ends the app. */
  keepAs(name: string) {
    this.keptAs = name;
    const opened = untracked(this.draft);
    const record = () => opened;
    const keep = () => this.drafts.keep(() => name, this.state, record);
    untracked(() => runInInjectionContext(this.injector, keep));
  }

  /** It has been sent, and its page may stay. */
  forget() {
    this.drafts.forget(this.keptAs);
  }

  set(changes: Partial<KpiDraft>) {
    this.state.update(draft => ({ ...draft, ...changes }));
  }

  change(rule: (draft: KpiDraft, context: FormContext) => KpiDraft) {
    this.state.update(draft => rule(draft, this.context));
  }

  async choosePerspective(id: number | null | undefined) {
    const { mode, scorecard } = this.context;
    const place = placeOf(this.draft(), id);
    if (mode === 'group' || mode === 'push') return this.set(place);

    const readGroups = async () => {
      const groupKpiList = listOf(await this.goalSettingProvider.getGroupKpis(scorecard.scorecardId, place.strategyId));
      // A group stands in one perspective.
      const isThere = groupKpiList.some(group => isSame(group.id, this.draft().groupId));
      this.set({ groupKpiList, ...(!isThere && { groupId: null }) });
    };
    // A KPI needs its perspective, and can do without a group. One that stands in a group stays there.
    const isInGroup = chosenId(this.draft().groupId) !== null;
    await this.choose(place, readGroups, isInGroup ? undefined : { groupKpiList: [], groupId: null });
  }

  chooseGroup(id: number | null | undefined) {
    const groupId = chosenId(id);
    this.set({ groupId });
    if (groupId !== null) this.tell('weightageOfObjectiveIsPartOfObjective', { lasting: true });
  }

  async chooseUnit(name: string) {
    this.change((draft, context) => withUnit(draft, name, context));
    const relative = this.draft().scales?.find(({ isAbsolute }) => !isAbsolute);
    // Days have no absolute scale.
    if (this.kind() === 'date' && this.draft().isAbsolute && relative) await this.chooseScale(relative.id);
  }

  chooseScale(id: number) {
    return this.choose({ masterScaleId: id }, async () => {
      const scale = await this.goalSettingProvider.getScaleDataById(id);
      if (scale?.scaleValues) this.change((draft, context) => withScale(draft, scale, context));
    });
  }

  async chooseFrequency(key: string) {
    if (key === once) return this.set({ frequencyKey: key });
    const scorecardId = this.draft().scorecardId ?? this.context.scorecard.scorecardId;
    await this.choose({ frequencyKey: key }, async () => {
      const periods = await this.goalSettingProvider.getApplicablePeriods(scorecardId, key);
      this.change((draft, context) => withSplit(draft, context, listOf(periods)));
    });
  }

  /** Tells the first thing that is wrong, if anything is. */
  passes(check: Check): boolean {
    const problem = check(this.draft(), this.context.scorecard);
    if (problem) this.tell(problem, { lasting: lastingProblems.includes(problem) });
    return !problem;
  }

  /** Tells what is wrong with the weightage, or asks when it is only unusual. */
  async isValidWeightage(options?: { allowsZero: boolean }): Promise<boolean> {
    const verdict = weightageVerdict(this.draft(), this.context.scorecard, options);
    if (verdict === 'ask') {
      const [title, message] = [this.texts.tv('editKPI'), this.texts.tv('weightageErrorMessage')];
      return this.reusableUtils.confirm({ title, message, no: 'Cancel', yes: 'okay' });
    }
    if (verdict !== 'ok') this.tell(verdict);
    return verdict === 'ok';
  }

  private tell(key: string, { lasting = false } = {}) {
    if (lasting) this.reusableUtils.showToastWithOk(this.texts.tv(key));
    else this.reusableUtils.showToast(this.texts.tv(key));
  }

  /** Where nothing else is said, a choice holds only if what belongs to it arrives. */
  private async choose(choice: Partial<KpiDraft>, load: () => Promise<void>, otherwise?: Partial<KpiDraft>) {
    const draft = this.draft();
    const before = Object.fromEntries(Object.keys(choice).map(field => [field, draft[field as keyof KpiDraft]]));
    this.set(choice);
    this.isWaiting.set(true);
    await this.reusableUtils.during(load).catch(() => this.set(otherwise ?? before));
    this.isWaiting.set(false);
  }
}
