/*
 * Builds an SVG or a PDF for each request from the name in the path, without asking the world or
 * the user.
 */
import type { FastifyInstance } from 'fastify';
import { pdf } from '../shared/pdf';
import { scene } from './scenes';

/** Pictures and documents for seeds, made from their names. */
export function sceneRoutes(server: FastifyInstance) {
  // The ending belongs to the route: harbour-2.svg asks for the scene "harbour-2".
  server.get('/epms/noAuth/hub/pictures/:name.svg', ({ values }, reply) =>
    reply.type('image/svg+xml').header('cache-control', 'max-age=3600').send(scene(values.name)),
  );
  server.get('/epms/noAuth/hub/files/:name', ({ values }, reply) =>
    reply.type('application/pdf').send(pdf([values.name, 'Harbour & Vale'])),
  );
}
