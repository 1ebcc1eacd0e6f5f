import { inject, Injectable } from '@angular/core';
import { BuildConfig } from '@core/config/build-config';
import { GoogleSignOnConfig, SignOnConfig } from '@core/config/sign-on-config';
import { ReusableUtils } from '@core/feedback/reusable-utils';
import { Connection } from '@core/server/connection';
import { StorageAccess } from '@core/storage/storage-access';
import { authorisationPage } from '@device/authorisation-page';
import { googleIdentity, microsoftIdentity } from '@device/identity';
import type { AuthConfigEntry } from '../login/login.rules';
import { authorisationAddress, errorText, tokenOf } from './sign-on.rules';

/** Lets somebody else say who the user is. What they answer still has to be exchanged for a sign-in. */
@Injectable({ providedIn: 'root' })
export class SignOn {
  private readonly connection = inject(Connection);
  private readonly reusableUtils = inject(ReusableUtils);
  private readonly storageAccess = inject(StorageAccess);

  async loginWithGoogle(): Promise<string | undefined> {
    try {
      return (await googleIdentity.signIn(GoogleSignOnConfig)).idToken;
    } catch (error) {
      return this.tell(`Error in fecthing token:${errorText(error)}`);
    }
  }

  async loginWithMicrosoft(): Promise<string | undefined> {
    try {
      await microsoftIdentity.initialise(SignOnConfig);
    } catch (error) {
      return this.tell(`initMSALIntune:: ${errorText(error)}`);
    }
    try {
      const answer = await microsoftIdentity.signInSilent().catch(() => microsoftIdentity.signInInteractive());
      return tokenOf(answer) || this.tell('Error in fetching token!');
    } catch (error) {
      return this.tell(`Sign In: ${errorText(error)}`);
    }
  }

  /** Opens the page of one of the server's own ways to sign in. The user comes back through a link. */
  async loginMeWithSSO(entry: AuthConfigEntry, route?: string): Promise<void> {
    await this.storageAccess.setValue('ssoConfig', { ...entry, route });
    await authorisationPage.open(authorisationAddress(entry, BuildConfig.redirectUri));
  }

  /** The code with which the user has come back, if that was asked for here. It is given out once. */
  async takeCode(): Promise<{ code: string; identifier: string; route?: string } | undefined> {
    const { code } = (await this.storageAccess.getValue('DEEPLINK_PARAMS')) ?? {};
    if (!code) return undefined;
    const started = await this.storageAccess.getValue('ssoConfig');
    await this.storageAccess.removeValue('DEEPLINK_PARAMS', 'ssoConfig');
    await authorisationPage.close();
    return started?.identifier && !this.connection.isSignedIn() ? { ...started, code } : undefined;
  }

  private tell(message: string): undefined {
    this.reusableUtils.showResponseErrorToast(message);
  }
}
