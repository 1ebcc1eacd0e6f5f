import { todoTypes as types } from '@core/records/type-codes';
import type { CardTables } from '@ui/cards/card-rows';

export const taskCards: CardTables = {
  know: [],
  todo: [
    {
      codes: [types.TASK_ASSIGNED],
      message: (task, { text, sender }) =>
        text('taskAssignedHeading', {
          supervisor: sender(task.isHRCreated, task.employee).displayName,
          taskName: task.taskName,
        }),
      action: (_, { text }) => text('taskAssignedBody'),
      person: (task, { sender }) => sender(task.isHRCreated, task.employee),
      icon: 'assets/imgs/btn-imgs/Task.svg',
      open: ({ taskId }) => ({ page: 'TaskManagementViewTask', params: { taskId, fromTaskAssigned: true } }),
      offline: true,
    },
  ],
};
