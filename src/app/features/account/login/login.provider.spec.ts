import { TestBed } from '@angular/core/testing';
import { BuildConfig } from '@core/config/build-config';
import { Connection } from '@core/server/connection';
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
    http.on('/', {});

    await ask(TestBed.inject(LoginProvider));

    expect(http.requests[0].headers).toEqual({ ...json, referer, 'BRIMVEL-DEVICE-ID': namesDevice ? deviceId : undefined });
  });
});
