import type { FastifyInstance, FastifyReply } from 'fastify';
import { randomUUID } from 'node:crypto';
import { found, Refusal, state, type World } from './world';

/** Headers are bytes: letters go out as UTF-8. */
export const inHeader = (name: string) => Buffer.from(name.replace(/["\\\p{Cc}]/gu, '_')).toString('latin1');

/** A file as it arrives: in Base64, with or without "data:" in front. Seeds may give bytes. */
export interface Upload {
  docName: string | number;
  /** Counts where the name has no ending. */
  docType?: string;
  document?: string | Buffer;
}

/** What a record keeps of a file, and can send as it is. */
export interface KeptFile {
  id: number;
  docName: string;
  docType: string;
  size: number;
  /** Cannot be guessed and needs no token, so that a picture can be shown by it. */
  url: string;
}

const path = '/epms/noAuth/files';
/** Anything else is sent as plain bytes: what somebody uploads must not run under the server's name. */
const types = new Map([
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['png', 'image/png'],
  ['gif', 'image/gif'],
  ['pdf', 'application/pdf'],
  ['txt', 'text/plain'],
]);

/** All uploaded files. Who may have one is for the record that holds it to say. */
class Files {
  private readonly kept = new Map<number, { file: KeptFile; key: string; bytes: Buffer }>();

  constructor(private readonly world: World) {}

  keep({ docName: name, docType: given, document }: Upload): KeptFile {
    const docName = String(name ?? '');
    if (!docName || !document) throw new Refusal(400, 'A file needs a name and some content');
    const bytes = typeof document === 'string' ? Buffer.from(document.replace(/^data:[^,]*,/, ''), 'base64') : document;
    const key = randomUUID();
    const docType = /\.(\w+)$/.exec(docName)?.[1].toLowerCase() ?? given ?? '';
    const url = `${path}/${key}/${encodeURIComponent(docName)}`;
    const file = { id: this.world.newId(), docName, docType, size: bytes.length, url };
    this.kept.set(file.id, { file, key, bytes });
    return file;
  }

  /** The files of a record after its form was saved: those it had and that are named again, and the new ones. */
  keepAll(sent: (Upload & { id?: number })[] | null | undefined, before: KeptFile[] = []): KeptFile[] {
    return (sent ?? []).map(one => before.find(({ id }) => id === one.id) ?? this.keep(one));
  }

  base64({ id }: KeptFile): string {
    return found(this.kept.get(id)).bytes.toString('base64');
  }

  send(reply: FastifyReply, { id, docName, docType }: KeptFile): FastifyReply {
    return reply
      .type(types.get(docType) ?? 'application/octet-stream')
      .header('x-content-type-options', 'nosniff')
      .header('content-disposition', `inline; filename="${inHeader(docName)}"`)
      .send(found(this.kept.get(id)).bytes);
  }

  at(key: string): KeptFile {
    return found([...this.kept.values()].find(one => one.key === key)).file;
  }
}

export const files = state(world => new Files(world));

export function fileRoutes(server: FastifyInstance) {
  server.get(`${path}/:key/*`, ({ world, values }, reply) => {
    const file = files(world).at(values.key);
    return files(world).send(reply.header('cache-control', 'max-age=3600'), file);
  });
}
