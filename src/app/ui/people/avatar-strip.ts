import { Component, computed, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import type { Person } from '@core/records/people';
import { PersonAvatar } from './person-avatar';

/** The first few of several people, and how many more there are. */
@Component({
  selector: 'avatar-strip',
  imports: [PersonAvatar],
  host: { role: 'img', '[attr.aria-label]': 'names()', '[style.--size]': "size() + 'px'" },
  template: `
    @for (person of shown(); track $index) {
      <person-avatar [person]="person" [size]="size()" [attr.id]="ids()[$index]" [initialsId]="initialsIds()[$index]" />
    }
    @if (rest() > 0) {
      <span class="rest" [attr.id]="ids()[max()]">
        <span [attr.id]="ids()[max() + 1]">+{{ rest() }}</span>
      </span>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
    }
    person-avatar,
    .rest {
      border: 2px solid var(--surface);
      margin-inline-end: calc(var(--size) / -6);
    }
    .rest {
      display: inline-grid;
      place-items: center;
      min-width: var(--size);
      height: var(--size);
      border-radius: var(--size);
      background: var(--shade);
      font-size: 0.75rem;
      font-weight: 700;
    }
  `,
})
export class AvatarStrip {
  readonly people = input.required<Person[]>();
  readonly max = input(2);
  readonly size = input(32);
  /** Of the pictures, then of the bubble that counts the rest, and of the number in it. */
  readonly ids = input<string[]>([]);
  readonly initialsIds = input<string[]>([]);

  protected readonly shown = computed(() => this.people().slice(0, this.max()));
  protected readonly names = computed(() =>
    this.people()
      .map(({ displayName, name }) => plainText(displayName ?? name))
      .join(', '),
  );
  protected readonly rest = computed(() => this.people().length - this.shown().length);
}
