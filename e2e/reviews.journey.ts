/*
 * Plays performance reviews through the pages as the people who take part in them, and compares
 * the outcome with the state of the sample server, which the tests hold in their hands. `reviewOf`
 * gives the very object the server works on, so `stage`, `holder` and the stored remarks can be
 * read, or prepared, without a request. Order matters: a review turns up in one person's queue
 * after the person before has passed it on, so signing in, opening, filling in and deciding follow
 * each other strictly. State is prepared before the page that reads it is opened. The first test
 * takes the whole path; the later ones take single turns of it, with lost answers, refusals,
 * abandoned input and people who have no say.
 */
import { periodAt } from '../sample-server/goals/scores';
import { hub } from '../sample-server/hub/hub.state';
import { remarksOn, type Review, skillRemarks } from '../sample-server/reviews/reviews.state';
import { fillIn } from '../sample-server/reviews/sample-work';
import { ratedSkills } from '../sample-server/reviews/views';
import { performancePaths } from '../src/app/features/reviews/performance.paths';
import { expect, test, type TestApp } from './app';
import { kpiRow } from './support/goal-sheets';
import {
  attach,
  cardOf,
  closingComment,
  decide,
  ideas,
  kpiOf,
  openKpi,
  openOwnReview,
  openReviewOf,
  reviewOf,
  reviewPaths,
  saveKpi,
  stars,
  told,
} from './support/reviews';
import { answerAlert, button, loseAnswer, tab, toast } from './support/steps';

/**
 * Gives the key under which the KPI's value for the month of the review is kept. The same key
 * serves the employee's `actuals`, the supervisor's `corrected` and the `periodId` of a request.
 */
const periodOf = (review: Review, name: string) => periodAt(review.sheet, kpiOf(review, name), review.month);

/**
 * Gives the same rating on both star bars with this label, one after the other, and waits until
 * each one has been stored and shown.
 */
async function rateAll(app: TestApp, label: string, rating: number) {
  // `all()` does not wait for elements. Without this count a page that is still loading would give
  // an empty list, and the loop would end without having rated anything.
  await expect(stars(app, label)).toHaveCount(2);
  for (const bar of await stars(app, label).all()) {
    // The wait is set up before the click, or a quick answer could pass unnoticed.
    const saved = app.page.waitForResponse(/getCompetencyRatingDetails/);
    // The ids of the stars count from zero: a rating of 4 clicks `starBar_3`, and the bar then
    // reads 4/5.
    await bar.locator(`#starBar_${rating - 1}`).click();
    await saved;
    await expect(bar).toContainText(`${rating}/5`);
  }
}

