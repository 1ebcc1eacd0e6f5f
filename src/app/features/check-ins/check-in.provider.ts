import { inject, Injectable } from '@angular/core';
import type { Attachment } from '@core/records/attachment';
import { changeStored } from '@core/records/stored-record';
import { DataAccess } from '@core/server/data-access';
import { accepted, Failure, unlessArrived } from '@core/server/failure';
import type { Done } from '@core/server/path';
import { isSame } from '@core/values/likeness';
import { checkInPaths as paths } from './check-in.paths';
import type { CheckInOptions, CheckInReviewSubmission, WrittenCheckIn } from './check-in.records';

/** Nothing and mere words are no verdict: whoever reads them as one loses what was typed. */
function isDone(verdict: Done | null): boolean {
  if (!verdict || typeof verdict !== 'object') throw new Failure(200);
  return accepted(verdict);
}

type Stored = Promise<CheckInOptions | null | undefined>;
type Write = (stored: CheckInOptions) => WrittenCheckIn;

@Injectable({ providedIn: 'root' })
export class CheckInProvider {
  private readonly dataAccess = inject(DataAccess);

  getActiveOpenCheckin() {
    return this.dataAccess.noOfflineGet(paths.activeOpen);
  }

  openCheckin(ownerId: number, programId?: number) {
    return this.dataAccess.getRecord(paths.open, { ownerId, programId });
  }

  getToDoTemplate(threadGroupId: number, isPush: boolean) {
    return this.dataAccess.getRecord(paths.todo, { threadGroupId, isPush });
  }

  getOpenCheckinHistory(employeeId: number | undefined, page: number, year?: number) {
    return this.dataAccess.noOfflineGet(paths.history, { employeeId, page, year });
  }

  /** Like `submitToDoCheckin`, it takes the check-in as it is read just before, and says whether it was done. */
  saveToDoCheckin(stored: Stored, write: Write) {
    return changeStored(stored, write, ({ submission, ...about }) =>
      this.dataAccess.post(paths.save, submission, about).then(isDone),
    );
  }

  /** Not done: there has been one today already. */
  submitToDoCheckin(stored: Stored, write: Write, to: { isTeamOpenCheckin: boolean; threadGroupId?: number }) {
    return changeStored(stored, write, ({ submission, ...about }) =>
      this.dataAccess.post(paths.submit, submission, { ...about, ...to }).then(isDone),
    );
  }

  getReviewDetails(threadGroupId: number, isPush: boolean) {
    return this.dataAccess.noOfflineGet(paths.reviews, { threadGroupId, isPush });
  }

  getReviewComments(threadId: number) {
    return this.dataAccess.noOfflineGet(paths.reviewInfo, { threadId });
  }

  submitReview(review: CheckInReviewSubmission, threadGroupId?: number) {
    const isDone = async () =>
      !!threadGroupId &&
      !(await this.getReviewDetails(threadGroupId, false))?.some(({ checkinsId }) => isSame(checkinsId, review.checkInId));
    return this.dataAccess.post(paths.review, review, { threadGroupId }).catch(unlessArrived(isDone));
  }

  getPublished(checkinsId: number | undefined) {
    return this.dataAccess.getRecord(paths.published, { checkinsId });
  }

  getAttachment({ id }: Attachment) {
    return this.dataAccess.noOfflineGet(paths.attachment, { id });
  }
}
