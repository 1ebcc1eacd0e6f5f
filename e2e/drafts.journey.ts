import type { Locator } from '@playwright/test';
import { skillRemarks } from '../sample-server/reviews/reviews.state';
import { ratedSkills } from '../sample-server/reviews/views';
import { careerOf, skillOf } from '../sample-server/shared/career/career.state';
import { expect, test, type TestApp } from './app';
import { openOwn } from './support/check-ins';
import { thank } from './support/kudos';
import { cardOf, ideas, openKpi, openOwnReview, openReviewOf, reviewOf } from './support/reviews';
import * as missions from './support/missions';
import * as programs from './support/programs';
import { answerAlert, back, box, create, hubCard, tab, tap, toast } from './support/steps';

/** What Android's key does, also to a modal. */
const goBack = ({ page }: TestApp) =>
  page.evaluate(() => {
    const detail = { register: (_: number, handler: () => void) => handler() };
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail }));
  });
const note = (app: TestApp) => app.page.locator('.note', { hasText: 'It has not been sent yet' });

interface Form {
  name: string;
  user?: string;
  /** From the hub to where the form is opened. */
  path?(app: TestApp): Promise<unknown>;
  open(app: TestApp): Promise<unknown>;
  field(app: TestApp): Locator;
  /** Back asks first. */
  asks?: boolean;
  /** Goes by a button of its own, and not with Back. */
  cancel?: boolean;
}

const labelled = (label: string) => (app: TestApp) => app.front.getByLabel(label);
const openStage = async (app: TestApp) => {
  await missions.openMission(app);
  await tab(app, 'Stages').click();
  await missions.card(app, 'Rebuild the forms').click();
};
const openPrograms = async (app: TestApp) => {
  await app.page.locator('#moreTab').click();
  await tap(app, 'Programs');
};
const openMilestone = async (app: TestApp) => {
  await openPrograms(app);
  await programs.open(app, 'Customer self-service', 'Customer portal', 'Portal in beta');
  await programs.tapInHeader(app, 'Comments and files');
  await app.front.getByLabel('Month').selectOption(programs.now.format('MMMM'));
};

const startJob = async (app: TestApp) => {
  await tab(app, 'My posted jobs').click();
  await tap(app, 'Create job');
};

