import { address } from '@core/server/address';
import type { MicrosoftAnswer } from '@device/identity';
import type { AuthConfigEntry } from '../login/login.rules';

/** Does this way to sign in have a page of its own? The others only say where the password goes. */
export const hasPage = (entry: AuthConfigEntry) => !!entry.config?.authenticationEndpointURL;

/** The page on which the user signs in. The server gets the answer, and learns from `state` where the app is. */
export function authorisationAddress({ identifier, config }: AuthConfigEntry, redirectUri: string): string {
  const { authenticationEndpointURL = '', scope, response_type, client_id, redirect_uri } = config ?? {};
  return address(authenticationEndpointURL, {
    scope,
    response_type,
    client_id,
    prompt: 'select_account',
    state: JSON.stringify({ authConfigId: identifier, redirect_uri: redirectUri }),
    redirect_uri,
  });
}

/**
 * What came back from such a page. Some servers add "?code=" to the app's address whatever that looks like, also behind
 * what it carries already.
 */
export function answerIn({ code, nonce = '' }: Record<string, string>) {
  const [ours, behind] = nonce.split('?code=');
  return { code: code ?? behind, nonce: ours };
}

export const tokenOf = (answer: MicrosoftAnswer) => (typeof answer === 'string' ? answer : answer?.token);

export const errorText = (error: unknown) => JSON.stringify(error instanceof Error ? error.message : error);
