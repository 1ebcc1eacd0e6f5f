import type { Attachment } from '@core/records/attachment';
import type { Kpi } from '@core/records/scorecard';

/** Whom a supervisor wants to hear, and on what. */
export interface FeedbackRequest {
  kpiIdList: number[];
  employeeIdList: number[];
  reviewHistoryId: number;
}

/** The KPIs of one employee that wait for the user's feedback. */
export interface KpisForFeedback {
  kpiDataList?: Kpi[];
  /** The first day on which an initiative can have been done. */
  startDate?: string;
}

/** A feedback as the employee reads it. */
export interface SubmittedKpiFeedback extends KpisForFeedback {
  rating?: number;
  actual?: number | string | null;
  comments?: string | null;
  docId?: number | null;
  fileName?: string | null;
}

export interface KpiFeedbackBody {
  kpiId: number;
  employeeId: number;
  starRating: number | null;
  actual: string;
  comments: string | null;
  attachment: Attachment | null;
}