const forms: Form[] = [
  {
    name: 'an announcement',
    user: 'manager',
    open: app => create(app, 'Make an announcement'),
    field: labelled('Title'),
    asks: true,
  },
  {
    name: 'a task',
    path: app => app.page.locator('#tasksTab').click(),
    open: async app => {
      await tap(app, 'New task');
      await tap(app, 'Normal task');
    },
    field: app => app.page.locator('#taskTitle'),
    asks: true,
  },
  {
    name: 'the comment on a completed task',
    path: app => app.openTodo('TASK_ASSIGNED'),
    open: app => app.front.getByRole('switch').click(),
    field: app => app.page.locator('task-completion textarea'),
  },
  {
    name: 'a survey',
    open: app => app.openTodo('SUVEY_FEEDBACK'),
    field: app => app.front.getByRole('textbox', { name: 'one thing' }),
    asks: true,
  },
  { name: 'a check-in', open: openOwn, field: labelled('What went well?') },
  {
    name: 'the comment on a poll',
    path: async app => {
      const insight = await hubCard(app, 'Twelve months of sales');
      await insight.locator('bi-insight-base').scrollIntoViewIfNeeded();
      await insight.getByRole('radio', { name: 'Product training' }).check();
    },
    open: app => tap(app, 'Add a comment'),
    field: app => app.page.locator('comment-form textarea'),
  },
  {
    name: 'the feedback on a review',
    open: app => app.openTodo('APPRAISAL_SATISFACTION'),
    field: labelled('Your comment'),
  },
  {
    name: 'an answer in a review',
    open: async app => {
      await openOwnReview(app, cardOf(app, reviewOf(app, 'Jonas Felber')).threadGroupId);
      await tab(app, 'Review').click();
    },
    field: labelled('What are you proud of?'),
    asks: true,
  },
  {
    name: 'the comment on a competency',
    open: async app => {
      await openOwnReview(app, cardOf(app, reviewOf(app, 'Jonas Felber')).threadGroupId);
      await tab(app, 'Competency').click();
    },
    field: app => app.front.locator('competency-comment textarea').first(),
    asks: true,
  },
  {
    name: 'a new KPI',
    path: app => app.openTodo('UPDATE_SCORECARD'),
    open: app => tap(app, 'New KPI'),
    field: labelled('Description'),
  },
  {
    name: 'the edit form of a KPI',
    user: 'hr',
    path: app => app.openTodo('HR_REVERT_UPDATE_SCORECARD'),
    open: app => tap(app, 'Edit Positions filled'),
    field: labelled('Description'),
  },
  {
    name: 'a KPI in the hands of a supervisor',
    user: 'manager',
    path: async app => {
      reviewOf(app, 'Tomasz Wilk', 'review');
      await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Tomasz Wilk');
    },
    open: app => openKpi(app, ideas),
    field: app => app.front.locator('#kpiComment'),
  },
  {
    name: 'the reason to send a review back',
    user: 'manager',
    path: async app => {
      reviewOf(app, 'Tomasz Wilk', 'review');
      await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Tomasz Wilk');
    },
    open: app => tap(app, 'Send back'),
    field: app => app.page.locator('comment-form textarea'),
  },
  {
    name: 'the reason to send goals back',
    user: 'manager',
    path: async app => {
      await app.openTodo('APPROVE_SCORECARD');
      await app.front.locator('subordinate-list').getByRole('button', { name: 'Priya Raman' }).click();
      await tap(app, 'Next');
    },
    open: app => tap(app, 'Send back all'),
    field: app => app.page.locator('comment-form textarea'),
  },
  {
    name: 'the reason to decline a coach-in',
    path: async app => {
      await app.openTodo('COACH_IN_TODO');
      await tap(app, 'Decline');
    },
    open: app => tap(app, 'Send'),
    field: app => app.page.locator('comment-form textarea'),
  },
  {
    name: 'the reason to decline an invitation',
    path: app => app.openTodo('PROVIDE_FEEDBACK'),
    open: app => tap(app, 'Decline Lena Okafor'),
    field: app => app.page.locator('comment-form textarea'),
  },
  {
    name: 'the reason to send skills back',
    user: 'manager',
    path: async app => {
      await app.openTodo('CAREER_SKILLS_TODO');
      await app.front.getByRole('button', { name: /Kofi Mensah/ }).click();
    },
    open: app => tap(app, 'Send back all'),
    field: app => app.front.locator('#comment'),
  },
  {
    name: 'a nomination',
    user: 'manager',
    path: async app => {
      await app.openTodo('SP_INVITE');
      await app.front.getByRole('button', { name: 'Head of Product' }).click();
    },
    open: app => app.front.locator('nominee-list:visible nominee-row', { hasText: 'Sanna Virtanen' }).click(),
    field: app => app.front.locator('#comments'),
  },
  { name: 'a mission', path: missions.openBoard, open: app => tap(app, 'Create mission'), field: labelled('Mission name') },
  {
    name: 'the edit form of a mission',
    user: 'manager',
    path: async app => {
      await missions.openMission(app);
      await missions.openDetails(app);
    },
    open: app => tap(app, 'Edit mission'),
    field: labelled('Mission name'),
  },
  {
    name: 'the stages of a mission',
    user: 'manager',
    path: async app => {
      await missions.openMission(app, 'Spring release party');
      await tab(app, 'Stages').click();
    },
    open: app => app.front.locator('stage-list').getByRole('button', { name: 'Create stages' }).click(),
    field: labelled('Stage name'),
    asks: true,
  },
  {
    name: 'a risk of a mission',
    user: 'manager',
    path: app => missions.openMission(app),
    open: app => tap(app, 'Report a risk'),
    field: app => app.front.locator('#description'),
  },
  {
    name: 'the edit form of a stage',
    user: 'manager',
    path: openStage,
    open: app => tap(app, 'Edit stage'),
    field: labelled('Stage name'),
  },
  {
    name: 'the edit form of a task in a stage',
    user: 'manager',
    path: async app => {
      await openStage(app);
      await missions.card(app, 'Design the expense form').click();
    },
    open: app => app.front.locator('#taskEditClickBtn').click(),
    field: labelled('Title'),
  },
  { name: 'a program', user: 'hr', path: openPrograms, open: app => tap(app, 'New program'), field: labelled('Program name') },
  {
    name: 'an initiative',
    user: 'hr',
    path: async app => {
      await openPrograms(app);
      await programs.open(app, 'Customer self-service');
    },
    open: app => tap(app, 'New initiative'),
    field: labelled('Initiative name'),
  },
  {
    name: 'a milestone',
    user: 'hr',
    path: async app => {
      await openPrograms(app);
      await programs.open(app, 'Customer self-service', 'Customer portal');
    },
    open: app => tap(app, 'New milestone'),
    field: labelled('Milestone name'),
  },
  {
    name: 'the edit form of an initiative',
    user: 'hr',
    path: async app => {
      await openPrograms(app);
      await programs.open(app, 'Customer self-service', 'Help centre');
      await tap(app, 'Initiative details');
    },
    open: app => tap(app, 'Edit'),
    field: labelled('Initiative name'),
    cancel: true,
  },
  {
    name: 'a comment on a milestone',
    path: openMilestone,
    open: app => tap(app, 'Post a comment'),
    field: labelled('Write a comment'),
  },
  {
    name: 'a reply on a milestone',
    path: async app => {
      await openMilestone(app);
      const rows = app.front.locator('remark-row');
      const isHere = await rows
        .first()
        .waitFor({ timeout: 1000 })
        .then(
          () => true,
          () => false,
        );
      if (isHere) return;
      await tap(app, 'Post a comment');
      await app.front.getByLabel('Write a comment').fill('Ready');
      await tap(app, 'Post');
    },
    open: app => app.front.getByRole('button', { name: 'Reply' }).first().click(),
    field: labelled('Write a comment'),
    cancel: true,
  },
  {
    name: 'a job',
    user: 'hr',
    path: app => app.open('/my-jobs'),
    open: startJob,
    field: app => app.front.locator('#jobTitle'),
  },
  {
    name: 'an entry of the career profile',
    path: async app => {
      await app.open('/my-profile');
      await tap(app, 'Edit Work experience');
    },
    open: app => tap(app, 'Add work experience'),
    field: app => app.front.locator('#jobTitle'),
  },
  {
    name: 'a new skill',
    path: app => app.open('/my-skills'),
    open: app => tap(app, 'Add skill'),
    field: app => app.front.locator('#skillComment'),
  },
  {
    name: 'the own skills',
    open: async app => {
      await app.open('/my-skills');
      await tap(app, 'Edit skills');
    },
    field: app => app.front.locator('own-skill textarea').first(),
    asks: true,
  },
  {
    name: 'a comment on the skill of somebody else',
    user: 'manager',
    path: app => app.openTodo('CAREER_SKILLS_TODO'),
    open: async app => {
      await app.front.getByRole('button', { name: /Kofi Mensah/ }).click();
      await tap(app, 'Prototyping: Comment');
    },
    field: app => app.front.locator('reviewed-skill textarea').first(),
  },
  {
    name: 'the profile',
    path: app => app.open('/about-me'),
    open: app => tap(app, 'Edit profile'),
    field: app => app.front.locator('#aboutYourself'),
  },
  {
    name: 'a letter to support',
    path: async app => {
      await app.openMoreMenu();
      await app.page.locator('#moreMenuSettingsBtn').click();
    },
    open: app => app.page.locator('#contactSupportEntry').click(),
    field: labelled('Message'),
    asks: true,
  },
  {
    name: 'About me',
    path: app => app.open('/my-profile'),
    open: app => tap(app, 'Edit About me'),
    field: app => app.front.locator('#aboutMe'),
  },
];

