import { parsed } from '../values/encoded';

/** A request that did not give what was asked for. */
export class Failure extends Error {
  constructor(
    /** The server's status, or 0 when no answer came. */
    readonly status: number,
    /** The body of the answer as text. */
    readonly error = '',
    readonly headers: Record<string, string> = {},
    readonly url = '',
  ) {
    super(`${status || 'No answer'} from ${url.split('?')[0]}`);
  }
}

/** The request was given up on purpose (another user, another page): nobody needs to hear of it. */
export class Dropped extends Failure {
  constructor(url = '') {
    super(0, '', {}, url);
  }
}

/** A write that went out, and no answer came: it may have been done. Whoever sends it again may have it twice. */
export class Unanswered extends Failure {
  constructor(url = '') {
    super(0, '', {}, url);
  }
}

/** Does the server itself say so? A web page comes from something in its place. */
const says = (failure: unknown, ...statuses: number[]): failure is Failure =>
  failure instanceof Failure && statuses.includes(failure.status) && !failure.error.trimStart().startsWith('<');

/** Does the server say that there is no such thing (any more)? */
export const isGone = (failure: unknown) => says(failure, 404, 410);

/** Or that it is not for this user (any more)? What was shown or stored of it is not theirs to see either. */
export const isWithdrawn = (failure: unknown) => says(failure, 403, 404, 410);

/** For `catch`, where that is an answer too: somebody may look for what has been removed. */
export function unlessGone(failure: unknown): undefined {
  if (!isGone(failure)) throw failure;
}

/** For `catch`, where a no of the server's is an answer: the user has no business there (any more). */
export function unlessDenied(failure: unknown): undefined {
  if (!isWithdrawn(failure)) throw failure;
}

/**
 * For `catch`, behind a write that leaves a trace to be read: where `look` finds that, only the answer got lost, and all
 * goes on as if it had come.
 */
export const unlessArrived =
  (look: () => Promise<unknown>) =>
  async (failure: unknown): Promise<true> => {
    if (!(failure instanceof Unanswered) || !(await look().catch(() => false))) throw failure;
    return true;
  };

/**
 * What the server has to say about a failure, if anything. Takes a `Failure`, the parsed body of one, and an answer
 * that only looks like a success.
 */
export function serverMessage(failure: unknown): string | undefined {
  const record = failure as { error?: unknown; data?: unknown } | undefined;
  for (const part of [parsed(record?.error), parsed(record?.data), failure instanceof Error ? undefined : record]) {
    const { message, errorMessage } = (part ?? {}) as { message?: unknown; errorMessage?: unknown };
    const text = message || errorMessage;
    if (typeof text === 'string') return text;
  }
  return undefined;
}

/** Did the server do it? Some answers say no with a status of 200. */
export function accepted(answer: unknown): boolean {
  const record = parsed(answer) ?? answer;
  if (record === false) return false;
  if (record === null || typeof record !== 'object' || !('success' in record)) return true;
  return record.success === true || record.success === 1;
}

/** Gives the answer on, or fails when it says no. */
export function unlessRefused<T>(answer: T): T {
  if (!accepted(answer)) throw new Failure(200, typeof answer === 'string' ? answer : JSON.stringify(answer));
  return answer;
}

/** Gives the answer on where there is one that does not say no: 0 and `false` are none. */
export function unlessEmpty<T>(answer: T): NonNullable<T> {
  if (!answer) throw new Failure(200);
  return unlessRefusedRead(answer);
}

/** Gives a record or an id on, where one is promised: mere words come from something that answers in the server's place. */
export function unlessWords<T>(answer: T): NonNullable<T> {
  if (typeof answer === 'string') throw new Failure(200);
  return unlessEmpty(answer);
}

/** For what is read: that may itself be `false`, and a record with its data may leave `success` empty. */
export function unlessRefusedRead<T>(answer: T): T {
  const { success } = (answer ?? {}) as { success?: unknown };
  return success === false || success === 0 ? unlessRefused(answer) : answer;
}
