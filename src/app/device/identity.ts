import { registerPlugin } from '@capacitor/core';
import type { GoogleSignOnConfig, SignOnConfig } from '@core/config/sign-on-config';

export interface GoogleIdentity {
  signIn(config: typeof GoogleSignOnConfig): Promise<{ idToken?: string }>;
}

/** Some platforms answer with the token, others with a record that holds it. */
export type MicrosoftAnswer = string | { token?: string } | undefined;

export interface MicrosoftIdentity {
  initialise(config: typeof SignOnConfig): Promise<void>;
  /** Without asking the user, where that is possible. */
  signInSilent(): Promise<MicrosoftAnswer>;
  signInInteractive(): Promise<MicrosoftAnswer>;
}

/** The identity libraries of the phone, under the names of their plug-ins. A browser opens a window in their place. */
export const googleIdentity = registerPlugin<GoogleIdentity>('GoogleIdentity', {
  web: () => import('./identity-window').then(m => m.googleWindow),
});
export const microsoftIdentity = registerPlugin<MicrosoftIdentity>('MicrosoftIdentity', {
  web: () => import('./identity-window').then(m => m.microsoftWindow),
});
