import type { FastifyInstance } from 'fastify';

export const page = (title: string, text: string) => `<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<body style="font:16px/1.5 system-ui;max-width:40rem;margin:2rem auto;padding:0 1rem"><h1>${title}</h1><p>${text}</p>`;

/** Pages of others that the app opens outside itself. */
export function outsidePages(server: FastifyInstance) {
  const add = (path: string, title: string, text: string) =>
    server.get(path, (_, reply) => reply.type('text/html').send(page(title, text)));
  add('/privacy.html', 'Privacy policy', 'The sample server keeps everything in memory and forgets it when it stops.');
  add('/virtual-clinic.html', 'Virtual health portal', 'Here your company would let you talk to a doctor.');
  add('/questions.html', 'Questions and answers', 'Here your company would answer what everybody asks.');
  add('/job-portal.html', 'Job portal', 'Here the portal would take your application.');
  add('/order-book.html', 'Order book', 'Here your company would show the order.');
  add('/flexible-pay.html', 'Flexible pay', 'Here your company would ask how much of your pay you want early.');
}
