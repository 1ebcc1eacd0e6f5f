import { BuildConfig } from '@core/config/build-config';
import { type Allowed, type SettingsEntry, settingsEntries } from './settings.rules';

const always: SettingsEntry[] = ['employmentDetails', 'notificationSettings', 'privacyPolicy', 'logout'];

describe('settings', () => {
  const { appName } = BuildConfig;
  afterEach(() => (BuildConfig.appName = appName));

  it.each<[string, string[], Partial<Allowed>, SettingsEntry[]]>([
    ['ZORMA', [], {}, ['aboutYou', 'deleteAccount']],
    [
      'ZORMA',
      [],
      { contactSupport: true, changeLanguage: true, changePassword: true },
      ['aboutYou', 'deleteAccount', 'contactSupport', 'changeLanguage', 'changePassword'],
    ],
    ['ZORMA', ['SWITCH_USER'], {}, ['aboutYou', 'deleteAccount', 'switchUser']],
    ['ZORMA', ['SWITCH_BACK'], {}, ['aboutYou', 'backToMe']],
    ['ZORMA', ['SWITCH_BACK', 'SWITCH_USER'], {}, ['aboutYou', 'deleteAccount', 'switchUser']],
    ['Pylon_UAE', [], {}, ['deleteAccount']],
    ['ZUB', [], { contactSupport: true }, ['aboutYou', 'deleteAccount']],
    ['ZORMA', [], { can: undefined }, ['aboutYou']],
  ])('in %s with %j and %j add %j', (name, operations, allowed, more) => {
    BuildConfig.appName = name;
    const entries = settingsEntries({ can: operation => operations.includes(operation), ...allowed }).flat();
    expect(entries.sort()).toEqual([...always, ...more].sort());
  });
});
