import type { FastifyInstance } from 'fastify';
import { hubPaths } from '../../src/app/core/clients/hub.paths';
import { card } from '../people';

export function hubRoutes(server: FastifyInstance) {
  server.get(`/epms${hubPaths.allInfos}`, ({ world }) => ({
    tasks: world.people.slice(0, 10).map((person, index) => ({
      id: index + 1,
      type: 'KUDOS_INFO',
      createdOn: world.now(),
      employee: card(person),
    })),
    hasNextPage: false,
    totalCount: 10,
    unreadInfoCount: 0,
    unreadTaskCount: 0,
    readInfoCount: 0,
  }));
}
