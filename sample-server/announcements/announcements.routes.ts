/*
 * Answers requests to post an announcement at once, to schedule or reschedule one, and to put one
 * into a mission's feed. A direct post goes from audienceOf through contentOf to publish. A
 * planned one ends in schedule, which stores it in the scheduled map, where publishWhatIsDue picks
 * it up later. Both ways build their content with contentOf, so titles, videos and files meet the
 * same limits, and rights are checked before anything is stored.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { missionPostPaths } from '../../src/app/core/clients/mission-posts.paths';
import { announcementPaths as paths } from '../../src/app/features/announcements/announcement.paths';
import type { AnnouncementData, AnnouncementFile } from '../../src/app/features/announcements/announcement.records';
import { embedAddress } from '../../src/app/ui/media/embed-address';
import { missionToPostIn } from '../missions/access';
import { postAnnouncement } from '../missions/feed';
import { files } from '../shared/files';
import { groups } from '../shared/groups';
import type { SamplePerson } from '../shared/people';
import { allow, isHR, needs } from '../shared/rights';
import { answering, numberIn } from '../shared/routes';
import { day } from '../shared/time';
import { found, need, Refusal, type World } from '../shared/world';
import { type Announcement, publish, type Scheduled, scheduled } from './announcements.state';

const pictureTypes = ['jpg', 'jpeg'];
const types = [...pictureTypes, 'doc', 'docx', 'pdf', 'xls', 'xlsx'];

export function announcementRoutes(server: FastifyInstance) {
  const { read, post } = answering(server);
  read(paths.permissions, ({ user }) => (isHR(user) ? [{ operation: 'ANNOUNCEMENT_ADMIN' }] : []));

  post(paths.post, ({ world, user }, data) => {
    const to = audienceOf(world, user, data);
    // Tested ahead of contentOf so that bad files are answered with an errorMessage in an ordinary
    // reply. The mission and schedule routes have no such reply and meet the same test inside
    // contentOf.
    if (!areValid(data.attachmentList))
      return { success: false, pushEnabled: false, errorMessage: 'SAVE_ATTACHMENT_INVALID_INPUT' };
    publish(world, user, to, contentOf(world, data), { isPinned: !!data.isPinned });
    return { success: true, pushEnabled: true };
  });

  post(missionPostPaths.announcement, (request, body) => {
    const { world, user } = request;
    needs(user, 'MISSION_ANNOUNCEMENT');
    const [mission, data] = [missionToPostIn(request), body as AnnouncementData];
    if (!data.cronExpression) return { success: true, id: postAnnouncement(world, mission, user, contentOf(world, data)) };
    // A missing startDate compares as false here and goes on to schedule, which refuses it.
    if (data.startDate! > mission.endDate) throw new Refusal(400, 'The mission is over by then');
    // Passing the audience in keeps schedule from calling audienceOf, so this route asks for the
    // mission right alone. The empty list does no harm, as postScheduled never reads it when there
    // is a mission.
    return schedule(request, data, world.newId(), { to: [], mission });
  });

  post(paths.schedule, (request, data) => schedule(request, data, request.world.newId()));
  post(paths.reschedule, (request, data) => {
    const { id, by } = found(scheduled(request.world).get(numberIn(request, 'id')));
    allow(by === request.user);
    // The old id makes the new entry replace the stored one in the map instead of standing beside
    // it.
    return schedule(request, data, id);
  });
}

function schedule(
  { world, user }: FastifyRequest,
  data: AnnouncementData,
  id: number,
  where?: Pick<Scheduled, 'to' | 'mission'>,
) {
  const { cronExpression, scheduleFrequency, startDate, endDate, recurrence } = data;
  const { to, mission } = where ?? { to: audienceOf(world, user, data) };
  // Six fields are needed because momentsOf reads the second and third as minute and hour, and
  // isOn reads the last three: "0 30 9 * * 1" means 9:30 on Mondays. A missing expression also
  // fails the comparison with 6.
  if (cronExpression?.split(' ').length !== 6 || !scheduleFrequency || !startDate)
    throw new Refusal(400, 'Please say when it is to be posted');
  if (endDate && endDate < startDate) throw new Refusal(400, 'The schedule ends before it starts');
  const when = { cronExpression, scheduleFrequency, startDate, endDate, recurrence };
  // A time that has passed while the author was choosing it still counts. Earlier days do not.
  const doneUntil = world.now() - day;
  // The content is built before set is called, so a refused title or file leaves the map as it
  // was.
  scheduled(world).set(id, {
    ...contentOf(world, data),
    id,
    by: user,
    to,
    mission,
    isPinned: !!data.isPinned,
    when,
    doneUntil,
  });
  return { success: true, id };
}

/** Whoever was taken out by name gets nothing, whichever group they are in. */
function audienceOf(world: World, user: SamplePerson, data: AnnouncementData): SamplePerson[] {
  needs(user, 'USER_ANNOUNCEMENT');
  allow(!data.isPinned || isHR(user), 'Only administrators can pin an announcement');
  // The choices add up: team and groups come on top of the people chosen by name. With selectAll
  // the single ids are not looked at.
  const chosen = [
    ...(data.selectAll ? world.people : data.employeeIds.map(id => world.person(id))),
    ...(data.selectAllFromTeam ? world.teamOf(user) : []),
    ...groups(world).flatMap(({ id, members }) => (data.selectAllGroups || data.userGroupIds?.includes(id) ? members : [])),
  ];
  // Somebody chosen twice is kept once, since the Set compares the person objects themselves. With
  // ids 3 and 5 by name, a group of 5 and 8, and 8 excluded, the announcement goes to 3 and 5.
  const to = [...new Set(chosen)].filter(({ id }) => !data.excludeEmpIds.includes(id));
  need(to.length, 'An announcement needs somebody who gets it');
  return to;
}

/**
 * The size limit holds for all files together: 10 * 1024 ** 2 is 10,485,760 bytes, counted as
 * decoded from base64, not as characters sent. An empty list passes, and so do exactly ten files.
 */
const areValid = (attached: AnnouncementFile[]) =>
  attached.length <= 10 &&
  attached.every(({ docName, docType, document }) => docName && document && types.includes(docType)) &&
  attached.reduce((bytes, { document }) => bytes + Buffer.byteLength(document, 'base64'), 0) <= 10 * 1024 ** 2;

function contentOf(world: World, { title, textContent, videoURL, attachmentList }: AnnouncementData): Announcement {
  // Blanks alone are no title, yet the length is taken before trimming, so blanks at the ends
  // count towards the 100.
  if (!title?.trim() || title.length > 100) throw new Refusal(400, 'An announcement needs a title of up to 100 characters');
  if (!textContent && !videoURL.length && !attachmentList.length) throw new Refusal(400, 'A title alone is not enough');
  need(videoURL.every(embedAddress), 'This video cannot be shown');
  need(areValid(attachmentList), 'These files cannot be attached');
  // Files are kept only here, after the checks above, so refused content leaves no files behind.
  const imageURL = attachmentList.map(({ docName, docType, document }) => {
    // Only pictures get their type added to the name: "harbour" with type "jpg" is kept as
    // "harbour.jpg", while a document keeps docName as it came.
    const name = pictureTypes.includes(docType) ? `${docName}.${docType}` : docName;
    return files(world).keep({ docName: name, document }).url;
  });
  return { title, contentData: { text: textContent ?? undefined, imageURL, videoURL } };
}
