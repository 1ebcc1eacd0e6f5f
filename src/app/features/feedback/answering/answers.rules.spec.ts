import type { FeedbackAnswer, FeedbackQuestion, InviteeResponse } from '@core/records/feedback';
import { firstProblem, getQuestionStatus, markedNotApplicable, scored, withTypes, written } from './answers.rules';
import { commentsFor } from './comments.rules';
import { selectionProblem } from './invitations.rules';

const bands = [1, 2, 3, 4, 5].map(marks => ({ id: marks * 10, option: '', marks, toPoint: marks + 1 }));
const question = (type: FeedbackQuestion['type']): FeedbackQuestion => ({
  id: 1,
  type,
  heading: '',
  questionOptionCat: { questionOption: [...bands, { id: 99, option: '', marks: 0, isNA: true }] },
});
const [choice, range, open] = [question(null), question('RANGE_SCORING'), question('OPEN_ENDED_QUESTION')];
const bare = { ...choice, questionOptionCat: {} };

const colleague = ({ type }: FeedbackQuestion, answer: Partial<FeedbackAnswer>): InviteeResponse => ({
  employeeId: 1,
  questionnaireResponseId: 1,
  commentsTitleId: 7,
  responseCommentList: [],
  responseAnswerList: [{ id: 1, questionId: 1, type, questionOptionId: null, ...answer }],
});

describe('a score', () => {
  it.each([
    ['1', 10],
    ['1.99', 10],
    ['2', 20],
    ['3.', 30],
    [5, 50],
    ['5.01', null],
    ['0.99', null],
    ['2.125', null],
    ['', null],
  ])('of %j has the option %j', (marks, option) => {
    expect(scored(range, marks)).toEqual({ marks, questionOptionId: option });
  });

  it('finds its option among bands that come as texts', () => {
    const texts = bands.map(band => ({ ...band, marks: String(band.marks), toPoint: String(band.toPoint) }) as never);
    const asked = { ...range, questionOptionCat: { questionOption: texts } };
    expect(['3', '3.5', '5'].map(marks => scored(asked, marks).questionOptionId)).toEqual([30, 30, 50]);
  });
});

describe('answers', () => {
  it.each([
    ['nothing chosen', choice, {}, 'YET_TO_ANSWER', true, false],
    ['nothing to choose from', bare, {}, 'YET_TO_ANSWER', true, true],
    ['a choice', choice, { questionOptionId: 10 }, 'ANSWERED', true, true],
    ['a missing reason', choice, { questionOptionId: 10, reasonLabel: 1 }, 'YET_TO_ANSWER', true, false],
    [
      'a reason of blanks',
      choice,
      { questionOptionId: 10, reasonLabel: true, reasonDescription: ' ' },
      'ANSWERED',
      true,
      false,
    ],
    ['no own words', open, written(open, ''), 'NOT_ANSWERED', true, true],
    ['own words', open, written(open, 'Listens'), 'ANSWERED', true, true],
    ['no score yet', range, {}, 'YET_TO_ANSWER', true, false],
    ['a score too high', range, scored(range, '7'), 'YET_TO_ANSWER', false, false],
    ['an emptied score', range, scored(range, ''), 'YET_TO_ANSWER', false, false],
    ['a score that applies after all', range, markedNotApplicable(range, false), 'YET_TO_ANSWER', true, false],
    ['a score that does not apply', range, markedNotApplicable(range, true), 'ANSWERED', true, true],
  ])('with %s', (_, asked, answer, status, mayDraft, mayGoOn) => {
    const colleagues = [colleague(asked, { ...scored(asked, 3), reasonDescription: 'Why' }), colleague(asked, answer)];
    expect(getQuestionStatus(asked, colleagues)).toBe(status);
    expect(!firstProblem([asked], colleagues, 'save')).toBe(mayDraft);
    expect(!firstProblem([asked], colleagues, 'saveNext')).toBe(mayGoOn);
  });

  it.each([
    ['0', true],
    ['1', false],
  ])('with flags of "%s" may go on: %s', (flag, mayGoOn) => {
    const read = colleague(choice, { questionOptionId: 10, reasonLabel: flag as never, isNA: flag as never });
    const colleagues = [withTypes(read, [choice])];
    expect(!firstProblem([choice], colleagues, 'saveNext')).toBe(mayGoOn);
    expect(!colleagues[0].responseAnswerList[0].isNA).toBe(mayGoOn);
  });

  it('count as "not applicable" by their option alone', () => {
    const { responseAnswerList } = withTypes(colleague(choice, { questionOptionId: 99 }), [choice]);
    expect(responseAnswerList[0].isNA).toBe(true);
  });

  it('may be drafted again when a score comes back cleared', () => {
    expect(firstProblem([range], [withTypes(colleague(range, { marks: '' }), [range])], 'save')).toBeUndefined();
  });

  it('give no status to a question that is asked about nobody', () => {
    expect(getQuestionStatus({ ...choice, id: 2 }, [colleague(choice, {})])).toBeUndefined();
  });

  it('are given for one to three colleagues at a time', () => {
    expect([0, 1, 3, 4].map(selectionProblem)).toEqual(['selectEmployee', undefined, undefined, 'notMoreThanThreeEmp']);
  });
});

describe('saved comments', () => {
  const categories = [1, 2].map(id => ({ id, title: '', default: false, responseCommentId: 7 }));

  it.each([
    [2, ['', 'Saved']],
    ['' as const, ['Saved', '']],
  ])('of category %j come back as %j', (queResponseCommentCategoryId, texts) => {
    const responseCommentList = [{ comment: 'Saved', queResponseCommentCategoryId }];
    const comments = commentsFor(categories, { ...colleague(choice, {}), responseCommentList });
    expect(comments).toEqual(texts.map((comment, index) => ({ comment, queResponseCommentCategoryId: index + 1 })));
  });
});
