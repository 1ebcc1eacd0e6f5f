import type { Values } from '@core/server/address';
import { path as pathOf, type Path } from '@core/server/path';
import { loginPaths as paths } from './login.paths';

/** One way in which a server lets people sign in. */
export interface AuthConfigEntry {
  identifier: string;
  authType: string;
  displayName: string;
  config?: {
    authenticationEndpointURL: string;
    scope: string;
    response_type: string;
    client_id: string;
    redirect_uri: string;
  };
}

export interface Credentials {
  username: string;
  password: string;
  otp?: string;
}

/** So many refused passwords make the captcha necessary. */
export const captchaAfter = 9;

const symbols = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789abcdefghijklmnopqrstuvwxyz!@#$%^&*+';

export const generateCaptcha = (random = Math.random) =>
  Array.from({ length: 6 }, () => symbols[Math.floor(random() * symbols.length)]).join('');

/** Where the password goes depends on the first sign-in configuration of the server. */
export function passwordRequest({ username, password, otp }: Credentials, entry?: AuthConfigEntry, loginPath = 'login') {
  const form = new FormData();
  form.append('username', username);
  form.append('password', password);
  if (otp) form.append('otp', otp);

  const request = (path: Path<unknown, FormData>, values?: Values) => ({ path, values, form });
  switch (entry?.authType) {
    case 'AD':
      return request(paths.ldap, { authConfigId: entry.identifier });
    case 'CUSTOM_OAUTH':
      form.append('authConfigId', entry.identifier);
      return request(paths.sso);
    case 'CUSTOM_LOGIN':
      form.append('authConfigId', entry.identifier);
      return request(paths.customLogin);
    default:
      return request(pathOf(`/${loginPath}`));
  }
}

/**
 * The address of a server, checked before it is given a password: https, and nothing behind the host. Anything else is
 * an answer from somebody in between.
 */
export function serverAddress(text: string): string {
  const url = new URL(text.trim().replace(/^"|"$/g, ''));
  const local = ['localhost', '127.0.0.1'].includes(url.hostname);
  if (url.protocol !== 'https:' && !local) throw new Error('Not a server address');
  if (url.pathname !== '/' || url.search) throw new Error('Not a server address');
  return url.origin;
}
