import { answerIn, authorisationAddress, hasPage, tokenOf } from './sign-on.rules';

const config = {
  authenticationEndpointURL: 'https://idp.example/authorize',
  scope: 'openid email',
  response_type: 'code',
  client_id: 'phone & tablet',
  redirect_uri: 'https://server.example/answer?from=idp',
};
const entry = { identifier: 'b+c', authType: 'LINK', displayName: '', config };

it('hands every value over as it is', () => {
  const { origin, pathname, searchParams } = new URL(authorisationAddress(entry, 'pelnar://ssoRedirect'));
  const { state, ...values } = Object.fromEntries(searchParams);
  expect(origin + pathname).toBe(config.authenticationEndpointURL);
  expect({ authenticationEndpointURL: config.authenticationEndpointURL, ...values }).toEqual({
    ...config,
    prompt: 'select_account',
  });
  expect(JSON.parse(state)).toEqual({ authConfigId: 'b+c', redirect_uri: 'pelnar://ssoRedirect' });
});

it.each([
  [{ ...entry, config: undefined }, false],
  [entry, true],
])('offers only ways that have a page', (way, expected) => expect(hasPage(way)).toBe(expected));

it.each([
  ['token', 'token'],
  [{ token: 'token' }, 'token'],
  [undefined, undefined],
])('finds the token in %j', (answer, expected) => expect(tokenOf(answer)).toBe(expected));

it.each([
  ['as it should be', '?nonce=ours&code=a%2Bb', 'ours'],
  ['put behind whatever was there', '?nonce=ours?code=a%2Bb', 'ours'],
  ['without what was sent along', '?code=a%2Bb', ''],
])('finds the code in an answer %s', (_, query, nonce) => {
  expect(answerIn(Object.fromEntries(new URLSearchParams(query)))).toEqual({ code: 'a+b', nonce });
});
