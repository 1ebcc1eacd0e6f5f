import type { FastifyInstance } from 'fastify';
import { escapeMarkup } from '../../src/app/core/display/escape';
import { address } from '../../src/app/core/server/address';
import type { AuthConfigEntry } from '../../src/app/features/account/login/login.rules';
import { numberIn } from '../shared/routes';
import { Refusal } from '../shared/world';
import { newCode } from './sign-in.state';

const answerPath = '/epms/noAuth/signOn';

/** A way to sign in by the page below. */
export const linkSignOn = (server: string): AuthConfigEntry => ({
  identifier: 'harbour-vale',
  authType: 'LINK',
  displayName: 'Harbour & Vale',
  config: {
    authenticationEndpointURL: `${server}/idp/authorize`,
    scope: 'openid email',
    response_type: 'code',
    client_id: 'phone app',
    redirect_uri: server + answerPath,
  },
});

/** Stands for the companies that say who somebody is. No password is asked: one picks an account. */
export function authorisationRoutes(server: FastifyInstance) {
  server.get('/idp/authorize', ({ world, values }, reply) => {
    const accounts = world.people.slice(0, 6).map(({ id, displayName, email }) => {
      const link = address('/idp/account/:id', { id, ...values });
      return `<p><a href="${escapeMarkup(link)}">${escapeMarkup(displayName)}</a><br>${escapeMarkup(email)}`;
    });
    return reply.type('text/html').send(page('Choose an account', accounts.join('')));
  });

  server.get('/idp/account/:id', (request, reply) => {
    const { response_type, redirect_uri, state } = request.values;
    const code = newCode(request.world, request.world.person(numberIn(request, 'id')));
    if (response_type === 'code') return reply.redirect(address(ownAddress(redirect_uri), { code, state }));
    const script = `opener.postMessage({ idToken: ${JSON.stringify(code)} }, location.origin)`;
    return reply.type('text/html').send(page('You can close this window', `<script>${script}</script>`));
  });

  // The answer goes to the server, which knows from the state where the app is.
  server.get(answerPath, ({ values }, reply) => {
    const { code, state = '{}' } = values;
    return reply.redirect(address(ownAddress(JSON.parse(state).redirect_uri), { code }));
  });
}

/** Codes go to this machine and to the app, and nowhere else. */
function ownAddress(text = ''): string {
  const { protocol, hostname } = URL.canParse(text) ? new URL(text) : { protocol: '', hostname: '' };
  if (protocol !== 'pelnar:' && !['localhost', '127.0.0.1'].includes(hostname)) throw new Refusal(400, 'Unknown address');
  return text;
}

const page = (title: string, content: string) => `<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<body style="font:16px/1.5 system-ui;max-width:30rem;margin:2rem auto;padding:0 1rem"><h1>${title}</h1>${content}`;
