import { readFileSync } from 'node:fs';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { peoplePaths as paths } from '../../src/app/features/hub/cards/people/people.paths';
import { pdf } from '../pdf';
import { card } from '../people';
import { Refusal } from '../world';
import { behindThreads, threadOf } from './people.state';

const threadIn = ({ world, user, params }: FastifyRequest) => threadOf(world, user, (params as { threadId: string }).threadId);

function found<T>(record: T | undefined): T {
  if (!record) throw new Refusal(404, 'This is no longer there');
  return record;
}

/** What the cards about people ask for, besides their threads. */
export function peopleRoutes(server: FastifyInstance) {
  const at = (path: string) => (path.startsWith('/career/') ? path : `/epms${path}`);

  server.get(at(paths.coachInOfThread), request =>
    found(behindThreads(request.world).coachIns.get(threadIn(request).sourceId)),
  );
  server.get(at(paths.kudosOfThread), request => {
    const { from, to, ...kudos } = found(behindThreads(request.world).kudos.get(threadIn(request).sourceId));
    const named = to.includes(request.user) ? request.user : to[0];
    return { ...kudos, postedBy: card(from), sampleEmployee: card(named), count: to.length };
  });
  server.get(at(paths.kudosRecipients), ({ world, params }) => {
    const { kudosId } = params as { kudosId: string };
    const { to } = found([...behindThreads(world).kudos.values()].find(({ id }) => id === Number(kudosId)));
    return { content: to.map(card) };
  });
  server.get(at(paths.kudosPicture), request => {
    found(behindThreads(request.world).kudos.get(threadIn(request).sourceId));
    return { document: readFileSync(new URL('kudos.png', import.meta.url), 'base64') };
  });
  server.get(at(paths.reviewDocument), (request, reply) => {
    const { programName, startDate, endDate, reviewScore } = threadIn(request).reference as Record<string, string>;
    return reply
      .type('application/pdf')
      .header('content-disposition', `attachment; filename="${programName} review.pdf"`)
      .send(pdf([programName, `${startDate} to ${endDate}`, `Overall score: ${reviewScore}`]));
  });
  server.post(at(paths.job), ({ world, body }) => {
    const { job_id } = body as { job_id?: string };
    return behindThreads(world).jobs.get(job_id ?? '') ?? '';
  });
}
