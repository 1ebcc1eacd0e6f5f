import type { CompetencyCommentField, ReviewKpi } from '../../src/app/features/reviews/review.records';
import type { KeptFile } from '../shared/files';
import type { Actual, Sheet, StoredKpi } from '../goals/goals.state';
import type { SamplePerson } from '../shared/people';
import { found, state } from '../shared/world';
import type { Plan, Step } from './plans';
import type { Asked } from './questions';

export type Stage = 'self' | Step | 'done';

/** What has been said of one KPI. The employee's values are the actuals of the sheet itself. */
export interface Remarks {
  comments?: string;
  supComments?: string;
  verifierComments?: string;
  employeeQualitativeStatus?: string;
  supervisorQualitativeStatus?: string;
  supRatingLevel?: number;
  /** By period: what a reviewer has put in place of an actual. */
  corrected: Map<number, Actual['value']>;
  /** By period: the employee's own actual as they have sent it. Without one that of the goals is shown. */
  said: Map<number, Pick<ReviewKpi, 'originalScore' | 'textScoreEmp'>>;
  /** That of a system KPI, which has no actual of the employee's to go with. */
  document?: KeptFile;
}

export interface SkillRemarks extends Partial<Record<CompetencyCommentField, string>> {
  employeeRating?: number;
  supervisorRating?: number;
  document?: KeptFile;
}

/** One person's answers. Others see them once that person has passed the review on. */
export interface AnswerSheet {
  id: number;
  by: SamplePerson;
  asked: Asked;
  answers: Map<number, { comments?: string; optionId?: number }>;
  meetingDate: number;
  isHandedIn: boolean;
}

export interface KpiFeedback {
  id: number;
  kpi: StoredKpi;
  by: SamplePerson;
  rating: number;
  actual?: string;
  comments?: string;
  document?: KeptFile;
}

export interface Review {
  /** The app knows it as `reviewHistoryId`. */
  id: number;
  snapshotId: number;
  sheet: Sheet;
  plan: Plan;
  /** The last month that it looks at, as a period id. */
  month: number;
  isFinal: boolean;
  stage: Stage;
  /** Whose turn it is. */
  holder?: SamplePerson;
  /** Only while it is with the one who got it back. */
  sentBack?: { by: SamplePerson; /** Markup. */ comment: string };
  submittedOn?: number;
  /** Whoever has it now has saved something. */
  isTouched: boolean;
  /** By the id of the KPI, and of the employee's competency. */
  remarks: Map<number, Remarks>;
  skills: Map<number, SkillRemarks>;
  answerSheets: AnswerSheet[];
  /** The sheet as the employee left it, once the corrections have gone into the real one. */
  beforePublishing?: Sheet;
  /** The news of its publication. */
  threadId?: number;
  kpiFeedback: KpiFeedback[];
  satisfaction?: { satisfactionRating: number; comment: string; document?: KeptFile };
}

/** All reviews. A sheet has one at the most. */
class Reviews {
  readonly all: Review[] = [];

  by(key: 'id' | 'snapshotId', id: number | string): Review {
    return found(
      this.all.find(review => review[key] === Number(id)),
      'This review is no longer there',
    );
  }

  ofSheet(sheet: Sheet): Review | undefined {
    return this.all.find(review => review.sheet === sheet);
  }

  /** Newest first. */
  of(person: SamplePerson): Review[] {
    return this.all.filter(({ sheet }) => sheet.owner === person).sort((a, b) => b.month - a.month);
  }
}

export const reviews = state(() => new Reviews());

export function remarksOn({ remarks }: Review, kpi: StoredKpi): Remarks {
  if (!remarks.has(kpi.id)) remarks.set(kpi.id, { corrected: new Map(), said: new Map() });
  return remarks.get(kpi.id)!;
}

export function skillRemarks({ skills }: Review, employeeCompetencyId: number): SkillRemarks {
  if (!skills.has(employeeCompetencyId)) skills.set(employeeCompetencyId, {});
  return skills.get(employeeCompetencyId)!;
}

export const isPublished = ({ stage }: Review) => stage === 'acknowledgement' || stage === 'done';

/** The sheet with the employee's own actuals. */
export const ownSheetOf = (review: Review) => review.beforePublishing ?? review.sheet;

/** A copy of it with the reviewers' corrections, which is what scores are taken from. */
export function reviewedSheetOf(review: Review): Sheet {
  const kpis = ownSheetOf(review).kpis.map(kpi => {
    const actuals = new Map(kpi.actuals);
    for (const [periodId, value] of remarksOn(review, kpi).corrected)
      actuals.set(periodId, { id: periodId, ...actuals.get(periodId), value });
    return { ...kpi, actuals };
  });
  return { ...review.sheet, kpis };
}
