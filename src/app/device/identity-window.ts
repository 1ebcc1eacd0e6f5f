import { BuildConfig } from '@core/config/build-config';
import { address } from '@core/server/address';
import type { GoogleIdentity, MicrosoftIdentity } from './identity';

/** Lets the user sign in on the sign-on server, in a window of its own, and waits for what that says. */
function askForToken(client: string): Promise<string> {
  const page = open(address(`${BuildConfig.SSOURL}/authorize`, { response_type: 'id_token', client_id: client }), 'signOn');
  return new Promise((resolve, reject) => {
    const stop = new AbortController();
    const watch = setInterval(() => {
      if (page && !page.closed) return;
      clearInterval(watch);
      stop.abort();
      reject(new Error('The window was closed'));
    }, 300);
    const hear = ({ origin, source, data }: MessageEvent) => {
      if (source !== page || origin !== new URL(BuildConfig.SSOURL).origin) return;
      clearInterval(watch);
      stop.abort();
      page?.close();
      resolve(data.idToken);
    };
    addEventListener('message', hear, { signal: stop.signal });
  });
}

export const googleWindow: GoogleIdentity = {
  signIn: async ({ webClientId }) => ({ idToken: await askForToken(webClientId) }),
};

let clientId = '';
export const microsoftWindow: MicrosoftIdentity = {
  initialise: async config => void (clientId = config.client_id),
  signInSilent: async () => {
    throw new Error('Nobody is known here');
  },
  signInInteractive: () => askForToken(clientId),
};
