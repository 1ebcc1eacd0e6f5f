import type { HubTask } from '../../src/app/core/records/hub';
import { card, type SamplePerson } from '../shared/people';
import { state, type World } from '../shared/world';
import { hub, type NewTask, stillThere, withFaces } from './hub.state';

type Fields = Omit<NewTask, 'type'>;

interface Kind<R> {
  /** What a card says of its record. */
  shows(record: R, world: World): Fields;
  /** Cards of these types are about people: whoever is asked about several gets one, with their faces and counts. */
  merged?: {
    types: string[];
    person(record: R): SamplePerson;
    /** Records that differ in this get cards of their own, such as the applications to two missions. */
    per?(record: R): unknown;
  };
}

/** One record on somebody's card. */
export interface Asked<R> {
  record: R;
  type: string;
  of: SamplePerson;
  /** Id of the card, which a notification names too. */
  threadGroupId: number;
  /** Id of the record's row on a merged card. On any other it is that of the card. */
  threadId: number;
  isSettled: boolean;
  fields: Fields;
}

/** The things to do about one kind of record. */
class Todos<R> {
  private readonly asked: Asked<R>[] = [];

  constructor(
    private readonly world: World,
    private readonly kind: Kind<R>,
  ) {}

  /** Asks people to do something about a record. Whoever is asked for it already is not asked twice. */
  raise(type: string, to: SamplePerson | SamplePerson[], record: R, more: Fields = {}) {
    const fields = { ...this.kind.shows(record, this.world), ...more };
    for (const person of [to].flat()) {
      const open = this.openFor(person, type);
      if (open.some(one => one.record === record)) continue;
      const asked = { record, type, of: person, isSettled: false, fields };
      if (this.isMerged(type)) this.merge(asked, open);
      else {
        const threadGroupId = hub(this.world).ask([person], { type, ...fields });
        this.asked.push({ ...asked, threadGroupId, threadId: threadGroupId });
      }
    }
  }

  /** Nothing is left to do about a record: at all, or for one person, or of one type. A card closes with its last record. */
  settle(record: R, { by, type }: { by?: SamplePerson; type?: string } = {}) {
    for (const one of this.openAbout(record)) {
      if ((by && one.of !== by) || (type && one.type !== type)) continue;
      one.isSettled = true;
      if (this.openOn(one.threadGroupId).length) this.count(one);
      else hub(this.world).done(one.of, one.threadGroupId);
    }
  }

  /** The open row that the id of a card or of a row stands for. One that is settled or somebody else's is refused. */
  behind(person: SamplePerson, id: number | string): Asked<R> {
    return stillThere(this.openFor(person).find(one => [one.threadId, one.threadGroupId].includes(Number(id))));
  }

  /** All rows of a card of this person, the settled ones too. */
  rowsOf(person: SamplePerson, threadGroupId: number | string): Asked<R>[] {
    const rows = this.asked.filter(one => one.of === person && one.threadGroupId === Number(threadGroupId));
    stillThere(rows[0]);
    return rows;
  }

  /** Is, or was, this card about records of this kind? */
  has(threadGroupId: number | string): boolean {
    return this.asked.some(one => one.threadGroupId === Number(threadGroupId));
  }

  openFor(person: SamplePerson, type?: string): Asked<R>[] {
    return this.asked.filter(one => one.of === person && !one.isSettled && (!type || one.type === type));
  }

  openAbout(record: R): Asked<R>[] {
    return this.asked.filter(one => one.record === record && !one.isSettled);
  }

  private isMerged(type: string) {
    return !!this.kind.merged?.types.includes(type);
  }

  private openOn(threadGroupId: number) {
    return this.asked.filter(one => one.threadGroupId === threadGroupId && !one.isSettled);
  }

  private merge(asked: Omit<Asked<R>, 'threadGroupId' | 'threadId'>, open: Asked<R>[]) {
    const { record, type, of } = asked;
    const feeds = hub(this.world);
    const per = (one: R) => this.kind.merged!.per?.(one);
    const threadGroupId = open.find(one => per(one.record) === per(record))?.threadGroupId ?? feeds.ask([of], { type });
    const row = { ...asked, threadGroupId, threadId: this.world.newId() };
    // A record that comes back to a card has one row there, not two.
    const before = this.asked.findIndex(one => one.threadGroupId === threadGroupId && one.record === record);
    if (before >= 0) this.asked.splice(before, 1);
    this.asked.push(row);
    const task = this.count(row);
    if (task.createdOn <= this.world.now()) Object.assign(task, { createdOn: this.world.now(), unread: feeds.isRecent() });
  }

  /** A merged card speaks of the record that has waited longest, and counts the others. */
  private count({ of, threadGroupId }: Asked<R>): HubTask {
    const rows = this.openOn(threadGroupId);
    const people = [...new Set(rows.map(({ record }) => this.kind.merged!.person(record)))].map(card);
    const shown = withFaces({ employee: people[0], ...rows[0].fields, userInfoList: people });
    const programCount = new Set(rows.map(({ fields }) => fields.programName)).size;
    return Object.assign(hub(this.world).task(of, threadGroupId), shown, { totalUserCount: people.length, programCount });
  }
}

export const todos = <R>(kind: Kind<R>) => state(world => new Todos(world, kind));
