import { Component, computed, input } from '@angular/core';
import { plainText } from '@core/display/display.rules';
import { PersonAvatar } from './person-avatar';

/** Who somebody is, at the top of a page. */
@Component({
  selector: 'profile-details',
  imports: [PersonAvatar],
  template: `
    <person-avatar [person]="person()" [size]="48" />
    <div class="grow">
      <h2>{{ name() }}</h2>
      <p class="small soft">{{ designation() }}</p>
    </div>
  `,
  host: { class: 'line' },
  styles: ':host { overflow-wrap: anywhere; }',
})
export class ProfileDetails {
  readonly displayName = input<string>();
  readonly imageUrl = input<string | null>();
  readonly designation = input<string>();

  protected readonly name = computed(() => plainText(this.displayName()));
  protected readonly person = computed(() => ({ displayName: this.name(), imageUrl: this.imageUrl() }));
}
