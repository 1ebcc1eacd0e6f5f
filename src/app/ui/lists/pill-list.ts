import { afterNextRender, Component, inject, Injector, input, output } from '@angular/core';
import { PlainPipe } from '@core/display/plain-pipe';
import { addIcons, IonIcon } from '@core/ionic';
import { add, close } from 'ionicons/icons';
import { TextPipe } from '@core/texts/texts';
import { firstOnes } from './first-ones';

addIcons({ add, close });

/** Names side by side. With an `action` a tap on one takes it away or adds it. */
@Component({
  selector: 'pill-list',
  imports: [IonIcon, PlainPipe, TextPipe],
  host: { class: 'wrap', '[hidden]': '!names().length' },
  template: `
    @for (entry of first.shown(); track $index) {
      @let name = entry | plain;
      @if (action() && !fixed().includes($index)) {
        <button
          class="chip"
          [class]="kind()"
          type="button"
          [attr.id]="idPrefix() ? idPrefix() + $index : null"
          [attr.aria-label]="labels[action()!] | t: { name }"
          (click)="tap($index)"
        >
          {{ name }}
          <ion-icon aria-hidden="true" [name]="action() === 'add' ? 'add' : 'close'" />
        </button>
      } @else {
        <span class="chip" [class.plain]="action()" [class]="kind()">{{ name }}</span>
      }
    }
    @if (first.rest(); as rest) {
      <button class="chip plain" type="button" (click)="first.more()">{{ rest }} {{ 'more...' | t }}</button>
    }
  `,
  styles: ':host { overflow-wrap: anywhere; }',
})
export class PillList {
  readonly names = input.required<string[]>();
  readonly action = input<'add' | 'remove'>();
  /** Positions that have no action. */
  readonly fixed = input<number[]>([]);
  readonly idPrefix = input('');
  readonly kind = input('');
  /** Gives its position. */
  readonly tapped = output<number>();

  protected readonly first = firstOnes(this.names);
  protected readonly labels = { add: 'addNamed', remove: 'removeNamed' };
  private readonly injector = inject(Injector);
  private isBehind = false;

  /** Until the screen has followed, the same place may be that of another name. */
  protected tap(place: number) {
    if (this.isBehind) return;
    this.isBehind = true;
    this.tapped.emit(place);
    afterNextRender(() => (this.isBehind = false), { injector: this.injector });
  }
}
