import { todosOpen } from '../../../../test/cards';
import { taskCards } from './rows';

todosOpen(taskCards, [['TASK_ASSIGNED', 'TaskManagementViewTask', () => ({ taskId: 3, fromTaskAssigned: true }), 'offline']]);
