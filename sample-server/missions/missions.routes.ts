/*
 * Connects the paths for missions to the steps that do the work: the board, the team with its
 * applications and invitations, and the talk. Each route first passes its mission through a guard
 * from `access`, which fits what the route does, or filters the missions itself. Only then does it
 * read or change anything. Lists are filtered before they are cut into pages, so that the pages
 * stay full.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { kudosPaths } from '../../src/app/core/clients/kudos.paths';
import { missionPaths as paths } from '../../src/app/features/missions/mission.paths';
import { groups } from '../shared/groups';
import { pageOf } from '../shared/lists';
import { card, named, type SamplePerson } from '../shared/people';
import { answering, askedPage, numberIn } from '../shared/routes';
import { found, need } from '../shared/world';
import { missionToChange, missionToPostIn, missionToRun, ownMission, stillRunning, visibleMission } from './access';
import { missionFeed, postRisk } from './feed';
import { isFilled, isInside, isRunning, type Mission, missions, teamOf } from './missions.state';
import { stageRoutes } from './stages.routes';
import { addMembers, apply, cancelInvitation, decline, deleteMission, peopleOf, publish, removeMember, update } from './team';
import { associationOf, commentOf, documentOf, missionFor } from './views';
import { say } from './work';

export function missionRoutes(server: FastifyInstance) {
  for (const routes of [boardRoutes, teamRoutes, talkRoutes, stageRoutes]) routes(server);
}

function boardRoutes(server: FastifyInstance) {
  const { read, write } = answering(server);
  // `isWanted` sees the mission itself, and only those that pass are turned into the view that
  // this user gets.
  const listed = (request: FastifyRequest, isWanted: (mission: Mission) => boolean) =>
    askedPage(
      request,
      missions(request.world)
        .filter(isWanted)
        .map(mission => missionFor(request.user, mission)),
    );
  // No codes means no restriction. Otherwise one of them must match in full: 'PUBLIC,PRIVATE' lets
  // PRIVATE through, but 'PRIV' does not.
  const among = (codes: string | undefined, code: string) => !codes || codes.split(',').includes(code);

  read(paths.missions, (request, { statuses, missionType, associations, applicationDueDate = '' }) =>
    listed(request, mission => {
      // Deleted missions are missing here even for their own people, who can still open them by
      // id.
      const isVisible = !mission.deleted && (mission.missionType === 'PUBLIC' || isInside(request.user, mission));
      const isOfKind = among(statuses, mission.status) && among(missionType, mission.missionType);
      // The dates are compared as strings. Without a date in the query everything passes, since no
      // string is less than ''. With one, a mission that has no due date drops out.
      const isOpen = (mission.applicationDueDate ?? '') >= applicationDueDate;
      return isVisible && isOfKind && isOpen && among(associations, associationOf(request.user, mission).association);
    }),
  );
  read(paths.history, request => listed(request, mission => !isRunning(mission) && isInside(request.user, mission)));
  read(paths.mission, request => missionFor(request.user, visibleMission(request)));
  write(paths.publish, ({ world, user }, payload) => publish(world, user, payload));
  // Here and for deleting, `missionToRun` is enough, so owners can still do both after the mission
  // is over.
  write(paths.update, (request, change) => update(request.world, missionToRun(request), change));
  write(paths.delete, request => deleteMission(request.world, missionToRun(request)));
}

function teamRoutes(server: FastifyInstance) {
  const { read, post, write } = answering(server);

  read(paths.members, (request, { searchKey }) => askedPage(request, named(teamOf(ownMission(request)), searchKey).map(card)));
  read(kudosPaths.missionEmployees, (request, { employeeName }) => {
    // Nobody can give kudos to themselves, so the user is not offered.
    const others = teamOf(ownMission(request)).filter(person => person !== request.user);
    return { content: named(others, employeeName).map(card) };
  });
  write(paths.addMembers, (request, ids) => addMembers(request.world, missionToChange(request), peopleOf(request.world, ids)));
  write(paths.removeMember, request =>
    removeMember(request.world, missionToChange(request), request.world.person(numberIn(request, 'employeeId'))),
  );
  post(paths.groupEmployees, (request, { page }) => {
    const { members } = found(groups(request.world).find(({ id }) => id === numberIn(request, 'groupId')));
    // The body counts pages from 1, `pageOf` from 0.
    return pageOf(members.map(card), page - 1);
  });

  read(paths.applications, request =>
    askedPage(
      request,
      ownMission(request).applications.map(({ id, person }) => ({ id, applicant: card(person) })),
    ),
  );
  // Applicants are not members yet, so it is enough that they can see the mission and that it is
  // running.
  write(paths.apply, request => apply(request.world, stillRunning(visibleMission(request)), request.user));
  write(paths.accept, (request, { decision }) => {
    // `applicationIn` also checks that the user runs the mission and that it is not over.
    const { mission, person } = applicationIn(request);
    need(decision === 'ACCEPTED', 'This is no acceptance');
    addMembers(request.world, mission, [person]);
  });
  write(paths.decline, (request, { message }) => decline(request.world, applicationIn(request), request.user, message));

  read(paths.invitations, request =>
    askedPage(
      request,
      ownMission(request).invitations.map(({ id, status, person }) => ({ id, status, invitee: card(person) })),
    ),
  );
  write(paths.cancelInvitations, (request, ids) => {
    // The invitations may belong to several missions, so all are searched. Ids that match none are
    // passed over.
    const invitations = missions(request.world).flatMap(mission => mission.invitations.filter(({ id }) => ids.includes(id)));
    // All missions are checked before the first invitation is cancelled. In a single loop, a
    // refusal halfway would leave some of them cancelled already.
    for (const { mission } of invitations) missionToChange(request, mission);
    for (const invitation of invitations) cancelInvitation(request.world, invitation);
  });

  write(paths.contactOwner, (request, { message }) => {
    // Being able to see the mission is enough, so people outside can ask too. Each owner gets a
    // mail of their own.
    const { name, owners } = visibleMission(request);
    need(isFilled(message), 'A message needs some words');
    const subject = `${request.user.displayName} asks about ${name}`;
    request.world.mails.push(...owners.map(({ email }) => ({ to: email, subject, text: message })));
  });
}

function applicationIn(request: FastifyRequest) {
  // The path names only the application, so it is sought in all missions, and its own mission is
  // checked afterwards.
  const waiting = missions(request.world).flatMap(({ applications }) => applications);
  const application = found(
    waiting.find(({ id }) => id === numberIn(request, 'applicationId')),
    'This application has been answered already',
  );
  missionToChange(request, application.mission);
  return application;
}

function talkRoutes(server: FastifyInstance) {
  const { read, write } = answering(server);
  const unread = ({ discussion }: Mission, person: SamplePerson) =>
    discussion.filter(({ unreadBy }) => unreadBy.has(person)).length;

  read(paths.hub, request => {
    const items = missionFeed(request.world).of(request.user, ownMission(request));
    // Both counts cover the whole feed, not just the page that is sent.
    const unreadInfoCount = items.filter(({ isUnread }) => isUnread).length;
    return { tasks: askedPage(request, items, 0).content, totalCount: items.length, unreadInfoCount };
  });
  write(paths.risk, (request, risk) => postRisk(request.world, missionToPostIn(request), request.user, risk));

  read(paths.discussions, request => {
    const mission = ownMission(request);
    // `reverse` works in place, so it gets a copy; otherwise each request would turn the
    // discussion itself around.
    const page = askedPage(request, [...mission.discussion].reverse(), 0);
    // What is sent counts as read. This comes before the count below: with 12 unread and 10 of
    // them on this page, the answer says 2.
    for (const { unreadBy } of page.content) unreadBy.delete(request.user);
    return { unReadCount: unread(mission, request.user), discussions: { ...page, content: page.content.map(commentOf) } };
  });
  read(paths.unreadDiscussions, request => ({ unReadCount: unread(ownMission(request), request.user) }));
  write(paths.comment, (request, comment) => say(request.world, ownMission(request), request.user, comment));
  read(paths.document, request => {
    const { world, user } = request;
    // Only files from the user's own missions are searched, so a document from elsewhere gets the
    // same answer as one that does not exist.
    const own = missions(world).flatMap(mission =>
      isInside(user, mission) ? mission.discussion.flatMap(({ files }) => files) : [],
    );
    return documentOf(world, found(own.find(({ id }) => id === numberIn(request, 'docId'))));
  });
}
