/*
 * Gathers the server requests of the task feature, so that pages call methods and need not know
 * paths or the shape of answers. Reads go out as plain requests or as a post that carries the
 * search in its body, and several unwrap the `data` field before returning. Creating, editing,
 * completing and deleting a task share `changeWithCards`, which also tells the hub to read again.
 * The configuration is kept in web storage for later callers.
 */
import { inject, Injectable } from '@angular/core';
import { hubChanges } from '@core/navigation/hub-changes';
import { changeStored } from '@core/records/stored-record';
import type { Values } from '@core/server/address';
import { DataAccess } from '@core/server/data-access';
import type { Done, ConfirmedPath } from '@core/server/path';
import { webStorage } from '@core/storage/web-storage';
import { taskPaths as paths } from './task.paths';
import type {
  Task,
  TaskAttachment,
  TaskConfig,
  TaskEditPayload,
  TaskPayload,
  TaskViewerEntry,
  TaskViewerUpdate,
} from './task.records';
import { figureOf } from './task.rules';

/** What the resource pool takes for an empty search. */
const everybody = 'a';

/**
 * Tolerates an answer of null and then gives undefined, so callers need one check for both a
 * missing answer and missing data.
 */
const dataOf = <T>(answer: { data?: T } | null) => answer?.data;

@Injectable({ providedIn: 'root' })
export class TaskManagementProvider {
  private readonly dataAccess = inject(DataAccess);
  /**
   * `hubChanges` is called once, as a field initialiser, and the function it returns is kept for
   * use after each change.
   */
  private readonly tellHub = hubChanges();

  async getTaskConfig() {
    const config = await this.dataAccess.getRecord(paths.getTaskConfig);
    // Every successful fetch replaces the stored copy; if the request fails, the line is not
    // reached and the older copy stays.
    webStorage.set('taskConfig', JSON.stringify(config));
    return config;
  }

  /** As the tab has stored it. A card of the hub leads to a task without passing the tab. */
  async taskConfig(): Promise<TaskConfig> {
    const stored = webStorage.get('taskConfig');
    // A stored copy is used without asking the server, so it can be older than the server's. With
    // nothing stored, the fetch also fills the storage for the next call.
    return stored ? JSON.parse(stored) : this.getTaskConfig();
  }

  initializeTaskData() {
    return this.dataAccess.getRecord(paths.initializeTaskData);
  }

  /**
   * The task hub calls this method and others by name from a table, so a text search for direct
   * calls does not find every use.
   */
  assignToMe() {
    return this.dataAccess.noOfflineGet(paths.assignToMe);
  }

  assignByMe() {
    return this.dataAccess.noOfflineGet(paths.assignByMe);
  }

  approvalTaskDetails() {
    return this.dataAccess.noOfflineGet(paths.approvalTaskDetails);
  }

  /** All tasks given to the user: the server has this name and the next the wrong way round. */
  historyTaskAssignedByMe() {
    return this.dataAccess.noOfflineGet(paths.historyTaskAssignedByMe);
  }

  historyTaskAssignedToMe() {
    return this.dataAccess.noOfflineGet(paths.historyTaskAssignedToMe);
  }

  approvalAllTaskDetails() {
    return this.dataAccess.noOfflineGet(paths.approvalAllTaskDetails);
  }

  getTaskViewData() {
    return this.dataAccess.noOfflineGet(paths.getTaskViewData);
  }

  taskToMe() {
    // Returns the content of `data`, while the list requests above return the whole answer.
    return this.dataAccess.noOfflineGet(paths.taskToMe).then(dataOf);
  }

  taskByMe() {
    return this.dataAccess.noOfflineGet(paths.taskByMe).then(dataOf);
  }

  approvalTaskSummary() {
    return this.dataAccess.noOfflineGet(paths.approvalTaskSummary).then(dataOf);
  }

  subtaskCount(taskId: number) {
    return this.dataAccess.noOfflineGet(paths.subtaskCount, { taskId }).then(dataOf);
  }

  getMyTaskViewSummary() {
    return this.dataAccess.noOfflineGet(paths.getMyTaskViewSummary).then(dataOf);
  }

  getTaskCountSummary() {
    return this.dataAccess.noOfflineGet(paths.getTaskCountSummary);
  }

  fetchUnreadInfo() {
    return this.dataAccess.noOfflineGet(paths.fetchUnreadInfo).then(dataOf);
  }

  notificationCount() {
    // The server puts the number of notifications into the field `id` of its answer.
    return this.dataAccess.noOfflineGet(paths.notificationCount).then(answer => figureOf(answer?.id));
  }

  getTaskNotifications(page: number) {
    return this.dataAccess.noOfflineGet(paths.getTaskNotifications, { page });
  }

