import type { Locator } from '@playwright/test';
import { hub } from '../sample-server/hub/hub.state';
import { expect, test, type TestApp } from './app';
import { button, toast } from './support/steps';

/** The way to something that not every build shows. It ends when the thing would be there. */
type Way = (app: TestApp) => Promise<Locator>;

const arrived = (landmark: Locator) => expect(landmark.first()).toBeVisible();

async function openTab(app: TestApp, id: string) {
  await app.page.locator(id).click();
  await expect(app.page.locator(id)).toHaveAttribute('aria-current', 'page');
}

async function openArea(app: TestApp, name: string) {
  await openTab(app, '#moreTab');
  await button(app, name).click();
}

async function openProfile(app: TestApp) {
  await openTab(app, '#profileTab');
  await arrived(app.front.locator('#empDetailsGradeVal'));
}

async function openSettings(app: TestApp) {
  await app.openMoreMenu();
  await app.page.locator('#moreMenuSettingsBtn').click();
  await arrived(app.front.locator('#changePasswordEntry'));
}

const ways = {
  hubLogo: async app => app.page.locator('#hubTitle img'),
  meetingWords: async app => {
    const { world } = app.server;
    const { id } = hub(world)
      .threadsOf(world.byUsername('manager')!)
      .find(({ type }) => type === 'MEETING_LOGS_NOTIFICATION')!;
    const card = app.page.locator(`thread-card[id="${id}"]`);
    await app.scrollTo(card);
    await expect(card.locator('picture-grid')).toBeAttached();
    return card.locator('[id^=meetInDesc_]');
  },
  kpiFeedbackTodo: async app => {
    const tile = (type: string) => app.page.locator(`task-card[data-type="${type}"] .tile`);
    const types = [...new Set(app.todosOf('manager').map(({ type }) => type))];
    expect(types).toContain('KPI_REVIEW_FEEDBACK');
    await app.page.locator('#hubTodoTab').click();
    await app.scrollTo(tile(types[types.indexOf('KPI_REVIEW_FEEDBACK') + 1]).first());
    return tile('KPI_REVIEW_FEEDBACK');
  },
  hotline: async app => {
    await app.page.locator('#createTab').click();
    await arrived(button(app, 'Give kudos'));
    return button(app, 'Call the hotline');
  },
  wayToEmployment: async app => {
    await openProfile(app);
    return app.front.locator('employee-card button:enabled');
  },
  supervisor: async app => {
    await openProfile(app);
    return app.front.locator('#empDetailsSupNameVal');
  },
  areas: async app => {
    await openTab(app, '#moreTab');
    await arrived(app.front.locator('#moreMenuBtn, #moreMenuLogBtn'));
    return button(app, 'My team');
  },
  aboutYou: async app => {
    await openSettings(app);
    return app.front.locator('#aboutYouEntry');
  },
  contactSupport: async app => {
    await openSettings(app);
    return app.front.locator('#contactSupportEntry');
  },
  scoresExplained: async app => {
    await openArea(app, 'My team');
    await arrived(app.front.locator('#myTeamSrchBtn'));
    return app.front.getByText('The scores are those of each member’s active scorecard.');
  },
  exploreAvatar: async app => {
    await openArea(app, 'Explore your career');
    await arrived(app.front.locator('explore-card'));
    return button(app, 'Open your career profile');
  },
  courseBars: async app => {
    await app.open('/my-learning-plan');
    await arrived(app.front.locator('course-progress'));
    return app.front.getByRole('progressbar');
  },
} satisfies Record<string, Way>;

type Sight = keyof typeof ways;
type Settings = Partial<Record<'appName' | 'flow' | 'translation', string>>;

interface Differences {
  shows?: Sight[];
  hides?: Sight[];
  resetsPasswords?: boolean;
}

const pylon: Differences = {
  shows: ['hotline'],
  hides: ['meetingWords', 'wayToEmployment', 'supervisor', 'aboutYou'],
  resetsPasswords: false,
};

// Codes are written as carelessly as the settings of a build may have them.
const builds: ({ settings: Settings } & Differences)[] = [
  {
    settings: {},
    shows: ['meetingWords', 'kpiFeedbackTodo', 'wayToEmployment', 'supervisor'],
    hides: ['hubLogo', 'hotline'],
  },
  {
    settings: { appName: 'UNKNOWN', flow: 'UNKNOWN', translation: 'UNKNOWN' },
    shows: ['aboutYou', 'contactSupport', 'exploreAvatar', 'courseBars'],
    hides: ['scoresExplained'],
  },
  { settings: { appName: 'Pylon' }, ...pylon },
  { settings: { appName: 'PYLON_UAE' }, ...pylon },
  { settings: { appName: 'Verdo' }, resetsPasswords: false },
  { settings: { appName: 'SSOLogin' }, resetsPasswords: false },
  { settings: { appName: 'Zub' }, shows: ['areas'], hides: ['contactSupport'] },
  { settings: { appName: 'Fennimor' }, hides: ['areas'] },
  { settings: { appName: 'DEV_UPDATE' }, shows: ['hubLogo'], hides: ['courseBars'] },
  { settings: { flow: 'Wep' }, hides: ['exploreAvatar'] },
  { settings: { translation: 'Kvt' }, shows: ['scoresExplained'], hides: ['kpiFeedbackTodo'] },
];

async function start(app: TestApp, settings: Settings) {
  await app.page.addInitScript(buildSettings => Object.assign(globalThis, { buildSettings }), settings);
  await app.open();
}

test.slow();

for (const { settings, shows = [], hides = [], resetsPasswords = true } of builds)
  test(`the build ${JSON.stringify(settings)} shows what is its own`, async ({ app }) => {
    await start(app, settings);
    await button(app, 'Get started').click();
    await arrived(app.page.locator('#username'));
    await expect(button(app, 'Forgot password?')).toHaveCount(resetsPasswords ? 1 : 0);
    await app.fillIn('manager');
    await arrived(app.page.locator('thread-card'));

    for (const sight of [...shows, ...hides]) {
      await app.open();
      await arrived(app.page.locator('thread-card'));
      const thing = await ways[sight](app);
      await expect(thing.first(), sight).toBeVisible({ visible: shows.includes(sight) });
    }
  });

test('one edition starts in Indonesian, whatever the phone speaks', async ({ app }) => {
  await start(app, { appName: 'Qlx' });
  await button(app, 'Mulai').click();
  await app.page.locator('#username').fill('employee');
  await app.page.locator('input#password').fill('secret');
  await button(app, 'Masuk').click();
  await arrived(app.page.locator('thread-card'));
});

test('one edition is back at the sign-in as soon as a new password is asked for', async ({ app }) => {
  await start(app, { appName: 'Tolvandi' });
  await button(app, 'Get started').click();
  await button(app, 'Forgot password?').click();
  await app.page.locator('#emailOrUserName').fill('employee');
  await button(app, 'Send instructions').click();
  await toast(app, 'Please check your inbox').getByRole('button').click();
  await app.fillIn('employee');
  await arrived(app.page.locator('thread-card'));
});

test('in one flow, whoever signs out chooses how to come back', async ({ app }) => {
  await start(app, { flow: 'Wep' });
  await app.signIn();
  await app.openMoreMenu();
  await app.page.locator('#moreMenuLogBtn').click();
  await app.page.locator('ion-alert').getByRole('button', { name: 'Sign out' }).click();
  await arrived(button(app, 'Sign in as an individual'));
  await button(app, 'Sign in with my company').click();
  await app.fillIn('manager');
  await arrived(app.page.locator('thread-card'));
});
