/*
 * Connects the kudos paths to their answers: the choices for the form, the searches for people,
 * the posting and the views of what was given. People leave here as cards, found through `search`.
 * Both ways of posting build the praise with `praiseOf`, but kudos for a mission go through
 * `postKudos`, so that they reach its feed as well.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { readFileSync } from 'node:fs';
import { kudosPaths as paths } from '../../src/app/core/clients/kudos.paths';
import { missionPostPaths } from '../../src/app/core/clients/mission-posts.paths';
import type { KudosConfig, KudosToPost } from '../../src/app/core/records/kudos';
import { missionToPostIn } from '../missions/access';
import { postKudos } from '../missions/feed';
import { groups } from '../shared/groups';
import { countedPageOf, mentions } from '../shared/lists';
import { card, named, type SamplePerson } from '../shared/people';
import { needs } from '../shared/rights';
import { answering, numberIn } from '../shared/routes';
import { found, type World } from '../shared/world';
import { badgesFor, banners, give, praiseOf } from './giving';
import { allPraise, kudosRecord, praiseThreads } from './kudos.state';

const competencies = ['Working together', 'Thinking ahead', 'Caring for customers', 'Learning'].map((title, index) => ({
  id: index + 1,
  title,
}));

/**
 * The values are strings, even where they say true.
 */
const config: KudosConfig = {
  configHolder: [
    { key: 'KUDOS_TYPE', value: 'BOTH' },
    { key: 'KUDOS_COMPETENCY_ENABLED', value: 'true' },
    { key: 'REASON_FOR_KUDOS', value: 'true' },
  ],
};

export function kudosRoutes(server: FastifyInstance) {
  const { read, post } = answering(server);
  read(paths.config, () => config);
  read(paths.badges, ({ values }) => badgesFor(values.type as KudosToPost['type']));
  read(paths.banners, () => banners);
  read(paths.competencies, () => competencies);

  read(paths.employees, ({ world, values }) => ({ content: search(world.people, values) }));
  // The whole team comes in one answer, so this page is also the last.
  read(paths.myTeam, ({ world, user, values }) => ({ content: search(teamAround(world, user), values), last: true }));
  read(paths.groups, ({ world, values }) =>
    groups(world).flatMap(({ id, name }) => (mentions(name, values.searchString) ? { id, name } : [])),
  );

  post(paths.organisation, (request, besides) => {
    const people = audience(request, besides, request.world.people);
    // The request counts pages from 1 and `countedPageOf` from 0. Recipients are gone before the
    // pages are cut, so `totalPages` counts only the people who can still be chosen.
    const { content, totalPages } = countedPageOf(people, numberIn(request, 'pageNumber') - 1);
    return { content, totalPages };
  });
  post(paths.myTeamAudience, (request, besides) => audience(request, besides, teamAround(request.world, request.user)));
  post(paths.allOrganisation, (request, besides) => audience(request, besides, request.world.people));

  post(paths.post, ({ world, user }, kudos) => give(world, user, kudos));
  post(missionPostPaths.kudos, (request, kudos) => {
    const { world, user } = request;
    // This right is a separate one; `give`, which asks for KUDOS, is not called on this path.
    needs(user, 'MISSION_KUDOS');
    const mission = missionToPostIn(request);
    const audience = kudos.audienceIds.map(id => world.person(id));
    // The arguments are worked out first, so a praise that `praiseOf` refuses never reaches the
    // mission.
    return { success: true, id: postKudos(world, mission, praiseOf(world, user, kudos), audience) };
  });
  // This path carries the id of the praise, while the next two find theirs through the thread.
  read(paths.recipients, request => ({ content: praiseIn(request).to.map(card) }));
  read(paths.ofThread, request => kudosRecord(praiseThreads(request.world).inPath(request)));
  read(paths.picture, request => {
    // The result is not needed, since each thread gets the same picture. The call only makes sure
    // that the path leads to a thread.
    praiseThreads(request.world).inPath(request);
    return { document: readFileSync(new URL('kudos.png', import.meta.url), 'base64') };
  });
}

function praiseIn({ world, values }: FastifyRequest) {
  const { kudosId } = values;
  // Path values are strings and the ids are numbers, hence the conversion.
  return found(allPraise(world).find(({ id }) => id === Number(kudosId)));
}

const search = (people: SamplePerson[], { searchKey }: Record<string, string>) => named(people, searchKey).map(card);

/** One's own team, and those who share one's lead. */
const teamAround = ({ people }: World, { id, supervisorId }: SamplePerson) =>
  people.filter(
    one => one.supervisorId === id || (supervisorId && one.supervisorId === supervisorId) || one.id === supervisorId,
  );

/** Those who get the kudos see them anyway. */
function audience({ values }: FastifyRequest, { employeeIds }: { employeeIds: number[] }, people: SamplePerson[]) {
  // `employeeIds` are the recipients chosen so far, sent in the body, while the search key comes
  // from `values`.
  return search(people, values).filter(({ id }) => !employeeIds.includes(id));
}
