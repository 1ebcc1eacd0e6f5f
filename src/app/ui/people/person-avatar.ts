import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { personOutline } from 'ionicons/icons';
import { initials, plainText } from '@core/display/display.rules';
import { UserUtils } from '@core/display/user-utils';
import type { Person } from '@core/records/people';
import { TextPipe } from '@core/texts/texts';
import { ImageCache } from '@device/image-cache';

addIcons({ personOutline });

/** A person as a round picture; without one the initials, for the company's HR its short name. The name stands beside it. */
@Component({
  selector: 'person-avatar',
  imports: [ImageCache, IonIcon, TextPipe],
  host: { 'aria-hidden': 'true', '[style.--size]': "size() + 'px'" },
  template: `
    @if (picture()) {
      <img imageCache alt="" loading="lazy" decoding="async" [cache]="picture()" (failed)="broken.set(true)" />
    } @else if (person()?.imageUrl === 'HR') {
      {{ 'hr' | t }}
    } @else {
      @if (letters()) {
        <span [attr.id]="initialsId()">{{ letters() }}</span>
      } @else {
        <ion-icon name="person-outline" aria-hidden="true" />
      }
    }
  `,
  styleUrl: './person-avatar.css',
})
export class PersonAvatar {
  readonly person = input<Person>();
  readonly size = input(40);
  readonly initialsId = input<string>();

  private readonly userUtils = inject(UserUtils);

  /** A picture that does not load gives way to the initials. */
  protected readonly broken = linkedSignal({ source: this.person, computation: () => false });
  protected readonly picture = computed(() => {
    const { imageUrl } = this.person() ?? {};
    return imageUrl === 'HR' || this.broken() ? '' : this.userUtils.getImagePath(imageUrl);
  });
  protected readonly letters = computed(() => initials(plainText(this.person()?.displayName ?? this.person()?.name)));
}
