import { edition } from '@core/config/build-config';

/** Settings that have a screen. The names are their text keys too. */
export type SettingsScreen =
  'aboutYou' | 'employmentDetails' | 'notificationSettings' | 'changeLanguage' | 'changePassword' | 'contactSupport';

export type SettingsEntry = SettingsScreen | 'switchUser' | 'backToMe' | 'privacyPolicy' | 'logout' | 'deleteAccount';

export interface Allowed {
  /** Missing until the server has said it. */
  can?: (operation: string) => boolean;
  contactSupport?: boolean;
  changeLanguage?: boolean;
  changePassword?: boolean;
}

/** The settings that this user has, in groups. */
export function settingsEntries({ can, contactSupport, changeLanguage, changePassword }: Allowed): SettingsEntry[][] {
  const canSwitch = !!can?.('SWITCH_USER');
  const isSwitched = !canSwitch && !!can?.('SWITCH_BACK');
  const groups: [SettingsEntry, isShown?: boolean][][] = [
    [['backToMe', isSwitched]],
    [['aboutYou', !edition('PYLON', 'PYLON_UAE')], ['employmentDetails']],
    [['notificationSettings'], ['changeLanguage', !!changeLanguage], ['changePassword', !!changePassword]],
    [['switchUser', canSwitch], ['contactSupport', !!contactSupport && !edition('ZUB')], ['privacyPolicy']],
    // Nobody asks for the end of somebody else's account.
    [['logout'], ['deleteAccount', !!can && !isSwitched]],
  ];
  return groups
    .map(group => group.filter(([, isShown = true]) => isShown).map(([entry]) => entry))
    .filter(group => group.length);
}