for (const { name, user, path, open, field, asks, cancel } of forms)
  test(`${name}: gone once it is left, back once when the app was ended`, async ({ app }) => {
    const leave = async () => {
      await (cancel ? tap(app, 'Cancel') : goBack(app));
      if (asks)
        await app.page
          .locator('ion-alert')
          .getByRole('button', { name: /^(OK|Yes)$/ })
          .click();
      await expect(field(app)).toHaveCount(0);
    };
    await app.signIn(user);
    await path?.(app);
    await open(app);
    const before = await field(app).inputValue();
    await field(app).fill('Lazy, and everybody says so.');
    await leave();
    await open(app);
    await expect(field(app)).toHaveValue(before);

    await field(app).fill('Half a thought');
    await app.endInBackground();
    await path?.(app);
    await open(app);
    await expect(field(app)).toHaveValue('Half a thought');
    await expect(note(app)).toBeVisible();
    await app.look(`unsent ${name}`);
    await tap(app, 'Discard');
    await expect(field(app)).toHaveValue(before);
    await expect(note(app)).toHaveCount(0);

    await field(app).fill('Half a thought');
    await app.endInBackground();
    await path?.(app);
    await open(app);
    await expect(field(app)).toHaveValue('Half a thought');
    await leave();
    await open(app);
    await expect(field(app)).toHaveValue(before);
    await expect(note(app)).toHaveCount(0);
  });

