import type { FastifyInstance } from 'fastify';
import { accountRoutes } from './account/account.routes';
import { hubRoutes } from './hub/hub.routes';

/** Each feature brings its routes; what they remember lies beside them. */
export const features: ((server: FastifyInstance) => void)[] = [accountRoutes, hubRoutes];
