import { todoTypes as types } from '@core/records/type-codes';
import type { CardTables } from '@ui/cards/card-rows';

export const teamCards: CardTables = {
  know: [],
  todo: [
    {
      codes: [types.SP_INVITE],
      message: ({ description }, { text }) => text('spRecommendSuccessors', { position: description }),
      action: (_, { text }) => text('recommendSuccessors'),
      person: task => ({ displayName: task.employee?.displayName, imageUrl: 'HR' }),
      icon: 'assets/imgs/sp-icons/recommend-successors.svg',
      open: () => ({ page: 'CriticalPositionsPage' }),
    },
  ],
};
