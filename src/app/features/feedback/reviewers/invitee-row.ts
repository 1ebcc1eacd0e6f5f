import { Component, computed, input, output } from '@angular/core';
import { checkmark, close, timeOutline } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import { addIcons, IonIcon } from '@core/ionic';
import type { Invitee } from '@core/records/feedback';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { PersonRow } from '@ui/people/person-row';
import type { RowIds } from './invitee.ids';
import { type Badge, badgeOf } from './invitee.rules';

addIcons({ checkmark, close, timeOutline });

const looks: Record<Badge, { text: string; tone?: string; icon?: string }> = {
  pending: { text: 'pending', tone: 'warning', icon: 'time-outline' },
  considered: { text: 'considered', tone: 'good', icon: 'time-outline' },
  invited: { text: 'invited' },
  declined: { text: 'declined', tone: 'bad', icon: 'close' },
  accepted: { text: 'accepted', tone: 'good' },
  submitted: { text: 'RESPONSE_SUBMITTED', tone: 'good' },
};

/** A reviewer or a candidate: how far their invitation has got, and the one thing that can be done about it. */
@Component({
  selector: 'invitee-row',
  imports: [IonIcon, PersonRow, TextPipe, VariantTextPipe],
  host: { class: 'row' },
  templateUrl: './invitee-row.html',
  styles: `
    :host {
      padding: 0;
    }
    .chip {
      align-self: flex-start;
      margin-top: var(--step);
    }
    .button {
      padding-inline: calc(4 * var(--step));
    }
  `,
})
export class InviteeRow {
  readonly invitee = input.required<Invitee>();
  readonly ids = input.required<RowIds>();
  readonly isSuggesting = input(false);
  readonly action = input<'add' | 'remove'>();
  /** The badge that has the check mark. */
  readonly ticked = input<Badge>('submitted');
  readonly act = output();

  protected readonly name = computed(() => plainText(this.invitee().displayName));
  protected readonly designation = computed(() => plainText(this.invitee().designation));
  protected readonly badge = computed(() => badgeOf(this.invitee()));
  protected readonly look = computed(() => {
    const badge = this.badge();
    if (badge === this.ticked()) return { ...looks[badge], icon: 'checkmark' };
    return badge === 'pending' && this.isSuggesting() ? { ...looks.pending, text: 'suggested' } : badge && looks[badge];
  });
  protected readonly personIds = computed(() => ({
    picture: this.id('picture'),
    initials: this.id('initials'),
    name: this.id('name'),
  }));

  protected id(element: keyof RowIds | false | undefined) {
    const start = element && this.ids()[element];
    return start ? `${start}${this.invitee().employeeId}` : undefined;
  }
}
