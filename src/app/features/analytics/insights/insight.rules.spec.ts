import { expect, it } from 'vitest';
import type { InsightPage, Poll, PollMetadata } from './insight.records';
import { parseInsight, pollResponse } from './insight.rules';

const parsed = (page: InsightPage) => parseInsight({ scorecardSnapshot: JSON.stringify(page) });

it.each([
  [{ id: 2 }, 'good.png'],
  [{ id: 3 }, 'usual.png'],
  [undefined, 'usual.png'],
])('in the scenario %j an image card shows %s', (activeScenario, imageUrl) => {
  const scenarioSectionRelations = [
    { metadata: '{"imageUrl":"usual.png"}' },
    { scenarioId: 2, metadata: { imageUrl: 'good.png' } },
  ];
  const { columns } = parsed({
    activeScenario,
    sections: [{ id: 1, metadata: { cardType: 'imageCard' }, scenarioSectionRelations }],
  });
  expect(columns[0].section.imageUrl).toBe(imageUrl);
});

it('the header card becomes the head, and an odd width the whole row', () => {
  const header = { id: 1, metadata: { cardType: 'headerCard' }, labels: [{ label: 'old' }, { label: '50% done' }] };
  const sections = [header, ...[6, 11].map(width => ({ id: width, metadata: { dimension: { width } } }))];
  expect(parsed({ sections })).toMatchObject({ header: '50% done', columns: [{ width: 6 }, { width: 12 }] });
});

it.each([
  [undefined, []],
  ['  ', [{ comment: '-' }]],
  [' yes ', [{ comment: ' yes ' }]],
])('the comment %j is sent as %j', (comment, sent) => {
  expect(pollResponse({}, { refId: 1 }, comment).responseCommentList).toEqual(sent);
});

it.each<[string, (poll: object) => PollMetadata]>([
  ['as it is', poll => ({ name: 'How?', ...poll })],
  ['inside a questionnaire', poll => ({ programName: 'How?', questionnaireData: { name: '', ...poll } })],
  [
    'apart from its ids',
    ({ questionCategory, ...ids }: Poll) => ({ ...ids, questionnaireData: { name: 'How?', questionCategory } }),
  ],
])('a question that comes %s can be answered', (_, form) => {
  const question = { refId: 5, options: [{ refId: 6, name: 'So' }] };
  const pollMetadata = form({
    refInvitationId: 1,
    refQuestionnaireResponseId: 2,
    responseAnswerList: [{ refQuestionResponseId: 3 }],
    questionCategory: { name: '', questionMetaData: [question] },
  });
  const { poll } = parseInsight({ scorecardSnapshot: JSON.stringify({ sections: [{ id: 1 }] }), pollMetadata });
  expect(poll).toMatchObject({ name: 'How?', questionCategory: { questionMetaData: [question] } });
  expect(pollResponse(poll!, question.options[0])).toEqual({
    responseAnswerList: [
      { refId: 3, refQuestionId: 5, refQuestionOptionId: 6, type: 'MULTIPLE_CHOICE_QUESTIONS', questionOptionValue: [] },
    ],
    responseCommentList: [],
    refInvitationId: 1,
    refQuestionnaireResponseId: 2,
  });
});

it.each([
  { questionOptionCat: { questionOption: [{ refId: 6, option: 'So' }] } },
  { options: [], questionOptionCat: { questionOption: [{ id: 6, option: 'So' }] } },
  { options: [{ id: 6, option: 'So' }], questionOptionCat: null },
])('a poll may speak as surveys do: %j', options => {
  const questionMetaData = [{ refId: 5, heading: 'How?', ...options }];
  const { poll } = parseInsight({
    scorecardSnapshot: JSON.stringify({ sections: [{ id: 1 }] }),
    pollMetadata: { questionCategory: { questionMetaData } },
  });
  const question = { refId: 5, name: 'How?', options: [{ refId: 6, name: 'So' }] };
  expect(poll?.questionCategory?.questionMetaData).toEqual([question]);
});
