import type { CountedPage } from '@core/lists/page';
import type { Person } from '@core/records/people';
import { type Done, path, type Something } from '@core/server/path';
import type {
  Conversation,
  DefaultViewers,
  Reply,
  Task,
  TaskActivity,
  TaskAttachment,
  TaskBuckets,
  TaskConfig,
  TaskEditPayload,
  TaskPayload,
  TaskRow,
  TaskSummary,
  TaskTab,
  TaskTemplate,
  TaskViewerEntry,
  TaskViewerUpdate,
  TaskViewSummary,
  UnreadInfo,
} from './task.records';

const base = '/v1/mobileApp/taskManagement';

interface InData<T> {
  data?: T;
}
/** Words travel in a field of this name. */
interface Words {
  id: string;
}
interface PoolSearch {
  searchText: string;
  page: number;
}

export const taskPaths = {
  getTaskConfig: path<TaskConfig>(`${base}/getTaskConfig`),
  initializeTaskData: path<TaskTemplate>(`${base}/initializeTaskData`),
  assignToMe: path<TaskBuckets>(`${base}/assignToMe`),
  assignByMe: path<TaskBuckets>(`${base}/assignByMe`),
  approvalTaskDetails: path<TaskBuckets>(`${base}/approvalTaskDetails`),
  historyTaskAssignedByMe: path<TaskBuckets>(`${base}/historyTaskAssignedByMe`),
  historyTaskAssignedToMe: path<TaskBuckets>(`${base}/historyTaskAssignedToMe`),
  approvalAllTaskDetails: path<TaskBuckets>(`${base}/approvalAllTaskDetails`),
  getTaskViewData: path<TaskBuckets>(`${base}/getTaskViewData`),
  taskToMe: path<InData<TaskSummary> | null>(`${base}/taskToMe`),
  taskByMe: path<InData<TaskSummary> | null>(`${base}/taskByMe`),
  approvalTaskSummary: path<InData<TaskSummary> | null>(`${base}/approvalTaskSummary`),
  getMyTaskViewSummary: path<InData<TaskViewSummary> | null>(`${base}/getMyTaskViewSummary`),
  getTaskCountSummary: path<Partial<Record<TaskTab, number>>>(`${base}/getTaskCountSummary`),
  fetchUnreadInfo: path<InData<UnreadInfo> | null>(`${base}/fetchUnreadInfo`),
  notificationCount: path<{ id?: number } | null>(`${base}/notificationCount`),
  getTaskNotifications: path<{ activityList?: TaskActivity[] } | null>(`${base}/getTaskNotifications`),
  uploadFile: path<Reply<TaskAttachment[]>, TaskAttachment[]>(`${base}/uploadFile`, 'record'),
  addViewers: path<Something, { taskId: number; taskViewerUpdateDataList: TaskViewerUpdate[] }>(`${base}/addViewers`, 'answer'),
  submitTaskDetails: path<Done, TaskPayload>(`${base}/submitTaskDetails`, 'record'),
  saveEditTask: path<Done, TaskEditPayload>(`${base}/saveEditTask`, 'record'),
  getPrimarySupervisor: path<Person | null>(`${base}/getPrimarySupervisor`),
  getSupervisorByEmpId: path<DefaultViewers[] | null, { employeeIds: number[]; selectAllEmployee?: true }>(
    `${base}/getSupervisorByEmpId`,
  ),
  getResourcePoolMyTeam: path<Person[] | null, PoolSearch>(`${base}/getResourcePoolMyTeam`),
  getResourcePoolExternalTeam: path<{ dataList: Person[]; totalCount: number } | null, PoolSearch>(
    `${base}/getResourcePoolExternalTeam`,
  ),
  subtaskCount: path<InData<TaskSummary> | null>(`${base}/subtaskCount/taskId/:taskId`),
  updateReadTask: path(`${base}/updateReadTask/taskId/:taskId`),
  getTaskData: path<Reply<Task>>(`${base}/getTaskData/taskId/:taskId`),
  hubsSubTaskData: path<TaskRow[]>(`${base}/hubsSubTaskData/taskId/:taskId`),
  sendAttachedFiles: path<Done, TaskAttachment[]>(`${base}/sendAttachedFiles/taskId/:taskId`, 'record'),
  getTaskViewers: path<TaskViewerEntry[]>(`${base}/getTaskViewers/taskId/:taskId`),
  taskComplete: path<Done, Words>(`${base}/taskComplete/taskId/:taskId`, 'record'),
  approveTask: path<Done>(`${base}/approveTask/taskId/:taskId`, 'record'),
  getAllConversations: path<Conversation>(`${base}/getAllConversations/taskId/:taskId`),
  postNewConversation: path<Reply<{ comments: string; commentedOn: number }>, Words>(
    `${base}/postNewConversation/taskId/:taskId`,
    'record',
  ),
  deleteTask: path<Done>(`${base}/deleteTask/taskId/:taskId`, 'record', 'removal'),
  rateTask: path<Done, { starRating: number }>(`${base}/rateTask/taskId/:taskId`, 'record'),
  removeAttachment: path<Done>(`${base}/removeAttachment/taskId/:taskId/docId/:docId`, 'record', 'removal'),
  downloadFile: path<TaskAttachment>(`${base}/downloadFile/docId/:docId`),
  searchEmployee: path<CountedPage<Person>>('/v1/hub/announcement/searchEmployee'),
} as const;