test('a review goes from the self-review through every person to the acknowledgement', async ({ app }) => {
  app.needsBrowser();
  // The limit covers the test as a whole, and this one has five turns by four people.
  test.setTimeout(240_000);
  const { page, server } = app;
  const review = reviewOf(app, 'Jonas Felber');
  const [initiative, certificate, talks] = ['Launch the new onboarding', 'Security certificate', 'Talks given to colleagues'];
  // Empties the server's own maps, for every period, so that the three KPIs are sure to count as
  // missing whatever the sample data holds.
  for (const name of [initiative, certificate, talks]) kpiOf(review, name).actuals.clear();

  await app.signIn('employee');
  await openOwnReview(app, cardOf(app, review).threadGroupId);
  await app.look('review-own');
  // The refusal names just the first KPI in its message, but marks all three rows.
  await button(app, 'Next').click();
  await told(app, `Please enter the actual of “${initiative}”`);
  for (const name of [initiative, certificate, talks]) await expect(kpiRow(app, name)).toContainText('Actual missing');
  await app.look('review-own-marked');
  await openKpi(app, initiative);
  // `fill` accepts a date for such an input in the form yyyy-mm-dd, so the program's start date
  // has to be kept that way.
  await app.front.locator('input[type=date]').fill(review.sheet.program.startDate);
  await saveKpi(app);
  await openKpi(app, certificate);
  // Saving without a choice leaves the KPI open, which is why the choice can be made right after
  // the message.
  await button(app, 'Save').click();
  await expect(toast(app, 'Please choose what was reached.')).toBeVisible();
  await app.look('review-own-missing');
  await app.front.getByLabel('Actual').selectOption('Passed with merit');
  await saveKpi(app);
  await openKpi(app, talks);
  await app.front.getByLabel('Actual').fill('3.456');
  // Tab takes the focus out of the field, and that is when 3.456 turns into 3.46. The list and the
  // employee's last look at the KPI show the rounded number too.
  await app.front.getByLabel('Actual').press('Tab');
  await expect(app.front.getByLabel('Actual')).toHaveValue('3.46');
  await app.front.getByLabel('Your comment').fill('One was half a talk.');
  await app.look('review-own-kpi');
  await saveKpi(app);
  await expect(kpiRow(app, talks)).toContainText('Act: 3.46');
  await expect(kpiRow(app, talks)).not.toContainText('Actual missing');
  // With the actuals in place, the same button now gets as far as the missing document.
  await button(app, 'Next').click();
  await told(app, `Please attach a document to “${initiative}”`);
  await openKpi(app, initiative);
  await expect(app.front.getByText('Attachment', { exact: true })).toHaveClass(/mandatory/);
  // Nothing is sent before the KPI is saved.
  await page.context().setOffline(true);
  // Were the file uploaded at once, it would fail here, as the connection is off. Its name
  // appearing shows that the page just holds it until the KPI is saved.
  await attach(app, 'Launch note.pdf');
  await expect(app.front.getByText('Launch note.pdf')).toBeVisible();
  await page.context().setOffline(false);
  // Saving makes the page read the list of KPIs again. The wait starts before the save, and
  // `finished()` below also waits for the body, so that the tab is changed with the new list
  // already there.
  const reloaded = page.waitForResponse(/GetApplicableKpiList/);
  await saveKpi(app);
  await (await reloaded).finished();

  await tab(app, 'Review').click();
  // This answer is typed before the competencies are done, to see further down that it survives
  // the way back to them.
  await app.front.getByLabel('What are you proud of?').fill('The new onboarding.');
  // Sending leads back to the competencies that lack a rating: the stars are clicked below without
  // a change of tab.
  await button(app, 'Send').click();
  await told(app, 'Please rate yourself in “Customer focus”');
  await app.look('review-own-competencies-marked');
  // `told` has closed the first message, so the same words here must come from a second one.
  await button(app, 'Next').click();
  await told(app, 'Please rate yourself in “Customer focus”');
  await rateAll(app, 'Employee’s rating', 4);
  await expect(stars(app, 'Supervisor’s rating')).toHaveCount(0);
  // A locator is looked up anew at each use, so this one also finds the competency on the
  // supervisor's page later on.
  const focus = app.front.locator('details', { hasText: 'Customer focus' });
  await focus.getByLabel('Your comment').fill('I called ten customers.');
  // This is the button that belongs to the comment, found within the competency. The one that
  // sends the whole review is not meant.
  await focus.getByRole('button', { name: 'Send' }).click();
  await attach(app, 'Calls.pdf', focus);
  await expect(focus).toContainText('Calls.pdf');
  await app.look('review-own-competencies');
  await button(app, 'Next').click();
  await expect(app.front.getByLabel('What are you proud of?')).toHaveValue('The new onboarding.');
  await button(app, 'Send').click();
  await told(app, 'Please fill in the fields');
  // A list of patterns also fixes the number of matches: exactly these two fields are marked, and
  // the one already answered is not.
  await expect(app.front.locator('.field.wrong .label')).toContainText([/How do you see your results/, /learn next/]);
  await app.front.getByLabel('How do you see your results?').selectOption('As agreed');
  await app.front.getByLabel('What do you want to learn next?').fill('Writing.');
  await app.look('review-own-questions');
  await button(app, 'Send').click();
  await decide(app, 'A good year.');
  await expect(toast(app, 'Your review has been sent to Maren Oduya.')).toBeVisible();
  await app.look('review-own-sent');
  // Compared by identity, as the holder is the same object as the person in the world.
  expect(review.holder).toBe(server.world.signIns.manager);

  await app.become('manager');
  await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Jonas Felber');
  await openKpi(app, talks);
  await expect(app.front).toContainText('One was half a talk.');
  // The supervisor's 4 does not replace the employee's 3.46, which is still shown at the
  // acknowledgement. The row says that the two differ.
  await app.front.getByLabel('Supervisor’s actual').fill('4');
  await app.front.getByLabel('Your comment').fill('Half a talk counts.');
  await app.look('review-supervisor-kpi');
  await saveKpi(app);
  await expect(kpiRow(app, talks)).toContainText('Changed in review');
  await app.look('review-supervisor');
  await button(app, 'Next').click();
  await expect(focus).toContainText('I called ten customers.');
  await rateAll(app, 'Supervisor’s rating', 5);
  await app.look('review-supervisor-competencies');
  await button(app, 'Next').click();
  // The answers lie on one tab per person. The supervisor reads the employee's first and then goes
  // back to the own ones, which are still to be given.
  await tab(app, 'Jonas Felber').click();
  await expect(app.front.locator('question-set')).toContainText('The new onboarding.');
  await tab(app, 'Maren Oduya').click();
  await button(app, 'Approve').click();
  await told(app, 'Please answer: How do you see the results?');
  await app.front.getByLabel('How do you see the results?').selectOption('Beyond what was agreed');
  await app.front.getByLabel('What went well?').fill('All of it.');
  await app.look('review-supervisor-questions');
  await button(app, 'Approve').click();
  await decide(app, 'Well done.');
  await expect(toast(app, 'You have approved the review of Jonas Felber.')).toBeVisible();

  await app.become('hr');
  await openReviewOf(app, 'VERIFY_SCORECARD_REVIEW', 'Jonas Felber');
  await openKpi(app, talks);
  await expect(app.front).toContainText('Half a talk counts.');
  // Labels are matched by a part of their text and regardless of case, so without `exact` this
  // would also fit a label such as “Supervisor’s actual”.
  await app.front.getByLabel('Actual', { exact: true }).fill('5');
  await app.front.getByLabel('Verifier’s comment').fill('There was a fifth.');
  await saveKpi(app);
  await expect(kpiRow(app, talks)).toContainText('Act: 5');
  // Two steps lead past the competencies to the questions.
  await button(app, 'Next').click();
  await button(app, 'Next').click();
  await tab(app, 'Maren Oduya').click();
  await expect(app.front.locator('question-set')).toContainText('Beyond what was agreed');
  await app.look('review-verify-answers');
  // The first click opens the form for the closing comment; `decide` fills it in and sends it.
  await button(app, 'Verify').click();
  await expect(app.front.getByRole('heading', { name: 'Verify this review' })).toBeVisible();
  await decide(app, 'Checked.');
  await expect(toast(app, 'You have verified the review of Jonas Felber.')).toBeVisible();

  // The publisher is named by username, while the people before went by their part in the world.
  await app.become('astrid.nakamura');
  await openReviewOf(app, 'THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW', 'Jonas Felber');
  await app.look('review-publish');
  await button(app, 'Publish').click();
  await app.look('review-publish-comment');
  await decide(app, 'Thank you.');
  await expect(toast(app, 'The review has been published to Jonas Felber.')).toBeVisible();

  // The year before waits to be acknowledged too.
  await app.become('employee');
  await app.openTodo('SCORECARD_ACKNOWLEDGEMENT');
  // Two reviews of this person wait for the same thing, so the name of the program tells whether
  // the right one is open.
  await expect(app.front.locator('review-frame header').getByText(review.sheet.program.programName)).toBeVisible();
  await openKpi(app, talks);
  // The `s` flag lets the dot run across line breaks. The pattern also fixes the order: employee,
  // supervisor, verifier.
  await expect(app.front).toContainText(/3\.46.*One was half a talk.*Half a talk counts.*There was a fifth/s);
  await button(app, 'Close').click();
  // There is no form for a comment here, so the last entry of the history below has none.
  await button(app, 'Acknowledge').click();
  await expect(app.front.locator('#hubTodoTab')).toBeVisible();
  await expect(toast(app, 'You have acknowledged your review.')).toBeVisible();

  expect(review.stage).toBe('done');
  // The last five entries are the five steps of this test; entries from before it may precede
  // them.
  expect(review.sheet.history.slice(-5).map(({ comments }) => comments)).toEqual([
    'A good year.',
    'Well done.',
    'Checked.',
    'Thank you.',
    undefined,
  ]);
  // The value went from 3.46 over the supervisor's 4 to the verifier's 5, and the verifier's is
  // the one that ends up as the actual.
  expect(kpiOf(review, talks).actuals.get(periodOf(review, talks))?.value).toBe(5);
  expect(hub(server.world).copies(review.threadId!)[0].type).toBe('PUBLISHED_SCORECARD_REVIEW');
});

