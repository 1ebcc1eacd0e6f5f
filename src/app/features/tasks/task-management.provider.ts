import { inject, Injectable } from '@angular/core';
import { hubChanges } from '@core/navigation/back-to-hub';
import type { Person } from '@core/records/people';
import type { Values } from '@core/server/address';
import { DataAccess } from '@core/server/data-access';
import { unlessEmpty, unlessWords } from '@core/server/failure';
import { webStorage } from '@core/storage/web-storage';
import { taskPaths as paths } from './task.paths';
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

/** What the resource pool takes for an empty search. */
const everybody = 'a';

const dataOf = <T>(reply: Reply<T> | null) => reply?.data;

@Injectable({ providedIn: 'root' })
export class TaskManagementProvider {
  private readonly dataAccess = inject(DataAccess);
  private readonly tellHub = hubChanges();

  async getTaskConfig() {
    const config = unlessEmpty(await this.dataAccess.noOfflineGet<TaskConfig>(paths.getTaskConfig));
    webStorage.set('taskConfig', JSON.stringify(config));
    return config;
  }

  /** As the tab has stored it. A card of the hub leads to a task without passing the tab. */
  async taskConfig(): Promise<TaskConfig> {
    const stored = webStorage.get('taskConfig');
    return stored ? JSON.parse(stored) : this.getTaskConfig();
  }

  initializeTaskData() {
    return this.dataAccess.noOfflineGet<TaskTemplate>(paths.initializeTaskData).then(unlessEmpty);
  }

  assignToMe() {
    return this.dataAccess.noOfflineGet<TaskBuckets>(paths.assignToMe);
  }

  assignByMe() {
    return this.dataAccess.noOfflineGet<TaskBuckets>(paths.assignByMe);
  }

  approvalTaskDetails() {
    return this.dataAccess.noOfflineGet<TaskBuckets>(paths.approvalTaskDetails);
  }

  /** All tasks given to the user: the server has this name and the next the wrong way round. */
  historyTaskAssignedByMe() {
    return this.dataAccess.noOfflineGet<TaskBuckets>(paths.historyTaskAssignedByMe);
  }

  historyTaskAssignedToMe() {
    return this.dataAccess.noOfflineGet<TaskBuckets>(paths.historyTaskAssignedToMe);
  }

  approvalAllTaskDetails() {
    return this.dataAccess.noOfflineGet<TaskBuckets>(paths.approvalAllTaskDetails);
  }

  getTaskViewData() {
    return this.dataAccess.noOfflineGet<TaskBuckets>(paths.getTaskViewData);
  }

  taskToMe() {
    return this.dataAccess.noOfflineGet<Reply<TaskSummary>>(paths.taskToMe).then(dataOf);
  }

  taskByMe() {
    return this.dataAccess.noOfflineGet<Reply<TaskSummary>>(paths.taskByMe).then(dataOf);
  }

  approvalTaskSummary() {
    return this.dataAccess.noOfflineGet<Reply<TaskSummary>>(paths.approvalTaskSummary).then(dataOf);
  }

  subtaskCount(taskId: number) {
    return this.dataAccess.noOfflineGet<Reply<TaskSummary>>(paths.subtaskCount, { taskId }).then(dataOf);
  }

  getMyTaskViewSummary() {
    return this.dataAccess.noOfflineGet<Reply<TaskViewSummary>>(paths.getMyTaskViewSummary).then(dataOf);
  }

  getTaskCountSummary() {
    return this.dataAccess.noOfflineGet<Partial<Record<TaskTab, number>>>(paths.getTaskCountSummary);
  }

  fetchUnreadInfo() {
    return this.dataAccess.noOfflineGet<Reply<UnreadInfo>>(paths.fetchUnreadInfo).then(dataOf);
  }

  notificationCount() {
    return this.dataAccess.noOfflineGet<{ id?: number } | null>(paths.notificationCount).then(answer => answer?.id);
  }

