import { Capacitor } from '@capacitor/core';
import { settings } from './settings';

/** A page may set these before the app starts: that is how the tests see other editions. */
const chosen = { ...settings, ...(globalThis as { buildSettings?: Partial<typeof settings> }).buildSettings };
const server = chosen.server || globalThis.location?.origin || '';

const defaults = {
  prodLink: `${server}/prod_mr/v1/users?userId=`,
  devLink: server,
  appName: 'ZORMA',
  version: '1.0.0',
  iCloud: 'app.talent.phone-Inbox/',
  contextPath: '/epms',
  loginPath: 'login',
  environment: 'live',
  radius: 1000,
  googleMapKey: '',
  translation: 'default',
  mode: 'PROD',
  maxTMImages: 5,
  folderName: 'BRIMVEL',
  permissionSummary: true,
  SSOLogin: false,
  SSOClient: 'Microsoft',
  SSOURL: `${server}/idp`,
  careerModule: false,
  referer: server,
  mrApiUrl: server,
  redirectUri: Capacitor.isNativePlatform()
    ? 'pelnar://ssoRedirect'
    : `${globalThis.location?.origin ?? ''}/?link=/ssoRedirect`,
  signUpPage: false,
  flow: 'STANDARD',
  playstoreLink: 'app.talent.phone',
  appstoreLink: 'https://apps.apple.com/app/talent-phone/id0000000000',
  privacyPolicy: `${server}/privacy.html`,
  flexiblePayForm: `${server}/flexible-pay.html`,
  /** What the create menu of some editions leads to. */
  hotlineNumber: '+000000000',
  virtualClinic: `${server}/virtual-clinic.html`,
  questionsAndAnswers: `${server}/questions.html`,
  /** The outside service that runs assessments, and its app in the stores. */
  assessmentLink: `${server}/assessments`,
  assessmentAppId: 'example.assess.phone',
  /** The public portal whose job links can fill the job form. */
  jobPortalHost: 'jobs.example',
  mrapikey: '',
  mrapisecret: '',
  /** Shows office files of the decks: their addresses go behind this one. Without it they can only be downloaded. */
  documentViewer: '',
  /** Where the server keeps files, if that is another host. Pictures in what people write are shown from there, too. */
  fileStore: '',
  wellnessLink: `${server}/wellness`,
  wellnessKey: '',
};

/** Fixed when the app is built: the edition, its server and what it switches on. */
export const BuildConfig: typeof defaults = { ...defaults, ...chosen };

const same = (code: string, codes: string[]) => codes.some(c => c.toUpperCase() === code.toUpperCase());

/** Is this build one of these editions? Codes compare without regard to case. */
export const edition = (...codes: string[]) => same(BuildConfig.appName, codes);

/** Is this build one of these translation variants? */
export const variant = (...codes: string[]) => same(BuildConfig.translation, codes);

/** Has this build one of these sign-in flows? */
export const flow = (...codes: string[]) => same(BuildConfig.flow, codes);