test('each step of a review counts, although its answer got lost', async ({ app }) => {
  app.needsBrowser();
  test.setTimeout(240_000);
  const review = reviewOf(app, 'Jonas Felber');
  // Per turn: who signs in, the type of the to-do, the name of the button and a part of the
  // message that confirms it.
  const queues = [
    ['manager', 'APPROVE_SCORECARD_REVIEW', 'Approve', 'You have approved'],
    ['hr', 'VERIFY_SCORECARD_REVIEW', 'Verify', 'You have verified'],
    ['astrid.nakamura', 'THIRD_LEVEL_APPROVAL_SCORECARD_REVIEW', 'Publish', 'has been published'],
  ];
  // Fills in what is owed at this stage, so that the test can go straight to sending. It comes
  // before the page is opened, which then reads the finished state.
  fillIn(app.server.world, review);
  await app.signIn('employee');
  await openOwnReview(app, cardOf(app, review).threadGroupId);
  await tab(app, 'Review').click();
  await button(app, 'Send').click();
  await loseAnswer(app, performancePaths.submitOwnReview);
  await decide(app, 'A good year.');
  await expect(toast(app, 'Your review has been sent')).toBeVisible();

  for (const [username, todo, decision, message] of queues) {
    // Needed again in each turn, as the review has moved on and the next person has fields of
    // their own to fill in.
    fillIn(app.server.world, review);
    await app.become(username);
    await openReviewOf(app, todo, 'Jonas Felber');
    await tab(app, 'Review').click();
    await button(app, decision).click();
    // Set between opening the form and sending it, so that the decision itself is the request
    // whose answer is lost.
    await loseAnswer(app, performancePaths.decide);
    await decide(app, 'Agreed.');
    await expect(toast(app, message)).toBeVisible();
  }

  await app.become('employee');
  await app.openTodo('SCORECARD_ACKNOWLEDGEMENT');
  // An acknowledgement has no form, so the answer has to be lost before this very click.
  await loseAnswer(app, performancePaths.decide);
  await button(app, 'Acknowledge').click();
  await expect(toast(app, 'You have acknowledged your review.')).toBeVisible();
  await expect(toast(app, 'may have been saved already')).toHaveCount(0);
  // Three decisions and the acknowledgement make four. A fifth body would mean that a lost answer
  // had made the page send a step twice. The self-review goes by a path of its own and does not
  // count here.
  expect(await app.bodies('approveOrDecline')).toHaveLength(4);
});

