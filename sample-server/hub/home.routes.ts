import type { FastifyInstance } from 'fastify';
import { commonPaths } from '../../src/app/core/clients/common.paths';
import { hubPaths } from '../../src/app/core/clients/hub.paths';
import type { SamplePerson } from '../shared/people';
import { answering, done } from '../shared/routes';
import { need, Refusal, state } from '../shared/world';

/** Versions of the app: older than the first is turned away, older than the second is told of the new one. */
export const appVersions = state(() => ({ least: '1.0.0', newest: '1.0.0' }));

const wellness = state(() => ({ tokens: new Map<string, SamplePerson>(), reported: new Map<number, unknown>() }));

/** What the hub's first page and the create menu ask, besides the feed. */
export function homeRoutes(server: FastifyInstance) {
  const { read, write, post } = answering(server);
  read(hubPaths.firstLogin, ({ user }) => {
    user.firstLogin = false;
    return done;
  });
  post(hubPaths.appUpdateInfo, ({ world }, { version }) => {
    const { least, newest } = appVersions(world);
    return { forceUpgrade: isOlder(version, least), recommendUpgrade: isOlder(version, newest) };
  });
  write(commonPaths.interested, ({ user }) => {
    user.isInterested = true;
  });

  wellnessRoutes(server);

  read(commonPaths.linkPreview, ({ values }) => {
    const { url } = values;
    const host = URL.canParse(url) ? new URL(url).hostname : '';
    need(host, 'This is no address of a page');
    const head = `<title>${host}</title><meta name="description" content="The sample server does not visit other sites.">`;
    return { data: `<html><head>${head}</head></html>` };
  });
}

/** The wellness service belongs to somebody else: it knows its own key and the tokens that it has given. */
function wellnessRoutes(server: FastifyInstance) {
  const { read, write } = answering(server);
  read(hubPaths.wellness, ({ world, user, headers }) => {
    const token = `wellness-${user.id}-${world.newId()}`;
    wellness(world).tokens.set(token, user);
    return { iframeUrl: `http://${headers.host}/wellness/home`, token, jid: `jid-${user.id}` };
  });
  write(hubPaths.wellnessScore, ({ world, user }, score) => {
    wellness(world).reported.set(user.id, score);
  });
  server.get('/wellness/brew/today-score', ({ world, headers }) => {
    const person = wellness(world).tokens.get(String(headers.authorization));
    if (!person || !/^[0-9a-f]{32}$/.test(String(headers['ocp-apim-subscription-key'])))
      throw new Refusal(401, 'Unknown key or token');
    return { score: 6 + (person.id % 13) / 4 };
  });
  server.get('/wellness/home', (_, reply) =>
    reply.type('text/html').send('<!doctype html><title>Wellbeing</title><h1>Your week in balance</h1>'),
  );
}

const isOlder = (version: string, than: string) => version.localeCompare(than, 'en', { numeric: true }) < 0;
