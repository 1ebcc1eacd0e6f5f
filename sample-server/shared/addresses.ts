import type { FastifyReply, FastifyRequest } from 'fastify';

/**
 * The directory sends each user to the server of their company. Here these are two names of one machine: "localhost"
 * takes a password, "127.0.0.1" wants a one-time password as well.
 */
export const wantsOneTimePassword = ({ hostname }: FastifyRequest) => hostname === '127.0.0.1';

export const addressOf = ({ hostname, protocol, socket, host }: FastifyRequest, oneTimePassword = false) =>
  oneTimePassword ? `${protocol}://127.0.0.1:${socket.localPort}` : `${protocol}://${host.replace(hostname, 'localhost')}`;

const exposed = ['x-auth-token', 'x-auth-token-expiry', 'x-refresh-token', 'x-refresh-token-expiry', 'content-disposition'];

/** Lets the app of one name ask the server of the other. A phone needs no such leave. */
export async function letOtherAddressIn({ method, headers }: FastifyRequest, reply: FastifyReply) {
  const { origin = '' } = headers;
  if (!/^http:\/\/(localhost|127\.0\.0\.1):\d+$/.test(origin)) return;
  reply.headers({
    'access-control-allow-origin': origin,
    'access-control-allow-headers': headers['access-control-request-headers'] ?? '',
    'access-control-allow-methods': 'GET, POST, DELETE',
    'access-control-expose-headers': exposed.join(),
    'access-control-max-age': 600,
  });
  if (method === 'OPTIONS') await reply.status(204).send();
}
