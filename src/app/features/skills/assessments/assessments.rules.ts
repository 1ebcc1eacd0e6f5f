import type { BehaviouralAssessment, TechnicalAssessment } from '@core/records/career';

export type Group = 'available' | 'invited';

export const testOf = (assessment: TechnicalAssessment) => assessment.availableAssessments?.at(0);

const numbered = <T>(entries: T[]) => entries.map((assessment, index) => ({ assessment, index }));

/** The two services count the other way round. An entry keeps its place in the whole list. */
export function groupOf(group: Group, technical: TechnicalAssessment[], behavioural: BehaviouralAssessment[]) {
  const [invitaionStatus, assessmentStatusFlag] = group === 'available' ? [0, 1] : [1, 0];
  const hasCompleted =
    technical.some(one => testOf(one)?.assessmentStatus?.pdfURL) || behavioural.some(one => one.assessmentInfo?.reportUrl);
  return {
    technical: numbered(technical).filter(({ assessment }) => Number(testOf(assessment)?.invitaionStatus) === invitaionStatus),
    behavioural: numbered(behavioural).filter(
      ({ assessment }) => Number(assessment.assessmentStatusFlag) === assessmentStatusFlag,
    ),
    showsNudge: group === 'available' && hasCompleted,
  };
}
