import type { FastifyInstance } from 'fastify';

const isFigure = (name: string) => /^[a-z]/i.test(name) && !/^id$|I[dD]$/.test(name);

/**
 * `TEXTS=1 npm run e2e`: a server that writes figures as texts, and takes them back so. Shows what in the app does not expect
 * it.
 */
export function writeFiguresAsTexts(server: FastifyInstance) {
  const written = new Set<string>();
  server.addHook('preSerialization', async ({ url }, _reply, answer) => {
    // What a journey asks for is what the app has sent.
    if (url.startsWith('/control/')) return answer;
    return JSON.parse(JSON.stringify(answer), (name, value: unknown) => {
      if (typeof value !== 'number' || !isFigure(name)) return value;
      written.add(name);
      return String(value);
    });
  });
  server.addHook('preValidation', async request => {
    if (!/json/.test(request.headers['content-type'] ?? '')) return;
    request.body = JSON.parse(JSON.stringify(request.body ?? null), (name, value: unknown) =>
      typeof value === 'string' && written.has(name) && /^-?\d+(\.\d+)?$/.test(value) ? Number(value) : value,
    );
  });
}