  getTaskData(taskId: number) {
    // The result is undefined when the server has no data for the task, and `saveEditTask` builds
    // on this same read.
    return this.dataAccess.getRecord(paths.getTaskData, { taskId }).then(dataOf);
  }

  hubsSubTaskData(taskId: number) {
    return this.dataAccess.noOfflineGet(paths.hubsSubTaskData, { taskId });
  }

  getTaskViewers(taskId: number) {
    return this.dataAccess.noOfflineGet(paths.getTaskViewers, { taskId });
  }

  getAllConversations(taskId: number) {
    return this.dataAccess.noOfflineGet(paths.getAllConversations, { taskId });
  }

  downloadFile(docId: number) {
    return this.dataAccess.noOfflineGet(paths.downloadFile, { docId });
  }

  getPrimarySupervisor() {
    return this.dataAccess.noOfflineGet(paths.getPrimarySupervisor);
  }

  getSupervisorByEmpId(body: { employeeIds: number[]; selectAllEmployee?: true }) {
    // Sent as a post because the employee ids travel in the body, though it just reads.
    return this.dataAccess.postToRead(paths.getSupervisorByEmpId, body);
  }

  getResourcePoolMyTeam(search: string, page: number) {
    // An empty search text is falsy and becomes 'a', so a first page without any typing still
    // brings people. The external team follows the same rule; `searchEmployee` passes an empty
    // text as it is.
    return this.dataAccess.postToRead(paths.getResourcePoolMyTeam, { searchText: search || everybody, page });
  }

  getResourcePoolExternalTeam(search: string, page: number) {
    const body = { searchText: search || everybody, page };
    return this.dataAccess.postToRead(paths.getResourcePoolExternalTeam, body);
  }

  searchEmployee(searchKey: string, page: number) {
    return this.dataAccess.noOfflineGet(paths.searchEmployee, { searchKey, page });
  }

  updateReadTask(taskId: number) {
    // The post has an empty body; the task id goes with the path values, the third argument.
    return this.dataAccess.post(paths.updateReadTask, {}, { taskId });
  }

  postNewConversation(taskId: number, text: string) {
    // The text of the message travels in the field `id`, as the comment does when a task is
    // completed.
    return this.dataAccess.post(paths.postNewConversation, { id: text }, { taskId });
  }

  uploadFile(files: TaskAttachment[]) {
    // Sends files without naming a task, unlike the next method, which adds them to the task with
    // the given id.
    return this.dataAccess.post(paths.uploadFile, files);
  }

  sendAttachedFiles(taskId: number, files: TaskAttachment[]) {
    return this.dataAccess.post(paths.sendAttachedFiles, files, { taskId });
  }

  removeAttachment(taskId: number, docId: number) {
    return this.dataAccess.post(paths.removeAttachment, {}, { taskId, docId });
  }

  addViewers(taskId: number, change: (listed: TaskViewerEntry[]) => TaskViewerUpdate[]) {
    // The callback gets the viewers as the server lists them now, or an empty array when there is
    // no list, so it need not check for null.
    const listed = this.getTaskViewers(taskId).then(viewers => viewers || []);
    // What the callback makes of the list is what gets posted, together with the task id.
    return changeStored(listed, change, taskViewerUpdateDataList =>
      this.dataAccess.post(paths.addViewers, { taskId, taskViewerUpdateDataList }),
    );
  }

  approveTask(taskId: number) {
    return this.dataAccess.post(paths.approveTask, {}, { taskId });
  }

  rateTask(taskId: number, starRating: number) {
    return this.dataAccess.post(paths.rateTask, { starRating }, { taskId });
  }

  submitTaskDetails(body: TaskPayload) {
    return this.changeWithCards(paths.submitTaskDetails, body);
  }

  saveEditTask(taskId: number, change: (stored: Task) => TaskEditPayload) {
    // The stored task is fetched first and the payload is made from it, so the edit rests on the
    // server's present state and not on what a page loaded earlier. The post then goes through
    // `changeWithCards`, and the hub hears of it.
    return changeStored(this.getTaskData(taskId), change, body => this.changeWithCards(paths.saveEditTask, body));
  }

  taskComplete(taskId: number, comment: string) {
    // The comment is the body and the task id a path value; swapping the last two arguments would
    // send each to the wrong place.
    return this.changeWithCards(paths.taskComplete, { id: comment }, { taskId });
  }

  deleteTask(taskId: number) {
    return this.changeWithCards(paths.deleteTask, {}, { taskId });
  }

  /** The hub reads again also after a failure: without an answer it may have been done, and a no may come from an old card. */
  private changeWithCards<Body>(path: ConfirmedPath<Done, Body>, body?: NoInfer<Body>, values?: Values) {
    // `finally` runs once the request has settled and passes its answer or error on unchanged, so
    // callers still see a failure. Telling the hub before that could make it read the old state.
    return this.dataAccess.post(path, body, values).finally(this.tellHub);
  }
}