  getTaskNotifications(page: number) {
    return this.dataAccess.noOfflineGet<{ activityList?: TaskActivity[] } | null>(paths.getTaskNotifications, { page });
  }

  getTaskData(taskId: number) {
    return this.dataAccess.noOfflineGet<Reply<Task>>(paths.getTaskData, { taskId }).then(unlessEmpty).then(dataOf);
  }

  hubsSubTaskData(taskId: number) {
    return this.dataAccess.noOfflineGet<TaskRow[]>(paths.hubsSubTaskData, { taskId });
  }

  getTaskViewers(taskId: number) {
    return this.dataAccess.noOfflineGet<TaskViewerEntry[]>(paths.getTaskViewers, { taskId });
  }

  getAllConversations(taskId: number) {
    return this.dataAccess.noOfflineGet<Conversation>(paths.getAllConversations, { taskId });
  }

  downloadFile(docId: number) {
    return this.dataAccess.noOfflineGet<TaskAttachment>(paths.downloadFile, { docId });
  }

  getPrimarySupervisor() {
    return this.dataAccess.noOfflineGet<Person | null>(paths.getPrimarySupervisor);
  }

  getSupervisorByEmpId(body: { employeeIds: number[]; selectAllEmployee?: true }) {
    return this.dataAccess.post<DefaultViewers[] | null>(paths.getSupervisorByEmpId, body);
  }

  getResourcePoolMyTeam(search: string, page: number) {
    return this.dataAccess.post<Person[] | null>(paths.getResourcePoolMyTeam, { searchText: search || everybody, page });
  }

  getResourcePoolExternalTeam(search: string, page: number) {
    const body = { searchText: search || everybody, page };
    return this.dataAccess.post<{ dataList: Person[]; totalCount: number }>(paths.getResourcePoolExternalTeam, body);
  }

  searchEmployee(searchKey: string, page: number) {
    return this.dataAccess.noOfflineGet<{ content: Person[] }>(paths.searchEmployee, { searchKey, page });
  }

  updateReadTask(taskId: number) {
    return this.dataAccess.post(paths.updateReadTask, {}, { taskId });
  }

  postNewConversation(taskId: number, text: string) {
    return this.change<{ comments: string; commentedOn: number }>(paths.postNewConversation, { id: text }, { taskId });
  }

  uploadFile(files: TaskAttachment[]) {
    return this.change(paths.uploadFile, files);
  }

  sendAttachedFiles(taskId: number, files: TaskAttachment[]) {
    return this.change(paths.sendAttachedFiles, files, { taskId });
  }

  removeAttachment(taskId: number, docId: number) {
    return this.change(paths.removeAttachment, {}, { taskId, docId });
  }

  addViewers(taskId: number, taskViewerUpdateDataList: TaskViewerUpdate[]) {
    return this.dataAccess.post(paths.addViewers, { taskId, taskViewerUpdateDataList }).then(unlessEmpty);
  }

  approveTask(taskId: number) {
    return this.change(paths.approveTask, {}, { taskId });
  }

  rateTask(taskId: number, starRating: number) {
    return this.change(paths.rateTask, { starRating }, { taskId });
  }

  submitTaskDetails(body: TaskPayload) {
    return this.changeWithCards(paths.submitTaskDetails, body);
  }

  saveEditTask(body: TaskEditPayload) {
    return this.changeWithCards(paths.saveEditTask, body);
  }

  taskComplete(taskId: number, comment: string) {
    return this.changeWithCards(paths.taskComplete, { id: comment }, { taskId });
  }

  deleteTask(taskId: number) {
    return this.changeWithCards(paths.deleteTask, {}, { taskId });
  }

  private async change<T>(path: string, body: object, values?: Values) {
    return unlessWords(await this.dataAccess.post<Reply<T>>(path, body, values));
  }

  private async changeWithCards(path: string, body: object, values?: Values) {
    await this.change(path, body, values);
    this.tellHub();
  }
}