test('what a supervisor typed is not stored by a save that never showed it', async ({ app }) => {
  reviewOf(app, 'Tomasz Wilk', 'review');
  const open = () => openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Tomasz Wilk');
  const comment = () =>
    app.front
      .locator('competency-comment')
      .filter({ has: app.page.locator('button') })
      .first();
  await app.signIn('manager');
  await open();
  await tab(app, 'Competency').click();
  await comment().getByRole('button', { name: 'Edit your comment' }).click();
  await comment().getByRole('textbox').fill('Lazy, and everybody says so.');
  await app.endInBackground();
  await open();
  await tab(app, 'Review').click();
  await expect(app.front.locator('question-set'), 'Before that there is nothing to save').toBeVisible();
  const saved = app.page.waitForResponse(response => response.request().method() === 'POST' && /omments/.test(response.url()));
  await tap(app, 'Save');
  await saved;
  expect(JSON.stringify(await app.bodies('/'))).not.toContain('Lazy');
  await tab(app, 'Competency').click();
  await expect(comment().getByRole('textbox')).toHaveValue('Lazy, and everybody says so.');
  await expect(note(app)).toBeVisible();
});

test('what was posted does not come back when the app ends behind the message', async ({ app }) => {
  await app.signIn('hr');
  await missions.openBoard(app);
  const openMission = () => tap(app, 'Create mission');
  await openMission();
  await app.front.getByLabel('Mission name').fill('Cycle to work');
  await app.front.getByLabel('What it is about').fill('A dry place for every bicycle.');
  await tap(app, 'Next');
  await tap(app, 'Choose owners');
  await box(app, 'Wei Zhang').check();
  await tap(app, 'Add');
  await tap(app, 'Publish');
  await expect(app.page.locator('ion-alert')).toBeVisible();
  await app.endInBackground();
  await missions.openBoard(app);
  await openMission();
  await expect(app.front.getByLabel('Mission name')).toHaveValue('');

  await app.open('/my-jobs');
  await startJob(app);
  for (const [id, text] of Object.entries({ jobTitle: 'Harbour pilot', companyName: 'Harbour & Vale', location: 'Oslo' }))
    await app.front.locator(`#${id}`).fill(text);
  await app.front.getByLabel('Job type').selectOption('Gig');
  await app.front.locator('textarea').first().fill('Ships in, ships out.');
  await tap(app, 'Save as draft');
  await expect(app.page.locator('ion-alert')).toContainText('Job Saved');
  await app.endInBackground();
  await app.open('/my-jobs');
  await startJob(app);
  await expect(app.front.locator('#jobTitle')).toHaveValue('');
});

const message = (app: TestApp) => app.front.getByLabel('Message');

test('kudos keep their words until they are given or given up', async ({ app }) => {
  await app.signIn('manager');
  await thank(app, 'Jonas Felber');
  await message(app).fill('Two languages in a month!');
  await back(app);
  await app.front.getByRole('radio', { name: 'Background 3' }).check();
  await tap(app, 'Next');
  await expect(message(app)).toHaveValue('Two languages in a month!');

  await app.endInBackground();
  await thank(app, 'Aiko Morita');
  await expect(message(app), 'Words for one are not for another').toHaveValue('');
  await tap(app, 'Cancel');
  await thank(app, 'Jonas Felber');
  await expect(message(app)).toHaveValue('Two languages in a month!');
  await tap(app, 'Post');
  await expect(toast(app, 'Your kudos have been posted')).toBeVisible();

  await thank(app, 'Aiko Morita');
  await expect(message(app)).toHaveValue('');
  await message(app).fill('Never mind');
  await tap(app, 'Cancel');
  await thank(app, 'Aiko Morita');
  await expect(message(app)).toHaveValue('');
});

