import { TestBed } from '@angular/core/testing';
import { BuildConfig } from '@core/config/build-config';
import { Connection } from '@core/server/connection';
import { Failure } from '@core/server/failure';
import { coreTestBed } from '../../../../test/core';
import { LoginProvider } from './login.provider';

const server = 'https://own.example';
const { appName, devLink } = BuildConfig;
const json = { 'Content-Type': 'application/json', Accept: 'application/json' };

describe('headers before a sign-in', () => {
  afterEach(() => Object.assign(BuildConfig, { appName }));

  it.each<[string, string, (login: LoginProvider) => Promise<unknown>, { referer?: string; namesDevice: boolean }]>([
    ['a one-time password', appName, login => login.sendOtp(server, 'ann'), { referer: `${server}/home`, namesDevice: true }],
    ['a one-time password', 'TOLVANDI', login => login.sendOtp(server, 'ann'), { referer: devLink, namesDevice: true }],
    ['the sign-up form', appName, login => login.getRegistrationTemplate(), { referer: devLink, namesDevice: false }],
    ['a new password', appName, login => login.resetPassword('ann'), { namesDevice: false }],
  ])('%s in edition %s', async (_, edition, ask, { referer, namesDevice }) => {
    const { http } = await coreTestBed();
    Object.assign(BuildConfig, { appName: edition });
    const deviceId = await TestBed.inject(Connection).getDeviceId();
    http.on('/users', { data: server });
    http.on('/', {});

    await ask(TestBed.inject(LoginProvider));

    expect(http.requests.at(-1)!.headers).toEqual({
      ...json,
      referer,
      'BRIMVEL-DEVICE-ID': namesDevice ? deviceId : undefined,
    });
  });
});

describe('the way to a new password', () => {
  it.each<[string, string]>([
    ['words', 'Mail sent'],
    ['nothing', ''],
    ['a record', '{"success":true}'],
  ])("goes to the user's own server, which says yes with %s", async (_, data) => {
    const { http } = await coreTestBed();
    http.on('/users', { data: server });
    http.on('/noAuth/forgotPassword', { data });
    await TestBed.inject(LoginProvider).resetPassword('ann');
    expect(http.requests.map(({ url }) => url)).toEqual([`${BuildConfig.prodLink}ann`, `${server}/epms/noAuth/forgotPassword`]);
  });

  it.each(['/users', '/noAuth/forgotPassword'])('ends the same for somebody whom %s does not know', async path => {
    const { http } = await coreTestBed();
    http.on('/users', { data: server });
    http.on(path, new Failure(404));
    await expect(TestBed.inject(LoginProvider).resetPassword('nobody')).resolves.toBeUndefined();
  });
});

it.each([
  ['Free', true],
  ['', true],
  ['{"success":false}', false],
  ['false', false],
])('an id is free when the server says: %s', async (data, expected) => {
  const { http } = await coreTestBed();
  http.on('/checkUniqueId/', { data });
  expect(await TestBed.inject(LoginProvider).signUpUinqueId('HV1')).toBe(expected);
});
