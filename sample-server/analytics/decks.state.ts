/*
 * Keeps the decks in memory and decides who sees them. All decks lie in one flat list and form a
 * tree through their parent links, so questions about the tree are answered by walking upwards.
 * Lookups for a user go through the same test of sight, while the methods that change decks leave
 * rights to their callers.
 */
import { randomUUID } from 'node:crypto';
import { files, type KeptFile } from '../shared/files';
import type { SamplePerson } from '../shared/people';
import { allow } from '../shared/rights';
import { found, Refusal, state, type World } from '../shared/world';

export interface StoredFile {
  id: number;
  name: string;
  hashKey: string;
  /**
   * Shared between a file and its copies, whereas name, views and downloads belong to each one.
   */
  content: KeptFile;
  pushNotification: boolean;
  downloadCount: number;
  views: SamplePerson[];
}

export interface StoredDeck {
  id: number;
  name: string;
  description?: string;
  metadata?: string;
  parent?: StoredDeck;
  includeAllUsers: boolean;
  users: { id: number; person: SamplePerson }[];
  /** Of somebody's downloads: nobody else sees them. */
  owner?: SamplePerson;
  files: StoredFile[];
}

export const isDeckAdmin = ({ username }: SamplePerson) => username === 'hr';

/** The deck and those above it. */
const chainOf = (deck: StoredDeck | undefined): StoredDeck[] => (deck ? [deck, ...chainOf(deck.parent)] : []);

class Decks {
  all: StoredDeck[] = [];

  constructor(private readonly world: World) {}

  /** A deck inside another that names nobody is for whoever sees that one. */
  maySee(user: SamplePerson, deck: StoredDeck): boolean {
    // Every deck up to the top must let the user in, so one shared inside a hidden deck stays
    // hidden.
    return chainOf(deck).every(({ owner, includeAllUsers, users, parent }) => {
      // Comes before the test for administrators, who therefore do not see the downloads of
      // others.
      if (owner) return owner === user;
      return isDeckAdmin(user) || includeAllUsers || users.some(({ person }) => person === user) || (!!parent && !users.length);
    });
  }

  deck(user: SamplePerson, id: unknown): StoredDeck {
    const deck = found(this.all.find(one => one.id === Number(id)));
    allow(this.maySee(user, deck), 'This deck is not shared with you');
    return deck;
  }

  file(user: SamplePerson, id: unknown): { deck: StoredDeck; file: StoredFile } {
    const isIt = (file: StoredFile) => file.id === Number(id);
    // An unknown file gives an undefined id, which matches no deck and ends like an unknown deck.
    const deck = this.deck(user, this.all.find(one => one.files.some(isIt))?.id);
    return { deck, file: deck.files.find(isIt)! };
  }

  childrenOf(user: SamplePerson, parent?: StoredDeck): StoredDeck[] {
    // Without a parent this leaves the decks at the top level.
    return this.below(user, parent).filter(deck => deck.parent === parent);
  }

  below(user: SamplePerson, parent?: StoredDeck): StoredDeck[] {
    // Starts from the deck's parent, so the given deck is not part of its own result.
    return this.all.filter(deck => (!parent || chainOf(deck.parent).includes(parent)) && this.maySee(user, deck));
  }

  create(fields: Partial<StoredDeck> & { name: string }): StoredDeck {
    // The id comes last, because copy passes in all fields of the old deck, its id included.
    const deck = { includeAllUsers: false, users: [], files: [], ...fields, id: this.world.newId() };
    this.all.push(deck);
    return deck;
  }

  remove(deck: StoredDeck) {
    // A chain begins with the deck itself, so this removes it and everything below.
    this.all = this.all.filter(one => !chainOf(one).includes(deck));
  }

  addFile(deck: StoredDeck, name: string, extension: string, document: string | Buffer, pushNotification = false): StoredFile {
    return this.put(deck, name, files(this.world).keep({ docName: `${name}.${extension}`, document }), pushNotification);
  }

  copyFile({ name, content }: StoredFile, into: StoredDeck) {
    this.put(into, name, content, false);
  }

  copy(deck: StoredDeck, parent?: StoredDeck) {
    const users = deck.users.map(({ person }) => ({ id: this.world.newId(), person }));
    // The new list of files matters: with the old one, copied files would be added to the
    // original.
    const copy = this.create({ ...deck, parent, users, files: [] });
    for (const file of deck.files) this.copyFile(file, copy);
    for (const child of this.all.filter(one => one.parent === deck)) this.copy(child, copy);
  }

  refuseLoop(moved: StoredDeck[], target?: StoredDeck) {
    // Moving A into C, where C lies in B and B in A, meets A in the chain C, B, A and is refused.
    // Without a target the chain is empty.
    if (chainOf(target).some(deck => moved.includes(deck))) throw new Refusal(400, 'A deck cannot go into itself');
  }

  downloadsOf(owner: SamplePerson): StoredDeck {
    // Created on first use and found by its owner afterwards.
    return this.all.find(deck => deck.owner === owner) ?? this.create({ name: 'My downloads', owner });
  }

  private put(deck: StoredDeck, name: string, content: KeptFile, pushNotification: boolean): StoredFile {
    const hashKey = `decks/${randomUUID()}`;
    const file = { id: this.world.newId(), name, hashKey, content, pushNotification, downloadCount: 0, views: [] };
    deck.files.push(file);
    return file;
  }
}

/**
 * Routes ask for the library anew each time and rely on getting the same one back for the same
 * world.
 */
export const decks = state(world => new Decks(world));