test('the next user of the phone finds nothing of the one before', async ({ app }) => {
  await app.signIn('manager');
  await thank(app, 'Jonas Felber');
  await message(app).fill('Between the two of us');
  await app.endInBackground();
  await app.signOut();
  await app.signIn('hr');
  await thank(app, 'Jonas Felber');
  await expect(message(app)).toHaveValue('');
});

test('the reason to send one review back does not come back for that of a colleague in the same cycle', async ({ app }) => {
  const [first, second] = ['Tomasz Wilk', 'Priya Raman'].map(name => reviewOf(app, name, 'review'));
  second.id = first.id;
  const sendBack = async (name: string) => {
    await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', name);
    await tap(app, 'Send back');
  };
  const reason = app.page.locator('comment-form textarea');
  await app.signIn('manager');
  await sendBack('Tomasz Wilk');
  await reason.fill('Too rosy');
  await app.endInBackground();
  await sendBack('Priya Raman');
  // It would come a moment after the field.
  await app.page.waitForTimeout(1000);
  await expect(reason).toHaveValue('');
});

test('a KPI on its way to one person does not come back on its way to another', async ({ app }) => {
  const begin = async (name: string) => {
    await app.openTodo('PUSH_KPI_WIDGET');
    await tap(app, 'Push Ideas tried with users');
    await app.front.getByLabel('Choose recipients').selectOption('single');
    await tap(app, `Push to ${name}`);
    await app.front.getByRole('radio').first().check();
    await tap(app, 'Next');
  };
  const description = app.front.getByLabel('Description');
  await app.signIn('manager');
  await begin('Nurul Hassan');
  await description.fill('For Nurul alone');
  await app.endInBackground();
  await begin('Kofi Mensah');
  await expect(description).not.toHaveValue('For Nurul alone');
  // It would come a moment after the field.
  await app.page.waitForTimeout(1000);
  await expect(description).not.toHaveValue('For Nurul alone');
});

test('a KPI on its way to several comes back, whoever of them is chosen first', async ({ app }) => {
  const begin = async (...names: string[]) => {
    await app.openTodo('PUSH_KPI_WIDGET');
    await tap(app, 'Push Ideas tried with users');
    await tap(app, 'Add');
    for (const name of names) await box(app, name).check();
    await tap(app, 'Add');
    await app.front.getByLabel('Cascade type').selectOption('SHARE');
    await tap(app, 'Next');
  };
  const target = app.front.getByLabel(/^\s*Target/);
  await app.signIn('manager');
  await begin('Jonas Felber', 'Kofi Mensah');
  await target.fill('6');
  await app.endInBackground();
  await begin('Kofi Mensah', 'Jonas Felber');
  await expect(note(app)).toBeVisible();
  await expect(target).toHaveValue(/^6\b/);
});

test('decisions on skills come back, but none on a level that the employee has changed since', async ({ app }) => {
  const { world } = app.server;
  const [design, prototyping] = ['Interaction design', 'Prototyping'].map(name =>
    skillOf(careerOf(world, world.who('Kofi Mensah')), name)!,
  );
  const open = async () => {
    await app.openTodo('CAREER_SKILLS_TODO');
    await app.front.getByRole('button', { name: /Kofi Mensah/ }).click();
  };
  const approval = ({ text }: { text: string }) =>
    app.front.getByRole('group', { name: text }).getByRole('button', { name: 'Approve' });
  await app.signIn('manager');
  await open();
  for (const skill of [design, prototyping]) await approval(skill).click();
  await app.endInBackground();
  design.score = design.score === 3 ? 4 : 3;
  await open();
  await expect(note(app)).toBeVisible();
  await expect(approval(prototyping)).toHaveAttribute('aria-pressed', 'true');
  await expect(approval(design)).toHaveAttribute('aria-pressed', 'false');
  await tap(app, 'Discard');
  await expect(approval(prototyping)).toHaveAttribute('aria-pressed', 'false');
  await expect(app.front.getByRole('button', { name: 'Submit decisions' })).toBeDisabled();
});

