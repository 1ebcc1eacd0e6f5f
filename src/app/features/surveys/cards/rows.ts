import { todoTypes as types } from '@core/records/type-codes';
import type { CardTables, TodoRow } from '@ui/cards/card-rows';

/** A survey or a poll. */
const question = (code: string, message: string, action: string, picture: string): TodoRow => ({
  codes: [code],
  message: ({ hrName, programName: progName }, { text }) => text(message, { hrName, progName }),
  action: (_, { text }) => text(action),
  person: (task, { sender }) => sender(task.isHRCreated, task.employee),
  icon: `assets/imgs/${picture}.svg`,
  open: task => ({ page: 'SurveyFeedbackDetails', params: { taskData: task } }),
  read: 'opened',
  ids: ({ groupThreadId: id }) => ({
    title: `surveyFB_${id}`,
    icon: `surveyHubIcon_${id}`,
    text: `surveyHubFeedbackLbl_${id}`,
    arrow: `surveyHubBttn_${id}`,
  }),
});

export const surveyCards: CardTables = {
  know: [],
  todo: [
    { ...question(types.SUVEY_FEEDBACK, 'surveyFeedback', 'surveyFeedbackStart', 'survey'), pins: true },
    question(types.POLL_FEEDBACK, 'pollCardMessage', 'pollCardHeader', 'poll'),
  ],
};