test('a verifier sends a review back to the supervisor, who approves it again', async ({ app }) => {
  const review = reviewOf(app, 'Mateo Ruiz');
  await app.signIn('hr');
  await openReviewOf(app, 'VERIFY_SCORECARD_REVIEW', 'Mateo Ruiz');
  await button(app, 'Send back').click();
  await app.page.getByRole('radio', { name: 'Maren Oduya' }).check();
  // The comment holds an apostrophe, an ampersand and angle brackets, to follow them into the
  // request and back onto the supervisor's page.
  await closingComment(app).fill("It's margin<plan in Q3 & too <b>kind</b>.");
  await app.look('review-send-back');

  // The status of an answer is not enough: a body that says `success` is false has to count as a
  // failure, and so does the empty one after it.
  await app.fault({ path: `${reviewPaths}/approveOrDecline`, times: 1, body: '{"success":false}' });
  await button(app, 'Send back').click();
  await told(app, 'could not be saved');
  await app.fault({ path: `${reviewPaths}/approveOrDecline`, times: 1, body: '' });
  await button(app, 'Send back').click();
  await told(app, 'could not be saved');
  // What was typed survives both failures. Each fault holds for one request, so the third attempt
  // reaches the server.
  await expect(closingComment(app)).toHaveValue("It's margin<plan in Q3 & too <b>kind</b>.");
  await button(app, 'Send back').click();
  await expect(app.front.locator('#hubTodoTab')).toBeVisible();
  await expect(toast(app, 'The review has been sent back to Maren Oduya.')).toBeVisible();
  // The last body is the one that got through. Of the special characters just the opening angle
  // bracket is replaced, so “margin<plan” travels as “margin&lt;plan”, while the ampersand and the
  // closing bracket stay as typed. The supervisor reads the original text again below.
  expect((await app.bodies('approveOrDecline')).at(-1)).toEqual({
    ...{ snapshotId: review.snapshotId, scorecardId: review.sheet.id, reviewHistoryId: review.id, scorecardReviewId: null },
    comments: "It's margin&lt;plan in Q3 & too &lt;b>kind&lt;/b>.",
    rejectTo: app.server.world.signIns.manager.id,
  });

  await app.become('manager');
  await openReviewOf(app, 'REJECT_APPROVE_SCORECARD_REVIEW', 'Mateo Ruiz');
  await expect(app.front.locator('sent-back-notice')).toContainText(
    /Helena Brandt.*It's margin<plan in Q3 & too <b>kind<\/b>\./,
  );
  await app.look('review-sent-back');
  await tab(app, 'Review').click();
  await expect(app.front.getByLabel('What went well?')).toHaveValue(/Steady all year/);
  await button(app, 'Approve').click();
  await closingComment(app).fill('I stand by it.');
  // The answers to the questions go out before the decision. If they are refused, the decision
  // must not follow, which the unchanged stage shows.
  await app.fault({ path: `${reviewPaths}/submitPerformanceReviewComments`, times: 1, body: '0' });
  await button(app, 'Submit').click();
  await told(app, 'could not be saved');
  expect(review.stage).toBe('review');
  // This decision may be answered by nothing at all.
  await app.fault({ path: `${reviewPaths}/approveOrDecline`, times: 1, body: '' });
  // Unlike in sending back, an empty answer passes for success here, and `decide` finds itself on
  // the hub.
  await decide(app, 'I stand by it.');
  // Nobody is asked to comment on them.
  await app.fault({ path: `${reviewPaths}/getCompetencyRatingDetails`, status: 500 });
  // The fault answered in the server's place, so the review has not moved and is still in the
  // queue. The competencies now fail to load for the rest of the test, and the approval has to
  // work without them.
  await openReviewOf(app, 'REJECT_APPROVE_SCORECARD_REVIEW', 'Mateo Ruiz');
  await tab(app, 'Review').click();
  await button(app, 'Approve').click();
  await decide(app, 'I stand by it.');
  // The review returns to the verifier who had sent it back.
  expect(review.holder).toBe(app.server.world.signIns.hr);
});

