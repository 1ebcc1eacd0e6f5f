import { Component, computed, inject, input, output, signal } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { addIcons, IonIcon } from '@core/ionic';
import { arrowUndoOutline, createOutline, trashOutline } from 'ionicons/icons';
import { today } from '@core/dates/days';
import { htmlEntitiesDecode } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import type { Person } from '@core/records/people';
import { Session } from '@core/server/session';
import { TextPipe } from '@core/texts/texts';
import { isSame } from '@core/values/likeness';
import { PersonAvatar } from '@ui/people/person-avatar';
import { DayPipe } from '../display';
import { RemarkBox } from './remark-box';

addIcons({ arrowUndoOutline, createOutline, trashOutline });

/** A comment or a reply, with what can be done to it. Only comments can be replied to. */
export interface Remark {
  id: number;
  text: string;
  by?: Person;
  createdOn?: number;
  edit(text: string): Promise<unknown>;
  delete(): Promise<unknown>;
  reply?(text: string): Promise<unknown>;
}

@Component({
  selector: 'remark-row',
  imports: [DayPipe, IonIcon, PersonAvatar, PlainPipe, RemarkBox, TextPipe],
  host: { class: 'line', '[hidden]': 'isGone()' },
  templateUrl: './remark-row.html',
  styles: `
    :host {
      align-items: start;
    }
    p {
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
    .actions {
      gap: 0;
    }
  `,
})
export class RemarkRow {
  readonly remark = input.required<Remark>();
  readonly readOnly = input(false);
  readonly changed = output();

  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);

  protected readonly writing = signal<'edit' | 'reply' | undefined>(undefined);
  protected readonly isGone = signal(false);
  protected readonly name = computed(
    () => `${this.writing()} ${this.remark().reply ? 'comment' : 'reply'} ${this.remark().id}`,
  );
  protected readonly text = computed(() => htmlEntitiesDecode(this.remark().text));
  protected readonly day = computed(() => (this.remark().createdOn ? today(this.remark().createdOn) : ''));
  /** Where the server does not say who wrote it, the server decides. */
  protected readonly isOwn = computed(() => {
    const me = this.session.employee()?.employeeId;
    return isSame(this.remark().by?.id ?? me, me);
  });

  protected async delete() {
    await this.reusableUtils.during(() => this.remark().delete());
    this.isGone.set(true);
    this.changed.emit();
  }
}
