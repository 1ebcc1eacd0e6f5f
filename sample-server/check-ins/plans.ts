import type { CheckInFormField } from '../../src/app/features/check-ins/check-in.records';

/** What HR has set up for one kind of check-in. */
export interface Plan {
  /** None: open, whenever there is something to say. */
  frequency?: 'WEEKLY' | 'ONCE';
  fields: CheckInFormField[];
  charLimit: number;
  ratingRequired: 0 | 1;
  supervisorCommentMandatory: boolean;
  locateMe: boolean;
  allowAttachments: boolean;
  isFeedbackQstForSubEnabled: boolean;
}

const option = (name: string, ...childField: CheckInFormField[]) => ({
  name,
  followUpQuestionEnable: childField.length > 0,
  childField,
});

const question = (
  id: number,
  fieldType: CheckInFormField['fieldType'],
  title: string,
  more: Pick<CheckInFormField, 'isMandatory' | 'menu'> = {},
): CheckInFormField => ({ id, fieldType, title, isMandatory: false, menu: [], ...more });

const wentWell = question(1, 'text', 'What went well?', { isMandatory: true });

const workload = question(2, 'radio', 'How is your workload?', {
  isMandatory: true,
  menu: [
    option('Room for more'),
    option('About right'),
    option('Too much', question(21, 'text', 'What could wait?', { isMandatory: true })),
  ],
});

const help = question(3, 'checkbox', 'What would help you?', {
  menu: [
    option('Clearer priorities'),
    option('Time, without meetings'),
    option('Training', question(31, 'date', 'By when do you need it?')),
  ],
});

const goals = question(4, 'list', 'Where do your goals stand?', {
  menu: [
    option('Ahead'),
    option('On track'),
    option(
      'Behind',
      question(41, 'radio', 'What holds you up?', { menu: ['Time', 'Other teams', 'Tools'].map(one => option(one)) }),
    ),
  ],
});

const common = { charLimit: 10, ratingRequired: 1, locateMe: false, isFeedbackQstForSubEnabled: false } as const;

export const plans = {
  open: {
    ...common,
    fields: [wentWell, workload, help, goals, question(5, 'date', 'When shall we talk next?')],
    supervisorCommentMandatory: false,
    locateMe: true,
    allowAttachments: true,
    isFeedbackQstForSubEnabled: true,
  },
  weekly: {
    ...common,
    frequency: 'WEEKLY',
    fields: [wentWell, workload, goals],
    supervisorCommentMandatory: true,
    allowAttachments: true,
  },
  once: {
    ...common,
    frequency: 'ONCE',
    fields: [question(6, 'text', 'What do you want to learn this year?'), help],
    ratingRequired: 0,
    supervisorCommentMandatory: false,
    allowAttachments: false,
  },
} satisfies Record<string, Plan>;
