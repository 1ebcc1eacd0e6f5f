/*
 * Registers the routes for an initiative's milestones, with their monthly figures, attachments and
 * comments. Handlers find their record through the lookups of access, which check rights on the
 * way, and then change the kept objects in place. The small functions at the end go from the
 * milestone to an attachment, comment or reply, so these are found only within a milestone that
 * the user may view. Answers are built as separate objects with the field names that the client
 * reads.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { programPaths as paths } from '../../src/app/features/programs/program.paths';
import type { MilestoneAttachment, MilestoneComment } from '../../src/app/features/programs/program.records';
import { files } from '../shared/files';
import { takeOut } from '../shared/lists';
import { card } from '../shared/people';
import { allow } from '../shared/rights';
import { answering, numberIn } from '../shared/routes';
import { found } from '../shared/world';
import { initiativeIn, leadsInitiative, ledInitiative, ledMilestone, milestoneIn, workedMilestone } from './access';
import type { KeptMilestone, Month, Remark } from './plans.state';
import { attach, createMilestone, monthIn, recordActual, remark, start, textsOf, weightageBeside, wordsOf } from './steps';
import { templates } from './templates';
import { milestoneOf, pageOfMilestones } from './views';

export function milestoneRoutes(server: FastifyInstance) {
  const { read, write, post } = answering(server);

  read(paths.getAllMilestones, request => pageOfMilestones(request, initiativeIn(request)));
  read(paths.getMilestoneById, request => milestoneOf(request, milestoneIn(request)));
  read(paths.getMilestoneTemplate, () => templates.milestone);
  post(paths.createMilestone, (request, body) =>
    milestoneOf(request, createMilestone(request.world, request.user, ledInitiative(request), body)),
  );
  write(paths.startMilestone, (request, body) => start(request.world, workedMilestone(request), body.startDate));
  write(paths.updateMilestone, (request, body) => {
    const milestone = ledMilestone(request);
    // The milestone itself is left out, so that its old weightage is not counted beside the new
    // one: with siblings of 60, a change from 40 to 30 is set against 60, not 100.
    const others = milestone.initiative.milestones.filter(other => other !== milestone);
    // The arguments are worked out before Object.assign runs, so an error in one of them leaves
    // the milestone untouched.
    Object.assign(milestone, textsOf(body), { weightage: weightageBeside(others, body.weightage) });
  });
  write(paths.updateMilestoneActual, (request, actuals) => {
    for (const actual of actuals) recordActual(request.world, workedMilestone(request), actual);
  });
  write(paths.deleteMilestone, request => takeOut(ledMilestone(request).initiative.milestones, milestoneIn(request)));

  read(paths.getAllMilestoneAttachments, request => attachmentsOf(request));
  // Gives the files of the month asked for, while the route above passes no month and so gets the
  // milestone's own.
  read(paths.getMilestoneAttachments, request => ({ content: attachmentsOf(request, askedMonth(request)) }));
  write(paths.addMilestoneAttachment, (request, uploads) =>
    attach(request.world, request.user, workedMilestone(request), uploads),
  );
  write(paths.postMilestoneAttachments, (request, uploads) =>
    attach(request.world, request.user, milestoneIn(request), uploads, askedMonth(request)),
  );
  read(paths.downloadMilestoneAttachment, request => {
    const { file } = attachmentIn(request);
    return { docName: file.docName, docType: file.docType, document: files(request.world).base64(file) };
  });
  write(paths.deleteMilestoneAttachment, request => {
    // Must come before the removal, since afterwards attachmentIn would no longer find who
    // attached the file.
    allow(mayDelete(request, attachmentIn(request)), 'Only who attached a file and the owners can remove it');
    takeOut(milestoneIn(request).attachments, attachmentIn(request));
  });

  read(paths.getMilestoneComments, request => {
    const month = askedMonth(request);
    return {
      content: milestoneIn(request)
        .comments.filter(comment => comment.month === month)
        .map(commentOf),
    };
  });
  post(paths.postMilestoneComment, (request, { comments }) => {
    // month and replies turn a remark into a kept comment, and later replies are pushed to this
    // list.
    const comment = { ...remark(request.world, request.user, comments), month: askedMonth(request), replies: [] };
    milestoneIn(request).comments.push(comment);
    return commentOf(comment);
  });
  write(paths.replyMilestoneComment, (request, { replay }) => {
    commentIn(request).replies.push(remark(request.world, request.user, replay));
  });
  write(paths.editMilestoneComment, (request, { comments }) => {
    own(request, commentIn(request)).text = wordsOf(comments);
  });
  write(paths.editMilestoneCommentReply, (request, { replay }) => {
    own(request, replyIn(request)).text = wordsOf(replay);
  });
  // A comment with replies keeps its place with an empty text, which the route for deleting
  // replies takes as the sign that it was removed.
  write(paths.deleteMilestoneComment, request => {
    const comment = own(request, commentIn(request));
    // What others have answered is theirs, and stays.
    if (comment.replies.length) comment.text = '';
    else takeOut(milestoneIn(request).comments, comment);
  });
  write(paths.deleteMilestoneCommentReply, request => {
    const comment = commentIn(request);
    takeOut(comment.replies, own(request, replyIn(request)));
    // The last reply takes an emptied comment along with it. This has to follow the removal above,
    // or that reply would still be counted.
    if (!comment.text && !comment.replies.length) takeOut(milestoneIn(request).comments, comment);
  });
}

const askedMonth = (request: FastifyRequest) =>
  monthIn(milestoneIn(request), numberIn(request, 'year'), numberIn(request, 'month'));

const attachmentIn = (request: FastifyRequest) =>
  found(milestoneIn(request).attachments.find(({ file }) => file.id === numberIn(request, 'attachmentId')));

const commentIn = (request: FastifyRequest) =>
  found(milestoneIn(request).comments.find(({ id }) => id === numberIn(request, 'commentId')));

/**
 * A reply is looked up under its own comment, so the request has to name both commentId and
 * replyId.
 */
const replyIn = (request: FastifyRequest) =>
  found(commentIn(request).replies.find(({ id }) => id === numberIn(request, 'replyId')));

/**
 * Serves the canDelete flag as well as the delete route, so what the client is told and what is
 * allowed stay the same.
 */
const mayDelete = (request: FastifyRequest, { by }: KeptMilestone['attachments'][number]) =>
  by === request.user || leadsInitiative(request.user, milestoneIn(request).initiative);

/**
 * Hands back what it was given, so that a check and a change fit in one expression. Owners and
 * admins get no exception.
 */
function own<R extends Remark>({ user }: FastifyRequest, written: R): R {
  allow(written.by === user, 'You can change only what you wrote yourself');
  return written;
}

function attachmentsOf(request: FastifyRequest, month?: Month): MilestoneAttachment[] {
  return milestoneIn(request)
    .attachments.filter(one => one.month === month)
    .map(one => {
      const { id, docName, docType } = one.file;
      return { id, docName, docType, canDownload: true, canDelete: mayDelete(request, one) };
    });
}

/**
 * Leaves out the month and turns the kept people into cards. Replies are nested one level deep.
 */
const commentOf = ({ id, text, by, createdOn, replies }: KeptMilestone['comments'][number]): MilestoneComment => ({
  id,
  comments: text,
  commentedBy: card(by),
  createdOn,
  replayData: replies.map(reply => ({
    id: reply.id,
    replay: reply.text,
    replayedBy: card(reply.by),
    createdOn: reply.createdOn,
  })),
});
