/** Handed whole to the identity library at a Microsoft sign-in; the field names are the library's. */
export const SignOnConfig = {
  client_id: '00000000-0000-0000-0000-000000000000',
  authorization_user_agent: 'DEFAULT',
  account_mode: 'SINGLE',
  broker_redirect_uri_registered: true,
  redirect_uri: 'msauth://app.talent.phone/signature',
  authorities: [{ type: 'AAD', audience: { type: 'AzureADMyOrg', tenant_id: '00000000-0000-0000-0000-000000000000' } }],
};

/** What a Google sign-in needs. */
export const GoogleSignOnConfig = {
  webClientId: '000000000000-00000000000000000000000000000000.apps.googleusercontent.com',
  scopes: 'profile email',
};
