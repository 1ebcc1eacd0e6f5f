import type { Person } from '@core/records/people';
import { path, type Something } from '@core/server/path';
import type { HubCommentPage } from './comments.records';

export const commentsPaths = {
  tagUsers: path<Person[]>('/v1/hub/scd/tagUsers/threadId/:threadId'),
  missionEmployees: path<{ content: Person[] }>('/v1/mission/:missionId/employees'),
  getAllComments: path<HubCommentPage>('/v1/hub/scd/getAllComments/threadId/:threadId'),
  postComment: path<Something, { comment: string; taggedUsersList: number[] }>(
    '/v1/mobileApp/scd/comment/threadId/:threadId',
    'answer',
  ),
  deleteComment: path('/v1/hub/scd/delete/commentId/:commentId/threadId/:threadId', 'removal'),
} as const;
