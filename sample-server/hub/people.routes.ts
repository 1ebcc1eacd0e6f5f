/*
 * Serves the picture of a kudos and the document of a review. Both requests pass through
 * ownThread, directly or by way of sourceId, so whoever may not open the thread gets neither.
 */
import { readFileSync } from 'node:fs';
import type { FastifyInstance } from 'fastify';
import { peoplePaths as paths } from '../../src/app/features/hub/cards/people/people.paths';
import { pdf } from '../pdf';
import { found } from '../world';
import { ownThread } from './hub.state';
import { behindThreads, sourceId } from './people.state';

/** What the cards about people ask for, besides their threads. */
export function peopleRoutes(server: FastifyInstance) {
  const at = (path: string) => `/epms${path}`;

  server.get(at(paths.kudosPicture), request => {
    // Kudos are kept under the thread that was posted first, hence sourceId. The record only has
    // to exist; the picture is the same for all kudos.
    found(behindThreads(request.world).kudos.get(sourceId(request)));
    return { document: readFileSync(new URL('kudos.png', import.meta.url), 'base64') };
  });
  server.get(at(paths.reviewDocument), (request, reply) => {
    // A share of a review works too, because asShare carries these fields over into its own
    // reference.
    const { programName, startDate, endDate, reviewScore } = ownThread(request).reference as Record<string, string>;
    return reply
      .type('application/pdf')
      .header('content-disposition', `attachment; filename="${programName} review.pdf"`)
      .send(pdf([programName, `${startDate} to ${endDate}`, `Overall score: ${reviewScore}`]));
  });
}
