const conversation = () => import('./conversation/conversation.page').then(m => m.TaskManagementConversation);

export const taskPages = {
  TaskManagementHub: () => import('./tab/task-hub.page').then(m => m.TaskManagementHub),
  TaskManagementTaskType: () => import('./tab/task-type.modal').then(m => m.TaskManagementTaskType),
  TaskActionsPage: () => import('./tab/task-actions.modal').then(m => m.TaskActionsPage),
  TaskManagementNotification: () => import('./tab/notifications.page').then(m => m.TaskManagementNotification),
  TaskManagementMenu: () => import('./lists/task-menu.page').then(m => m.TaskManagementMenu),
  TaskManagementHistory: () => import('./lists/history.page').then(m => m.TaskManagementHistory),
  TaskManagementViewAll: () => import('./lists/view-all.page').then(m => m.TaskManagementViewAll),
  ApprovalPage: () => import('./lists/approval.page').then(m => m.ApprovalPage),
  ViewOnlyPage: () => import('./lists/view-only.page').then(m => m.ViewOnlyPage),
  taskManagementHubSubTask: () => import('./lists/sub-tasks.page').then(m => m.TaskManagementHubSubTask),
  TaskManagementViewTask: () => import('./task/view-task.page').then(m => m.TaskManagementViewTask),
  TaskManagementViewTaskPopOver: () => import('./task/task-options.popover').then(m => m.TaskManagementViewTaskPopOver),
  TaskManagementComment: () => import('./task/completion.modal').then(m => m.TaskManagementComment),
  TaskManagementCreateTask: () => import('./form/create-task.page').then(m => m.TaskManagementCreateTask),
  TaskManagementTaskEdit: () => import('./form/edit-task.page').then(m => m.TaskManagementTaskEdit),
  TaskManagementResourcePool: () => import('./people/resource-pool.modal').then(m => m.TaskManagementResourcePool),
  TaskManagementSearchEmployee: () => import('./people/search-employee.modal').then(m => m.TaskManagementSearchEmployee),
  TaskManagementConversation: conversation,
  ConversationViewPage: conversation,
};

type Names = typeof taskPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}
