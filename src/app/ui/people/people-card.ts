import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, contentChild, input, output, TemplateRef } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { add, close } from 'ionicons/icons';
import { plainText } from '@core/display/display.rules';
import type { Person } from '@core/records/people';
import { TextPipe } from '@core/texts/texts';
import { InReach } from '../lists/in-reach';
import { PersonRow } from './person-row';
import { idOf } from './selection.rules';

addIcons({ add, close });

/** The first few of the people who belong to something. An `<ng-template let-person>` inside is shown at the end of each row. */
@Component({
  selector: 'people-card',
  imports: [InReach, IonIcon, NgTemplateOutlet, PersonRow, TextPipe],
  host: { class: 'card flush' },
  templateUrl: './people-card.html',
  styleUrl: './people-card.css',
})
export class PeopleCard<P extends Person> {
  readonly people = input.required<P[] | null | undefined>();
  /** Text key. */
  readonly heading = input<string>();
  /** `Infinity` on the page that shows them all. */
  readonly max = input(3);
  /** How many there are, where `people` are not all of them. */
  readonly total = input<number>();
  readonly canAdd = input(false);
  readonly canRemove = input(false);
  readonly canOpen = input(false);
  /** Elements are called this, then "Name", "Image", "Initials" or "RemoveIcon", then the person's id. */
  readonly idPrefix = input<string>();
  readonly add = output();
  readonly remove = output<P>();
  readonly open = output<P>();
  readonly all = output();

  protected readonly rowEnd = contentChild(TemplateRef);
  protected readonly hasMore = computed(() => (this.total() ?? this.people()?.length ?? 0) > this.max());
  protected readonly rows = computed(() =>
    (this.people() ?? []).slice(0, this.max()).map(person => {
      const id = (part: string) => this.idPrefix() && `${this.idPrefix()}${part}${idOf(person)}`;
      const ids = { name: id('Name'), picture: id('Image'), initials: id('Initials'), remove: id('RemoveIcon') };
      return { person, ids, name: plainText(person.displayName ?? person.name) };
    }),
  );
}
