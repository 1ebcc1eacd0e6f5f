import { inject, Injectable } from '@angular/core';
import { DataAccess } from '@core/server/data-access';
import { peoplePaths as paths } from './people.paths';

@Injectable({ providedIn: 'root' })
export class ReviewDocumentProvider {
  private readonly dataAccess = inject(DataAccess);

  /** A review that HR uploaded as a document. */
  getDocument(threadId: number) {
    return this.dataAccess.getBlob(paths.reviewDocument, { threadId });
  }
}
