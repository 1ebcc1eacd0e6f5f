/*
 * Serves a survey to the person invited to it and stores what they answer. Reading goes from the
 * user's card to the invitation behind it; saving and submitting find the invitation by its id and
 * overwrite its answers. Submitting also checks the questions and then settles the card.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { surveyPaths as paths } from '../../src/app/features/surveys/survey.paths';
import type { SurveyQuestionnaire, SurveyResponse } from '../../src/app/features/surveys/survey.records';
import { isMissing, longestText, optionsOf, repliesOf } from '../../src/app/features/surveys/survey.rules';
import { stillThere } from '../hub/hub.state';
import { card, named } from '../shared/people';
import { answering } from '../shared/routes';
import { Refusal } from '../shared/world';
import { type Invitation, invitations, surveyCards } from './surveys.state';

export function surveyRoutes(server: FastifyInstance) {
  const { read, write } = answering(server);
  read(paths.questionnaire, ({ world, user, values }) =>
    questionnaireOf(surveyCards(world).behind(user, values.threadGroupId).record),
  );
  read(paths.employees, ({ world, values }) => ({
    content: named(world.people, values.searchKey).map(card),
  }));

  write(paths.save, keep);
  write(paths.submit, (request, response) => {
    const invitation = keep(request, response);
    const replies = repliesOf(questionnaireOf(invitation));
    // Replies are matched to questions by position. By now keep has stored the answers, so a
    // refused submit still leaves them in the invitation.
    if (invitation.survey.questions.some((question, place) => isMissing(question, replies[place])))
      throw new Refusal(400, 'Some questions still need an answer');
    invitation.isSubmitted = true;
    surveyCards(request.world).settle(invitation);
  });
}

const questionnaireOf = ({ id, survey, answers, comment }: Invitation): SurveyQuestionnaire => ({
  questionnaireResponseId: id,
  invitationId: id,
  questionCategory: { questionMetaData: survey.questions },
  responseAnswerList: answers,
  responseCommentList: comment ? [{ comment }] : [],
});

function keep(
  { world, user }: FastifyRequest,
  { invitationId, responseAnswerList, responseCommentList }: SurveyResponse,
): Invitation {
  // An invitation of somebody else, or one submitted already, is not found here, so submitted
  // answers stay as they are.
  const invitation = stillThere(
    invitations(world).find(one => one.id === invitationId && one.person === user && !one.isSubmitted),
  );
  // An answer that is not sent is emptied, not kept. The result is assigned after the whole map
  // has passed, so a refusal halfway leaves the earlier answers.
  invitation.answers = invitation.answers.map(({ id, questionId }, place) => {
    const { questionOptionId, questionOptionValue, reasonDescription } = responseAnswerList.find(sent => sent.id === id) ?? {};
    // Ratings count from one: the third option gives 2 + 1 = 3, and no match gives -1 + 1 = 0,
    // which is stored as null.
    const ratingNum = optionsOf(invitation.survey.questions[place]).findIndex(option => option.id === questionOptionId) + 1;
    if (questionOptionId && !ratingNum) throw new Refusal(400, 'This question has no such option');
    if ((reasonDescription?.length ?? 0) > longestText) throw new Refusal(400, 'This answer is too long');
    return { id, questionId, questionOptionId, questionOptionValue, reasonDescription, ratingNum: ratingNum || null };
  });
  invitation.comment = responseCommentList[0]?.comment ?? '';
  return invitation;
}
