import { type SamplePerson } from './people';
import { seedPeople } from './people.seed';

/** A mail that the server would have sent. */
interface Mail {
  to: string;
  subject: string;
  text: string;
}

/** Lets something have happened in a fresh world. */
export type Seed = (world: World) => void;

/** Everything that the server remembers. A fresh one for each start, reset and test. */
export class World {
  readonly people = seedPeople();
  readonly mails: Mail[] = [];
  /** How long new tokens last, in seconds. */
  lifetimes = { access: 15 * 60, refresh: 24 * 60 * 60 };
  /** The three that the README names. */
  readonly signIns = {
    employee: this.byUsername('employee')!,
    manager: this.byUsername('manager')!,
    hr: this.byUsername('hr')!,
  };
  /** How long ago the step happens that a seed is taking. */
  setBack = 0;
  private fixed?: number;
  private lastId = 100_000;

  constructor(seeds: Seed[] = []) {
    for (const seed of seeds) seed(this);
    // What the seeds have written was sent long ago.
    this.mails.length = 0;
  }

  /** The time of the server: the real one, or the one that a test has set. */
  now(): number {
    return (this.fixed ?? Date.now()) - this.setBack;
  }

  /** Takes a step as if it were that long ago. */
  earlier<T>(ago: number, step: () => T): T {
    this.setBack += ago;
    try {
      return step();
    } finally {
      this.setBack -= ago;
    }
  }

  setClock(at: number | undefined) {
    this.fixed = at;
  }

  newId(): number {
    return ++this.lastId;
  }

  person(id: number): SamplePerson {
    const person = this.people.find(one => one.id === id);
    if (!person) throw new Refusal(404, 'No such employee');
    return person;
  }

  who(name: string): SamplePerson {
    return found(
      this.people.find(one => one.displayName === name),
      `Nobody is called ${name}`,
    );
  }

  byUsername(username: string): SamplePerson | undefined {
    return this.people.find(
      one => one.username === username.trim().toLowerCase() || one.email === username.trim().toLowerCase(),
    );
  }

  teamOf(person: SamplePerson): SamplePerson[] {
    return this.people.filter(one => one.supervisorId === person.id);
  }
}

/** An answer other than the one asked for, in the form in which the app reads its message. */
export class Refusal extends Error {
  constructor(
    readonly statusCode: number,
    message: string,
  ) {
    super(message);
  }
}

/** Refuses what is invalid. */
export function need(isSo: unknown, refusal: string): asserts isSo {
  if (!isSo) throw new Refusal(400, refusal);
}

export function found<T>(record: T | undefined, message = 'This is no longer there'): T {
  if (!record) throw new Refusal(404, message);
  return record;
}

/** What one feature remembers. Made when it is first asked for, and forgotten with its world. */
export function state<T>(seed: (world: World) => T): (world: World) => T {
  const states = new WeakMap<World, T>();
  return world => {
    if (!states.has(world)) states.set(world, seed(world));
    return states.get(world)!;
  };
}
