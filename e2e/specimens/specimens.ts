import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { hub, type NewThread } from '../../sample-server/hub/hub.state';
import { asShare } from '../../sample-server/hub/sharing.state';
import { card, type SamplePerson } from '../../sample-server/shared/people';
import { state, type World } from '../../sample-server/shared/world';
import type { HubThread } from '../../src/app/core/records/hub';

type Answer = (request: FastifyRequest, reply: FastifyReply) => unknown;

const answers = state((): { path: RegExp; answer: (id: number, ...call: Parameters<Answer>) => unknown }[] => []);

/** Writes made-up cards into the hubs of a fresh world, and answers what these cards ask. */
export class Specimens {
  readonly told: HubThread[] = [];

  constructor(readonly world: World) {}

  tell(to: SamplePerson[], ago: number, news: NewThread): HubThread {
    const thread: NewThread = { actionList: ['LIKE', 'COMMENT', 'SHARE'], canComment: true, ...news };
    return this.make(ago, () => hub(this.world).tell(to, thread));
  }

  /** Makes a thread by a step of a feature, which gives its id. */
  make(ago: number, step: () => number): HubThread {
    const [thread] = hub(this.world).copies(this.world.earlier(ago, step));
    this.told.push(thread);
    return thread;
  }

  /** Somebody passes a thread on. The first of those who get it is the one whom the share names. */
  share(source: HubThread, by: SamplePerson, to: SamplePerson[], ago: number, description: string) {
    const people = { employee: card(by), subEmployee: card(to[0]), participantsCount: to.length + 1 };
    const share = this.tell(to, ago, { ...asShare(source)!, ...people, description });
    hub(this.world).participants.set(share.id, [by, ...to]);
  }

  /** Answers a path in place of its route, unless the answer is nothing. `id` is the parameter in the path. */
  answer(path: string, answer: (id: number, ...call: Parameters<Answer>) => unknown) {
    answers(this.world).push({ path: new RegExp(`^(?:/epms)?${path.replace(/:\w+/, '(\\d+)')}(?:\\?|$)`), answer });
  }
}

/** No route knows a specimen, so their questions are answered before they get there. */
export function answerForSpecimens(server: FastifyInstance) {
  server.addHook('preHandler', async (request, reply) => {
    for (const { path, answer } of answers(request.world)) {
      const match = path.exec(request.url);
      const body = match && answer(Number(match[1]), request, reply);
      if (body) return reply.send(body);
    }
    return undefined;
  });
}

export const picture = (name: string) => `/epms/noAuth/hub/pictures/${name}.svg`;
