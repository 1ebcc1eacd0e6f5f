import { address } from '@core/server/address';
import { generateCaptcha, passwordRequest, serverAddress } from './login.rules';

it.each([
  [undefined, '/login', ['username', 'password', 'otp']],
  ['AD', '/ldap?authConfigId=a%26b', ['username', 'password', 'otp']],
  ['CUSTOM_OAUTH', '/sso', ['username', 'password', 'otp', 'authConfigId']],
  ['CUSTOM_LOGIN', '/customLogin', ['username', 'password', 'otp', 'authConfigId']],
  ['SAML', '/login', ['username', 'password', 'otp']],
])('%s: the password goes to %s with %j', (authType, url, names) => {
  const entry = authType && { authType, identifier: 'a&b', displayName: '' };
  const credentials = { username: 'ada', password: 'secret' };
  const { path, values, form } = passwordRequest({ ...credentials, otp: '123456' }, entry || undefined);
  expect([address(path, values), [...form.keys()]]).toEqual([url, names]);
  expect(passwordRequest(credentials, entry || undefined).form.has('otp')).toBe(false);
});

it.each([
  ['https://server.example', 'https://server.example'],
  [' "https://server.example/" ', 'https://server.example'],
  ['http://localhost:8100', 'http://localhost:8100'],
  ['http://server.example', undefined],
  ['https://hotel.example/login', undefined],
  ['https://hotel.example?next=1', undefined],
  ['<html>Please pay for the network</html>', undefined],
])('takes %s as the address %s', (text, expected) => {
  if (expected) expect(serverAddress(text)).toBe(expected);
  else expect(() => serverAddress(text)).toThrow();
});

it('draws a captcha from the first to the last symbol', () => {
  const draws = [0, 0.999999, 0.5, 0, 0, 0];
  expect(generateCaptcha(() => draws.shift()!)).toMatch(/^A\+.AAA$/);
});
