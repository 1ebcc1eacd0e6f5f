import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { addIcons, IonIcon } from '@core/ionic';
import { cameraOutline, chevronForward, createOutline } from 'ionicons/icons';
import { map } from 'rxjs';
import { edition } from '@core/config/build-config';
import { plainText } from '@core/display/display.rules';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { latest } from '@core/lists/latest';
import { Navigator } from '@core/navigation/navigator';
import { returns } from '@core/navigation/on-return';
import { Connection } from '@core/server/connection';
import { Session } from '@core/server/session';
import { TextPipe, VariantTextPipe } from '@core/texts/texts';
import { CameraProvider } from '@device/camera-provider';
import { MixpanelListener } from '@ui/analytics/mixpanel-listener';
import { TextInput } from '@ui/forms/text-input';
import { ListState } from '@ui/lists/list-state';
import { EmploymentDetails } from '@ui/people/employment-details';
import { PersonAvatar } from '@ui/people/person-avatar';
import { SettingsProvider } from '../settings/settings.provider';

addIcons({ cameraOutline, chevronForward, createOutline });

/** How others see the signed-in user. The name is saved when its field is left, the picture as soon as it is chosen. */
@Component({
  selector: 'about-you',
  imports: [EmploymentDetails, IonIcon, ListState, MixpanelListener, PersonAvatar, TextInput, TextPipe, VariantTextPipe],
  templateUrl: './about-you.html',
  styleUrl: './about-you.css',
})
export class AboutYou {
  protected readonly navigator = inject(Navigator);
  private readonly cameraProvider = inject(CameraProvider);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly session = inject(Session);
  private readonly userGone = inject(Connection).userGone;
  private readonly settingsProvider = inject(SettingsProvider);

  protected readonly showsFacts = !edition('PYLON', 'PYLON_UAE');
  protected readonly employee = this.session.employee;
  protected readonly details = latest(
    () => this.employee()?.employeeId,
    () => this.settingsProvider.getSettingUserDetails().pipe(map(({ data }) => data)),
    returns(),
  );
  /** May they change name and picture? */
  protected readonly uploadPhoto = computed(() => !!this.details.value()?.uploadPhoto);

  private readonly typed = signal<string | undefined>(undefined);
  private readonly stored = computed(() => plainText(this.employee()?.displayName));
  protected readonly displayName = computed(() => this.typed() ?? this.stored());
  /** What there is to say about the name, as a text key. */
  protected readonly hint = signal('');

  constructor() {
    // Who leaves the page leaves the field too, but not every phone tells the field.
    inject(DestroyRef).onDestroy(() => {
      if (!this.hint()) void this.validateNameAndCheckForProfilePic();
    });
  }

  protected type(text: string) {
    this.typed.set(text);
    this.hint.set('');
  }

  protected async validateNameAndCheckForProfilePic() {
    // The page goes a moment after its user.
    if (this.userGone.aborted || this.typed() === undefined) return;
    const displayName = this.displayName().replace(/\s+/g, ' ').trim();
    if (!displayName) return this.hint.set('displayNameMissing');
    if (displayName === this.stored()) return this.typed.set(undefined);
    try {
      await this.save({ displayName });
      this.typed.set(this.stored() === displayName ? undefined : displayName);
      this.hint.set('displayNameSaved');
    } catch {
      this.hint.set('displayNameNotSaved');
    }
  }

  protected async presentActionSheet() {
    const image = await this.reusableUtils.choose('browse', [
      { text: 'capturePhoto', value: () => this.cameraProvider.captureImage() },
      { text: 'choosePicture', value: async () => (await this.cameraProvider.chooseImage(1))[0] },
      ...(this.employee()?.imageUrl ? [{ text: 'removePicture', value: async () => '' }] : []),
    ]);
    const picture = await image?.().catch(failure => this.reusableUtils.showHttpError(failure));
    if (picture !== undefined) await this.save({ image: picture });
  }

  private save(change: { displayName?: string; image?: string }) {
    return this.reusableUtils.during(async () => {
      await this.settingsProvider.saveAboutYou(change);
      // It is saved, whether or not we hear back how it looks now.
      await this.session.loadEmployee().catch(() => undefined);
    });
  }
}
