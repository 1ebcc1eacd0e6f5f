import { inject, Injectable } from '@angular/core';
import type { Attachment, FileContent } from '@core/records/attachment';
import { DataAccess } from '@core/server/data-access';
import { Failure } from '@core/server/failure';
import { checkInPaths as paths } from './check-in.paths';
import type {
  ActiveOpenCheckIn,
  CheckInHistoryPage,
  CheckInOptions,
  CheckInReviewInfo,
  CheckInReviewOwner,
  CheckInReviewSubmission,
  CheckInSubmission,
  PublishedCheckIn,
} from './check-in.records';

/** Gives a no on as well. Nothing and mere words are no verdict: whoever reads them as one loses what was typed. */
function unlessNone<T>(verdict: T): T {
  if (!verdict || typeof verdict !== 'object') throw new Failure(200);
  return verdict;
}

@Injectable({ providedIn: 'root' })
export class CheckInProvider {
  private readonly dataAccess = inject(DataAccess);

  getActiveOpenCheckin() {
    return this.dataAccess.noOfflineGet<ActiveOpenCheckIn | null>(paths.activeOpen);
  }

  openCheckin(ownerId: number, programId?: number) {
    return this.dataAccess.noOfflineGet<CheckInOptions | null>(paths.open, { ownerId, programId });
  }

  getToDoTemplate(threadGroupId: number | undefined, isPush: boolean) {
    return this.dataAccess.noOfflineGet<CheckInOptions | null>(paths.todo, { threadGroupId, isPush });
  }

  getOpenCheckinHistory(employeeId: number | undefined, page: number, year?: number) {
    return this.dataAccess.noOfflineGet<CheckInHistoryPage | null>(paths.history, { employeeId, page, year });
  }

  saveToDoCheckin(submission: CheckInSubmission, checkinsId: number, ratings: number) {
    return this.dataAccess
      .postForVerdict<{ success: boolean }>(paths.save, submission, { checkinsId, ratings })
      .then(unlessNone);
  }

  /** No success: there has been one today already. */
  submitToDoCheckin(
    submission: CheckInSubmission,
    about: { checkinsId: number; ratings: number; isTeamOpenCheckin: boolean; threadGroupId?: number },
  ) {
    return this.dataAccess.postForVerdict<{ success: boolean }>(paths.submit, submission, about).then(unlessNone);
  }

  getReviewDetails(threadGroupId: number, isPush: boolean) {
    return this.dataAccess.noOfflineGet<CheckInReviewOwner[] | null>(paths.reviews, { threadGroupId, isPush });
  }

  getReviewComments(threadId: number) {
    return this.dataAccess.noOfflineGet<CheckInReviewInfo | null>(paths.reviewInfo, { threadId });
  }

  submitReview(review: CheckInReviewSubmission, threadGroupId?: number) {
    return this.dataAccess.post(paths.review, review, { threadGroupId });
  }

  getPublished(checkinsId: number | undefined) {
    return this.dataAccess.noOfflineGet<PublishedCheckIn | null>(paths.published, { checkinsId });
  }

  getAttachment({ id }: Attachment) {
    return this.dataAccess.noOfflineGet<FileContent>(paths.attachment, { id });
  }
}
