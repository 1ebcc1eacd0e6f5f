import type { CheckInOptions } from '../check-in.records';
import { otherReason, readUsefulness } from '../usefulness/usefulness.rules';
import { type CheckInDraft, draftOf, gapsOf, type Mode, readPlace, submissionOf, writePlace } from './form.rules';

const why = { id: 3, title: 'Why?', fieldType: 'text', isMandatory: true } as const;
const record: CheckInOptions = {
  checkinsId: 1,
  charLimit: 5,
  ratingRequired: 1,
  isFeedbackQstForSubEnabled: true,
  supervisorCommentMandatory: true,
  userComment: 'Mine',
  customFormData: {
    fields: [
      { title: 'News', fieldType: 'text', isMandatory: true },
      { id: 2, title: 'Well?', fieldType: 'radio', menu: [{ name: 'No', followUpQuestionEnable: true, childField: [why] }] },
    ],
  },
  checkInDetailsData: [{ title: 'News', empValue: 'As written', supValue: 'As corrected' }],
  starRating: 3,
  feedbackStarRating: 2,
};
const own: Mode = { openCheckin: true };
const todo = (type: string): Mode => ({ taskData: { type, threadGroupId: 1, createdOn: 0 } });
const draft = (changes: Partial<CheckInDraft> = {}) => ({ ...draftOf(record, own), ...changes });
const oneStar = { rating: 1, selectedItems: [otherReason], othersReason: ' ' };

describe('the check-in form', () => {
  it('asks for no rating where the server writes "0"', () => {
    const free = JSON.parse(JSON.stringify({ ...record, ratingRequired: '0' }));
    expect(gapsOf(free, draft({ ratings: 0 }), own)).toEqual([]);
  });

  it.each<[Partial<CheckInDraft>, Mode, string | undefined]>([
    [{}, own, undefined],
    [{ 'answer News': '  ' }, own, 'checkinMandatoryFieldsError'],
    [{ 'answer News': 'Some ', 'answer 2': 'No' }, own, 'minCharLimit'],
    [{ 'answer News': 'Plenty', 'answer 2': 'No', 'answer 3': ' ', ratings: 0 }, own, 'answerFollowUp'],
    [{ ratings: 0, usefulness: oneStar }, own, 'checkinRatingsError'],
    [{ usefulness: oneStar }, own, 'pleaseEnterReason'],
    [{ usefulness: oneStar }, todo('CHECK_IN_REJECTED_EVENT'), 'pleaseEnterReason'],
    [{ usefulness: oneStar, comments: '' }, todo('CHECKINS_REQUEST'), undefined],
    [{ ratings: 0, usefulness: oneStar }, { teamOpenCheckin: true, ownerData: { id: 1 } }, undefined],
    [{ ratings: 0, comments: '' }, todo('CHECK_IN_REJECTED_BY_USER_EVENT'), 'pleaseEnterComment'],
  ])('with %j in %j misses %s', (changes, mode, text) => {
    expect(gapsOf(record, draft(changes), mode)[0]?.text).toBe(text);
  });

  it('names each gap once, with its place', () => {
    const changes = { 'answer News': '', 'answer 2': 'No', 'answer 3': '', ratings: 0, usefulness: oneStar };
    expect(gapsOf(record, draft(changes), own).map(({ at }) => at)).toEqual(['News', '3', 'progress', 'usefulness']);
  });

  it('sends no follow-up of an option that is chosen no more, and no reasons above one star', () => {
    const changes = { 'answer News': 'Plenty', 'answer 3': 'Left over', usefulness: { ...oneStar, rating: 3 } };
    const sent = submissionOf(record, draft(changes), own);
    expect(sent.checkInDetailsDataList).toEqual([{ formId: 'News', title: 'News', empValue: 'Plenty', supValue: 'Plenty' }]);
    expect(sent.feedbackResponse).toContain('{"Other":""}');
    expect(sent.location).toBeNull();
  });

  it("keeps the employee's words and sends no comment when the supervisor corrects", () => {
    const sent = submissionOf(record, draft(), { ...todo('CHECKINS_REQUEST'), fromSupervisor: true });
    expect(sent.checkInDetailsDataList).toMatchObject([{ empValue: 'As written', supValue: 'As corrected' }]);
    expect(sent).not.toHaveProperty('userComment');
  });

  it.each(['Pier|53.5|9.9', 'Pier|null|null', 'NIL'])('the place "%s" is written as it was read', location => {
    expect(writePlace(readPlace(location))).toBe(location);
  });

  it('counts stars that come as text', () => {
    const reasons = JSON.stringify([{ 'Time not sufficient': 'yes' }]);
    const stars = {
      ...record,
      starRating: '0',
      feedbackStarRating: '1',
      feedbackResponse: reasons,
    } as unknown as CheckInOptions;
    const read = draftOf(stars, own);
    expect(read.usefulness).toMatchObject({ rating: 1, selectedItems: [{ id: 1 }] });
    expect(gapsOf(stars, read, own)[0]?.text).toBe('checkinRatingsError');
  });

  it('reads no reasons from a text that is none', () => {
    expect(readUsefulness({ feedbackStarRating: 1, feedbackResponse: '{' }).selectedItems).toEqual([]);
  });
});
