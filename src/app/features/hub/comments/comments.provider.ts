import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { DataAccess } from '@core/server/data-access';
import { commentsPaths as paths } from './comments.paths';

@Injectable({ providedIn: 'root' })
export class CommentsProvider {
  private readonly dataAccess = inject(DataAccess);

  /** Who can be tagged on a thread. */
  getUsers(searchKey: string, threadId: number) {
    return this.dataAccess.get(paths.tagUsers, { threadId, searchKey }).pipe(map(({ data }) => data));
  }

  async getAllMissionEmployees(missionId: number, employeeName: string) {
    const { content } = await this.dataAccess.noOfflineGet(paths.missionEmployees, {
      missionId,
      employeeName,
    });
    return content;
  }

  getAllComments(threadId: number, pageNum: number) {
    return this.dataAccess.noOfflineGet(paths.getAllComments, { threadId, pageNum });
  }

  postComment(threadId: number, comment: string, taggedUsersList: number[]) {
    return this.dataAccess.post(paths.postComment, { comment, taggedUsersList }, { threadId });
  }

  deleteComment(commentId: number, threadId: number) {
    return this.dataAccess.delete(paths.deleteComment, { commentId, threadId });
  }
}