test('a verifier who owes comments is shown where, and goes on once they are there', async ({ app }) => {
  const review = reviewOf(app, 'Mateo Ruiz');
  // Puts a changed copy in place of the plan instead of writing to it, so that another review
  // holding the same plan would keep its settings. This has to happen before the page reads the
  // review.
  review.plan = { ...review.plan, settings: { ...review.plan.settings, isCommentsMandatory: true } };
  await app.signIn('hr');
  await openReviewOf(app, 'VERIFY_SCORECARD_REVIEW', 'Mateo Ruiz');
  const marks = app.front.getByText('Comment missing');
  await expect(marks).toHaveCount(0);
  await button(app, 'Next').click();
  await app.look('review-verify-marked');
  await told(app, 'Please add your comment as verifier to “');
  await expect(marks.first()).toBeInViewport();
  // Each saved comment takes away one mark: starting from three, the loop expects two, one and
  // none. That expectation also waits for the list to catch up, so that `first()` does not pick a
  // KPI that is already done.
  for (let left = await marks.count(); left; left--) {
    await app.front.locator('kpi-list li', { hasText: 'Comment missing' }).first().getByRole('button').click();
    await app.front.getByLabel('Verifier’s comment').fill('Seen.');
    await saveKpi(app);
    await expect(marks).toHaveCount(left - 1);
  }
  await button(app, 'Next').click();
  await expect(tab(app, 'Scorecard')).toHaveAttribute('aria-selected', 'false');
});

