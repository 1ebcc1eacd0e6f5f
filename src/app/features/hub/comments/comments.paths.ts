export const commentsPaths = {
  tagUsers: '/v1/hub/scd/tagUsers/threadId/:threadId',
  missionEmployees: '/v1/mission/:missionId/employees',
  getAllComments: '/v1/hub/scd/getAllComments/threadId/:threadId',
  postComment: '/v1/mobileApp/scd/comment/threadId/:threadId',
  deleteComment: '/v1/hub/scd/delete/commentId/:commentId/threadId/:threadId',
} as const;
