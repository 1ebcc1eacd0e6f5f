import { todosOpen } from '../../../../test/cards';
import { teamCards } from './rows';

todosOpen(teamCards, [['SP_INVITE', 'CriticalPositionsPage']]);
