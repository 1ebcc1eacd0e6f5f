import type { FormField } from '@core/records/form-field';
import { type Nothing, path } from '@core/server/path';
import type { AuthConfigEntry } from './login.rules';

export interface AuthConfig {
  /** Only the text "true" switches the one-time password on. */
  mfaEnabled?: unknown;
  authConfigResponse?: AuthConfigEntry[];
}

/** What is asked of a server before anybody is signed in on it. */
export const loginPaths = {
  authConfigList: path<AuthConfig>('/noAuth/authConfigList'),
  otp: path('/noAuth/otp'),
  loginCount: path<{ data: number | string }, { emailOrUserName: string }>('/loginCount'),
  ldap: path<unknown, FormData>('/ldap'),
  sso: path<unknown, FormData | Nothing>('/sso'),
  customLogin: path<unknown, FormData>('/customLogin'),
  atlogin: path<unknown, { token: string }>('/atlogin'),
  forgotPassword: path<unknown, { emailOrUserName: string }>('/noAuth/forgotPassword'),
  registrationForm: path<FormField[]>('/noAuth/userRegistration/form'),
  checkUniqueId: path('/noAuth/userRegistration/checkUniqueId/:id'),
  registerUser: path<unknown, { data: object }>('/noAuth/userRegistration/registerUser'),
};
