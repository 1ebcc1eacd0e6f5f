/*
 * Requests the uploaded document of a review as a blob, by the id of its thread; each call makes a
 * new request.
 */
import { inject, Injectable } from '@angular/core';
import { DataAccess } from '@core/server/data-access';
import { performancePaths as paths } from '../performance.paths';

@Injectable({ providedIn: 'root' })
export class ReviewDocumentProvider {
  private readonly dataAccess = inject(DataAccess);

  /** A review that HR uploaded as a document. */
  getDocument(threadId: number) {
    return this.dataAccess.getBlob(paths.uploadedReview, { threadId });
  }
}
