import { computed, linkedSignal, untracked, type Signal, type WritableSignal } from '@angular/core';
import { dayOf } from '../dates/days';
import { htmlEntitiesDecode } from '../display/display.rules';
import { unlessWords } from '../server/failure';
import { readTheSame } from '../values/likeness';
import { rebased } from '../values/rebased';

/*
 * How a stored record is changed, so that no update of somebody else is lost.
 *
 * Many writes carry a whole record, and that of a page may be hours old. So a provider offers no such write. It takes
 * what is to change, and reads just before it sends:
 *
 *   changeMission(missionId: number, change: (stored: Mission) => MissionChange) {
 *     return changeStored(this.getMission(missionId), change, body => this.write(paths.update, body, { missionId }));
 *   }
 *
 * A tap says it in place: `changeMission(id, stored => ({ ...changeOf(stored), status: 'COMPLETED' }))`. A form is opened
 * with the record of a list, and hands over its draft, laid over what is stored by then:
 *
 *   private readonly mission = freshRecord(() => this.params().mission, ({ id }) => this.missions.getMission(id));
 *   protected readonly draft = draftFrom(this.mission.value, changeOf);
 *   ... changeMission(id, this.draft.over)
 *
 * A page that stays after saving shows what was stored: `reloadAfter` of `latest`.
 */

/** Reads, changes, writes. A failed read stops the write. Gives the server's answer to that. */
export async function changeStored<Stored, Body, Answer>(
  read: Promise<Stored>,
  change: (stored: NonNullable<Stored>) => Body,
  write: (body: Body) => Promise<Answer>,
): Promise<Answer> {
  return write(change(unlessWords(await read)));
}

/**
 * Looks for a new record whose answer got lost: does this one hold the same texts and days? The more of them are asked for,
 * the less an older one passes for it.
 */
export const holdsTexts = <T extends object>(stored: T | undefined, sent: { [Name in keyof T]?: string }) =>
  Object.entries<string | undefined>(sent).every(([name, text]) => {
    const own = stored?.[name as keyof T] as string | undefined;
    return htmlEntitiesDecode(own) === text || dayOf(own) === text;
  });

export interface Draft<Stored, Form> extends WritableSignal<Form> {
  /** What is stored, as the form shows it. */
  opened: Signal<Form>;
  /** What the user has changed, laid over what is stored. */
  over(stored: Stored): Form;
}

/** What a form edits of a record. When a fresh one comes, it takes what has changed wherever nobody has typed. */
export function draftFrom<Stored, Form>(record: () => Stored, asForm: (stored: Stored) => Form): Draft<Stored, Form> {
  const opened = computed(() => asForm(record()), { equal: readTheSame });
  const draft = linkedSignal<Form, Form>({
    source: opened,
    computation: (fresh, before) => (before ? rebased(fresh, before.source, before.value) : fresh),
  });
  return Object.assign(draft, {
    opened,
    over: (stored: Stored) => untracked(() => rebased(asForm(stored), opened(), draft())),
  });
}