test('a comment on an own skill comes back, although the supervisor has decided on that skill since', async ({ app }) => {
  const { world } = app.server;
  const skill = skillOf(careerOf(world, world.signIns.employee), 'Prototyping')!;
  const open = async () => {
    await app.open('/my-skills');
    await tap(app, 'Edit skills');
  };
  const comment = app.front.getByLabel('Prototyping: Comment');
  skill.userReviewStatus = 'Pending';
  await app.signIn();
  await open();
  await comment.fill('Half a thought');
  await app.endInBackground();
  skill.userReviewStatus = 'Approved';
  await open();
  await expect(comment).toHaveValue('Half a thought');
});

test('a self-review keeps the answers when the app was ended, and a newer one from another device', async ({ app }) => {
  const review = reviewOf(app, 'Jonas Felber');
  const { threadGroupId } = cardOf(app, review);
  const [proud, learn] = ['What are you proud of?', 'What do you want to learn next?'].map(
    label => () => app.front.getByLabel(label),
  );
  await app.signIn('employee');
  await openOwnReview(app, threadGroupId);
  await tab(app, 'Review').click();
  await proud().fill('The new onboarding.');
  await learn().fill('Writing.');
  await goBack(app);
  await answerAlert(app, 'Cancel', 'Leave without saving');
  await expect(proud()).toHaveValue('The new onboarding.');

  await app.endInBackground();
  review.answerSheets[0].answers.set(511, { comments: 'The summer.' });
  await openOwnReview(app, threadGroupId);
  await tab(app, 'Review').click();
  await expect(learn()).toHaveValue('Writing.');
  await expect(proud()).toHaveValue('The summer.');
});

test('the comment on a competency comes back, unless a newer one was sent from another device', async ({ app }) => {
  const review = reviewOf(app, 'Jonas Felber');
  const { threadGroupId } = cardOf(app, review);
  const comment = () => app.front.locator('competency-comment').first();
  const openCompetencies = async () => {
    await openOwnReview(app, threadGroupId);
    await tab(app, 'Competency').click();
  };
  await app.signIn('employee');
  await openCompetencies();
  await comment().getByRole('textbox').fill('Every week.');
  await app.endInBackground();
  await openCompetencies();
  await expect(comment().getByRole('textbox')).toHaveValue('Every week.');

  await app.endInBackground();
  for (const { employeeCompetencyId } of ratedSkills(review.sheet))
    skillRemarks(review, employeeCompetencyId).userComments = 'Every day.';
  await openCompetencies();
  await expect(comment()).toContainText('Every day.');
  await expect(comment().getByRole('textbox')).toHaveCount(0);

  await comment().getByRole('button', { name: 'Edit your comment' }).click();
  await comment().getByRole('textbox').fill('');
  await comment().getByRole('textbox').blur();
  await expect(comment(), 'Emptied, it gives way to the stored one').toContainText('Every day.');
});

test.describe('on Android', () => {
  test.use({ platform: 'android', permissions: ['geolocation'], geolocation: { latitude: 53.5441, longitude: 9.9689 } });

  test('a photo behind which the app was ended comes back to its form, and to nobody else', async ({ app }) => {
    const phone = app.phone!;
    const takePhoto = async () => {
      await openOwn(app);
      phone.native['Camera.getPhoto'] = () => new Promise(() => undefined);
      await tap(app, 'Attach file');
      await app.page.locator('ion-action-sheet').getByRole('button', { name: 'Take a photo' }).click();
      await expect.poll(() => phone.calls.some(({ methodName }) => methodName === 'getPhoto')).toBe(true);
      const dataUrl = `data:image/png;base64,${(await app.page.screenshot()).toString('base64')}`;
      await app.endInBackground();
      const photo = { pluginId: 'Camera', methodName: 'getPhoto', success: true, data: { format: 'jpeg', dataUrl } };
      await phone.tell('App.appRestoredResult', photo, true);
    };
    const photos = app.front.locator('attachment-rows li');
    await app.signIn();
    await takePhoto();
    await openOwn(app);
    await expect(photos).toHaveCount(1);
    await app.look('photo-restored');
    await back(app);

    await takePhoto();
    expect(phone.preferences.has('photoFor')).toBe(true);
    await app.signOut();
    expect(phone.preferences.has('photoFor')).toBe(false);
  });
});
