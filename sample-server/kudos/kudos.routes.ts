import { readFileSync } from 'node:fs';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { kudosPaths as paths } from '../../src/app/core/clients/kudos.paths';
import { missionPostPaths } from '../../src/app/core/clients/mission-posts.paths';
import type { Kudos, KudosConfig, KudosToPost } from '../../src/app/core/records/kudos';
import { peoplePaths } from '../../src/app/features/hub/cards/people/people.paths';
import { groups } from '../shared/groups';
import { missionToPostIn } from '../missions/access';
import { postKudos } from '../missions/feed';
import { card, named, type SamplePerson } from '../shared/people';
import { needs } from '../shared/rights';
import { found, type World } from '../shared/world';
import { badgesFor, banners, give, praiseOf } from './giving';
import { allPraise, kudosFor, praiseThreads } from './kudos.state';

const competencies = ['Working together', 'Thinking ahead', 'Caring for customers', 'Learning'].map((title, index) => ({
  id: index + 1,
  title,
}));

const config: KudosConfig = {
  configHolder: [
    { key: 'KUDOS_TYPE', value: 'BOTH' },
    { key: 'KUDOS_COMPETENCY_ENABLED', value: 'true' },
    { key: 'REASON_FOR_KUDOS', value: 'true' },
  ],
};

const pageSize = 10;

export function kudosRoutes(server: FastifyInstance) {
  const at = (path: string) => `/epms${path}`;

  server.get(at(paths.config), () => config);
  server.get(at(paths.badges), ({ params }) => badgesFor((params as { type: KudosToPost['type'] }).type));
  server.get(at(paths.banners), () => banners);
  server.get(at(paths.competencies), () => competencies);

  server.get(at(paths.employees), ({ world, query }) => ({ content: search(world.people, query) }));
  server.get(at(paths.myTeam), ({ world, user, query }) => ({ content: search(teamAround(world, user), query), last: true }));
  server.get(at(paths.groups), ({ world, query }) => {
    const text = (query as { searchString: string }).searchString.trim().toLowerCase();
    return groups(world).flatMap(({ id, name }) => (name.toLowerCase().includes(text) ? { id, name } : []));
  });

  server.post(at(paths.organisation), request => {
    const page = Number((request.query as { pageNumber: string }).pageNumber);
    const all = audience(request, request.world.people);
    return { content: all.slice((page - 1) * pageSize, page * pageSize), totalPages: Math.ceil(all.length / pageSize) };
  });
  server.post(at(paths.myTeamAudience), request => audience(request, teamAround(request.world, request.user)));
  server.post(at(paths.allOrganisation), request => audience(request, request.world.people));

  server.post(at(paths.post), ({ world, user, body }) => give(world, user, body as KudosToPost));
  server.post(at(missionPostPaths.kudos), request => {
    const { world, user } = request;
    const kudos = request.body as KudosToPost;
    needs(user, 'MISSION_KUDOS');
    const mission = missionToPostIn(request);
    const audience = kudos.audienceIds.map(id => world.person(id));
    return { success: true, id: postKudos(world, mission, praiseOf(world, user, kudos), audience) };
  });
  server.get(at(paths.kudos), (request): Kudos => kudosFor(request.user, praiseIn(request)));
  server.get(at(paths.recipients), request => ({ content: praiseIn(request).to.map(card) }));
  server.get(at(paths.ofThread), (request): Kudos => kudosFor(request.user, praiseThreads(request.world).inPath(request)));
  server.get(at(peoplePaths.kudosPicture), request => {
    praiseThreads(request.world).inPath(request);
    return { document: readFileSync(new URL('kudos.png', import.meta.url), 'base64') };
  });
}

function praiseIn({ world, params }: FastifyRequest) {
  const { kudosId } = params as { kudosId: string };
  return found(allPraise(world).find(({ id }) => id === Number(kudosId)));
}

const search = (people: SamplePerson[], query: unknown) => named(people, (query as { searchKey?: string }).searchKey).map(card);

/** One's own team, and those who share one's lead. */
const teamAround = ({ people }: World, { id, supervisorId }: SamplePerson) =>
  people.filter(
    one => one.supervisorId === id || (supervisorId && one.supervisorId === supervisorId) || one.id === supervisorId,
  );

/** Those who get the kudos see them anyway. */
function audience({ query, body }: FastifyRequest, people: SamplePerson[]) {
  const { employeeIds } = body as { employeeIds: number[] };
  return search(people, query).filter(({ id }) => !employeeIds.includes(id));
}