test('what a supervisor typed and left is stored by nothing that follows, up to the approval', async ({ app }) => {
  // Naming the stage makes `reviewOf` do the parts of the people before, until the supervisor has
  // the review.
  const review = reviewOf(app, 'Tomasz Wilk', 'review');
  const [kpi, skills] = [kpiOf(review, ideas), ratedSkills(review.sheet)];
  // A function, because the value is compared before and after the save and must be read anew each
  // time.
  const corrected = () => remarksOn(review, kpi).corrected.get(periodOf(review, ideas));
  const value = app.front.getByLabel('Supervisor’s actual');
  // Clears the comments of the sample data, so that one stored by mistake would stand out at the
  // end.
  for (const { employeeCompetencyId } of skills) skillRemarks(review, employeeCompetencyId).primaryVisorComments = undefined;
  const before = corrected();
  await app.signIn('manager');
  await openReviewOf(app, 'APPROVE_SCORECARD_REVIEW', 'Tomasz Wilk');
  await openKpi(app, ideas);
  const shown = await value.inputValue();
  await value.fill('99');
  await button(app, 'Close').click();
  await openKpi(app, ideas);
  await expect(value).toHaveValue(shown);
  await app.front.getByLabel('Your comment').fill('As we said in June.');
  // Saving the comment must not carry the number along, neither the 99 that was given up nor the
  // unchanged value as a correction.
  await saveKpi(app);
  expect(remarksOn(review, kpi).supComments).toBe('As we said in June.');
  expect(corrected()).toBe(before);

  await tab(app, 'Competency').click();
  await app.front.locator('competency-comment textarea').first().fill('Lazy, and everybody says so.');
  // Looked up in the header of the page, as this is about leaving the review with a comment not
  // yet stored.
  await button(app, 'Back', app.front.locator('page-header')).click();
  await answerAlert(app, 'OK', 'Leave without saving');
  await button(app, /Tomasz Wilk/).click();
  await tab(app, 'Review').click();
  await button(app, 'Approve').click();
  await decide(app, 'Well done.');
  expect(review.stage).toBe('verification');
  // The comment that was left behind must not have travelled with the approval: every competency
  // is still without one.
  const comments = skills.map(({ employeeCompetencyId }) => skillRemarks(review, employeeCompetencyId).primaryVisorComments);
  expect(comments).toEqual(skills.map(() => undefined));
});

test('a self-review that was sent back is submitted again, also after a refusal', async ({ app }) => {
  const review = reviewOf(app, 'Maren Oduya');
  await app.signIn('manager');
  await app.openTodo('REJECT_SCORECARD_REVIEW');
  await expect(app.front.locator('sent-back-notice')).toContainText(/Astrid Nakamura.*say more about the summer/);
  await openKpi(app, 'Ideas tried with users');
  await app.front.getByLabel('Actuals of the team').selectOption('max');
  await expect(app.front.locator('team-actuals output')).toHaveText(/\d/);
  await button(app, 'Close').click();
  await openKpi(app, 'Company revenue against plan');
  // This KPI has nothing to save, so the file is stored as soon as it is attached. For a KPI that
  // can be saved, the first test shows the opposite.
  await expect(button(app, 'Save')).toHaveCount(0);
  await attach(app, 'Plan.pdf');
  await expect(app.front.getByText('Plan.pdf')).toBeVisible();
  expect(remarksOn(review, kpiOf(review, 'Company revenue against plan')).document?.docName).toBe('Plan.pdf');
  await button(app, 'Close').click();

  await tab(app, 'Review').click();
  await app.front.getByLabel('What are you proud of?').fill('The summer, after all.');
  await button(app, 'Save').click();
  // Asked repeatedly, since nothing on the page is awaited that tells when the answer has reached
  // the server.
  await expect.poll(() => review.answerSheets[0].answers.get(511)?.comments).toBe('The summer, after all.');
  await button(app, 'Send').click();
  await closingComment(app).fill('Once more.');
  await app.fault({ path: `${reviewPaths}/submitReviewComments`, times: 1, body: '{"success":false,"message":"No"}' });
  await button(app, 'Send').click();
  await told(app, 'Every KPI needs your comment');
  await expect(closingComment(app)).toHaveValue('Once more.');
  // With the list of tasks held up for half a minute, the card has to leave the hub without
  // waiting for that list.
  await app.fault({ path: '/epms/v1/mobileApp/allTasks', delay: 30_000 });
  await decide(app, 'Once more.');
  expect(review.stage).toBe('review');
  await expect(app.page.locator('task-card[data-type="REJECT_SCORECARD_REVIEW"]')).toHaveCount(0);
});

