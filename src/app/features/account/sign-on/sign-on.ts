import { inject, Injectable } from '@angular/core';
import { BuildConfig } from '@core/config/build-config';
import { GoogleSignOnConfig, SignOnConfig } from '@core/config/sign-on-config';
import { ReusableUtils } from '@core/messages/reusable-utils';
import { address } from '@core/server/address';
import { Connection } from '@core/server/connection';
import { StorageAccess } from '@core/storage/storage-access';
import { authorisationPage } from '@device/authorisation-page';
import { googleIdentity, microsoftIdentity } from '@device/identity';
import type { AuthConfigEntry } from '../login/login.rules';
import { answerIn, authorisationAddress, errorText, tokenOf } from './sign-on.rules';

export interface SignOnCode {
  code: string;
  /** Of the way to sign in. */
  identifier: string;
  route?: string;
  /** Certainly the answer to what was asked for here. Otherwise somebody may have sent the user a code of their own. */
  isOurs: boolean;
}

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
    const nonce = crypto.randomUUID();
    await this.storageAccess.setValue('ssoConfig', { ...entry, route, nonce });
    await authorisationPage.open(authorisationAddress(entry, address(BuildConfig.redirectUri, { nonce })));
  }

  /** The code with which the user has come back, if that was asked for here. It is given out once. */
  async takeCode(): Promise<SignOnCode | undefined> {
    const { code, nonce } = answerIn((await this.storageAccess.getValue('DEEPLINK_PARAMS')) ?? {});
    if (!code) return undefined;
    const started = await this.storageAccess.getValue('ssoConfig');
    await this.storageAccess.removeValue('DEEPLINK_PARAMS', 'ssoConfig');
    if (!started?.identifier || this.connection.isSignedIn() || (nonce && nonce !== started.nonce)) return undefined;
    return { code, identifier: started.identifier, route: started.route, isOurs: !!nonce };
  }

  private tell(message: string): undefined {
    this.reusableUtils.showResponseErrorToast(message);
  }
}
