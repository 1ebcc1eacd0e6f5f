import type {
  CascadeType,
  CompetencySkill,
  KpiType,
  ScorecardState,
  SkillType,
  TargetType,
} from '../../src/app/core/records/scorecard';
import type { ScaleLevel, TargetPeriod } from '../../src/app/features/goals/goal.records';
import type { KeptFile } from '../shared/files';
import type { SamplePerson } from '../shared/people';
import { found, state, type World } from '../shared/world';
import type { GoalProgram } from './catalogue';

/** What was reached in one period: a number, a day or words. `null` is "not available". */
export interface Actual {
  id: number;
  value: number | string | null;
  document?: KeptFile;
}

/** What the forms say of a KPI. */
export interface KpiFields {
  kpiName: string;
  description?: string;
  kpiType: KpiType;
  /** A share of the sheet; for the child of a group, a share of that. */
  weightage: number;
  isZeroWeightageKpi?: boolean;
  privateKpi?: boolean;
  isSystemKpi?: boolean;
  isGroupKpi?: boolean;
  groupId?: number | null;
  strategyId?: number | null;
  secStrategyList?: number[] | null;
  /** Id of the unit. */
  uom?: number;
  frequencyKey?: string;
  target?: string;
  textTarget?: string;
  isTextKpi?: boolean;
  targetAddsUp?: boolean;
  targetDataList?: TargetPeriod[];
  masterScaleId?: number | null;
  scaleData?: ScaleLevel[];
  basisOfScoring?: string;
  cascadeType?: CascadeType;
  /** The supervisor's KPI that this one owns, shares or supports. */
  parentKpiId?: number | null;
  isPushed?: boolean;
  isReset?: boolean;
}

export interface StoredKpi extends KpiFields {
  id: number;
  decision?: 'APPROVED' | 'REJECTED';
  /** Why the approver sent it back. */
  rejection?: string;
  /** What was changed after somebody had decided on it. */
  edits: string[];
  /** By period. */
  actuals: Map<number, Actual>;
  targetType?: TargetType;
}

/** `returned`: the verifier has sent it back to the approver. */
export type Stage = 'setting' | 'sentBack' | 'submitted' | 'returned' | 'approved' | 'published';

export interface Sheet {
  id: number;
  owner: SamplePerson;
  program: GoalProgram;
  stage: Stage;
  /** Where the review of a published sheet stands, once it has begun. */
  reviewState?: ScorecardState;
  /** Groups and their children side by side. */
  kpis: StoredKpi[];
  skills: (CompetencySkill & { type: SkillType })[];
  /** Oldest first. The status is a text key. */
  history: { by: SamplePerson; status: string; on: number; comments?: string }[];
  submittedOn?: number;
  /** The news of its publication. */
  threadId?: number;
}

/** Everybody's scorecards. */
class Goals {
  readonly sheets: Sheet[] = [];

  constructor(private readonly world: World) {}

  sheet(id: number | string): Sheet {
    return found(
      this.sheets.find(sheet => sheet.id === Number(id)),
      'This goal sheet is no longer there',
    );
  }

  sheetsOf(person: SamplePerson): Sheet[] {
    return this.sheets.filter(({ owner }) => owner.id === person.id);
  }

  /** A KPI and the sheet that it stands on. */
  kpi(id: number | string): { kpi: StoredKpi; sheet: Sheet } {
    const isIt = (kpi: StoredKpi) => kpi.id === Number(id);
    const sheet = found(
      this.sheets.find(({ kpis }) => kpis.some(isIt)),
      'This KPI is no longer there',
    );
    return { sheet, kpi: sheet.kpis.find(isIt)! };
  }

  /** The KPIs of subordinates that hang on this one. */
  takenFrom(parent: StoredKpi): StoredKpi[] {
    return this.sheets.flatMap(({ kpis }) => kpis.filter(({ parentKpiId }) => parentKpiId === parent.id));
  }

  addKpi(sheet: Sheet, fields: KpiFields): StoredKpi {
    const kpi: StoredKpi = { cascadeType: 'Individual', ...fields, id: this.world.newId(), edits: [], actuals: new Map() };
    sheet.kpis.push(kpi);
    return kpi;
  }

  /** What has been decided on a KPI does not hold for the changed one. */
  changeKpi(kpi: StoredKpi, fields: Partial<KpiFields>, by: SamplePerson) {
    const told = { kpiName: 'name', weightage: 'weightage', target: 'target' } as const;
    const changes = (Object.keys(told) as (keyof typeof told)[])
      .filter(field => field in fields && fields[field] !== kpi[field])
      .map(field => `${by.displayName} changed the ${told[field]} from ${kpi[field]} to ${fields[field]}.`);
    if (kpi.decision || kpi.edits.length)
      kpi.edits.push(...(changes.length ? changes : [`${by.displayName} changed the details.`]));
    Object.assign(kpi, fields, { decision: undefined, rejection: undefined });
  }

  /** A group takes its children with it. What hung on any of them stands alone from now on. */
  removeKpi(sheet: Sheet, kpi: StoredKpi) {
    const gone = [kpi, ...childrenOf(sheet, kpi)];
    for (const taken of gone.flatMap(one => this.takenFrom(one)))
      Object.assign(taken, { parentKpiId: null, cascadeType: 'Individual', isPushed: false, isReset: true });
    sheet.kpis = sheet.kpis.filter(one => !gone.includes(one));
  }
}

export const goals = state(world => new Goals(world));

export const childrenOf = (sheet: Sheet, group: StoredKpi) => sheet.kpis.filter(({ groupId }) => groupId === group.id);

/** Those that stand in no group. */
export const topKpis = (sheet: Sheet) => sheet.kpis.filter(({ groupId }) => !groupId);

export const isWithOwner = ({ stage }: Sheet) => stage === 'setting' || stage === 'sentBack';
export const isWithApprover = ({ stage }: Sheet) => stage === 'submitted' || stage === 'returned';