test('the server lets nobody read, change or move a review that is not theirs to', async ({ app }) => {
  const { world, address } = app.server;
  // Signs in by request, without a page, and returns a function that asks with that person's token
  // and gives back the status. A body makes the request a POST, its absence a GET.
  const as = async (name: string) => {
    const data = { username: world.who(name).username, password: 'secret' };
    const login = await app.page.request.post(`${address}/epms/login`, { data });
    const headers = { 'x-auth-token': login.headers()['x-auth-token'] };
    return async (path: string, data?: object) =>
      (
        await app.page.request.fetch(`${address}${reviewPaths}/${path}`, { headers, data, method: data ? 'POST' : 'GET' })
      ).status();
  };
  // The sign-ins do not depend on each other and run side by side; the results keep the order of
  // the names.
  const [owner, supervisor, verifier, colleague] = await Promise.all(
    ['Tomasz Wilk', 'Maren Oduya', 'Helena Brandt', 'Jonas Felber'].map(as),
  );
  const review = reviewOf(app, 'Tomasz Wilk');
  const { snapshotId, id } = review;
  const name = 'Customers who come back';
  const row = {
    kpiId: kpiOf(review, name).id,
    periodId: periodOf(review, name),
    score: 1,
    comments: 'Not mine',
    supComments: 'Mine',
  };
  // Three changes that are the supervisor's to make. The first is sent once more below by the
  // supervisor, to show that the requests as such are valid and the refusals due to the person.
  const changes: [string, object][] = [
    ['performanceReviewSaveScore', { snapshotId, mobileKpiScoreHolder: row }],
    ['approveOrDeclinePerformanceReview/approve/true', { snapshotId, comments: 'Fine' }],
    ['updateRating', { employeeCompetencyId: [...review.skills.keys()][0], rating: 5 }],
  ];
  for (const asker of [owner, verifier, colleague])
    for (const change of changes) expect(await asker(...change), change[0]).toBe(403);
  // The list of KPIs is refused to a colleague, whereas the review looked up by its thread is not
  // found at all.
  expect(await colleague(`performanceReviewGetApplicableKpiList/strategyId/1/snapshotId/${snapshotId}/periodKey/-1`)).toBe(403);
  expect(await colleague(`getPerformanceReviewInformation/threadId/${cardOf(app, review).threadId}`)).toBe(404);

  // Even the supervisor must not write into the employee's answers.
  const employeesAnswers = `submitPerformanceReviewComments/reviewHistoryId/${id}/feedbackId/${review.answerSheets[0].id}`;
  expect(await supervisor(employeesAnswers, { responseAnswer: [] })).toBe(403);
  const actual = kpiOf(review, name).actuals.get(row.periodId)!.value;
  // The row carries a comment for the employee and one for the supervisor. Of the two, just the
  // supervisor's own is stored; the score of 1 goes into `corrected` under its period, and the
  // employee's actual stays as it was.
  expect(await supervisor(...changes[0])).toBe(200);
  expect(remarksOn(review, kpiOf(review, name))).toMatchObject({
    supComments: 'Mine',
    corrected: new Map([[row.periodId, 1]]),
  });
  expect(remarksOn(review, kpiOf(review, name)).comments).toBeUndefined();
  expect(kpiOf(review, name).actuals.get(row.periodId)!.value).toBe(actual);
});

test('news of an acknowledged review opens it with nothing left to decide', async ({ app }) => {
  await app.signIn('manager');
  const card = app.page.locator('thread-card', { hasText: 'Kofi Mensah acknowledged' });
  await app.scrollTo(card);
  await card.locator('.tile').click();
  await tab(app, 'Review').click();
  await expect(app.front.locator('review-questions')).toContainText('Kofi Mensah answered');
  // The list has one entry, so “Next” has to be the sole button in the footer.
  await expect(app.front.locator('page-footer button')).toHaveText(['Next']);
});
