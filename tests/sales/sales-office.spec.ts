/*
 * Drives the sales office screens in a browser: the quizzes, the scoring of calls, the imported
 * call statements with their agent tags, and the app usage report. The tests look at what remains
 * when a step fails, and replace single answers of the service by a refusal, an error or a loss,
 * lifting the route before the retry. Changes by a colleague come from a second browser context or
 * straight from the sandbox's records. In those cases the page must first have loaded the old
 * state, or there would be no conflict to find.
 */
import { sampleImports } from '#sandbox/sales/compliance-imports.ts';
import { sampleUser } from '#sandbox/users.ts';
import { expect, test } from '../fixtures.ts';

/**
 * The service runs on another port than the page, so the browser hands over a made-up answer only
 * with this header. Without it the page would see a failed request and not the message.
 */
const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };
/**
 * Positions of the right options, counted from 0, one for each question: the second option for
 * question 1, the first for question 2.
 */
const RIGHT_ANSWERS = [1, 0, 1, 0, 1];

test('a quiz counts only in one faultless run, and only once the service has it', async ({
  page,
  signIn,
  loseAnswer,
}) => {
  const sent: unknown[] = [];
  // Notes the body when the request leaves, so tries that are refused or lose their answer are
  // counted too.
  page.on('request', (request) => request.url().endsWith('/complete') && sent.push(request.postDataJSON()));
  await signIn('sales-agent');
  await page.goto('/sales-learning');
  await page.getByRole('button', { name: 'Discover the need' }).click();
  await page.getByRole('button', { name: 'Start Quiz →' }).click();
  const option = (index: number) => page.locator('section button').nth(index);
  // Waits for the question's number before choosing, so a click can't land on the question before.
  // After the fifth there is no next one, and finishing is left to the caller.
  const answerAll = async (answers: number[]) => {
    for (const [index, answer] of answers.entries()) {
      await expect(page.getByText(`Question ${index + 1} of 5`)).toBeVisible();
      await option(answer).click();
      // The next question's answers come where that button stands: the second half chooses none.
      if (index < 4) await page.getByRole('button', { name: 'Next Question →' }).dblclick();
    }
  };

  // Four right answers and a wrong last one, 0 in place of 1. Even so late a mistake must send
  // nothing and lead back to question 1.
  await answerAll([...RIGHT_ANSWERS.slice(0, 4), 0]);
  await expect(page.getByRole('status').filter({ hasText: 'Wrong! Restarting from Q1...' })).toBeVisible();
  await page.getByRole('button', { name: 'Restart from Q1' }).click();
  await expect(page.getByText('Question 1 of 5')).toBeVisible();
  expect(sent).toEqual([]);

  await answerAll(RIGHT_ANSWERS);
  await page.route('**/complete', (route) =>
    route.fulfill({ status: 503, json: { message: 'Come back later.' }, headers: ANY_ORIGIN }),
  );
  const finish = page.getByRole('button', { name: 'Finish Quiz ✓' });
  await finish.click();
  // A faultless run isn't enough while the service refuses it. Finish stays within reach, so the
  // answers needn't be given again.
  await expect(page.getByRole('alertdialog')).toContainText('Come back later.');
  await page.keyboard.press('Enter');

  await page.unroute('**/complete');
  // This time the service gets the answers and its reply is lost. The page still has to arrive at
  // the passed quiz.
  await page.route('**/complete', loseAnswer);
  await finish.click();
  await expect(page.getByRole('heading', { name: 'Quiz Passed!' })).toBeVisible();
  expect(sent.at(-1)).toEqual({ answers: RIGHT_ANSWERS, totalQuestions: 5 });
  await expect(page.getByText('All 5 correct! +25 points earned.')).toBeVisible();
  await page.getByRole('button', { name: 'Next Topic →' }).click();
  await expect(page.getByText('2 / 4 complete · 50%')).toBeVisible();

  // Once more earns nothing, and the sidebar leads out of a quiz.
  await page.unroute('**/complete');
  await page.getByRole('button', { name: 'Discover the need' }).click();
  await page.getByRole('button', { name: 'Start Quiz →' }).click();
  await answerAll(RIGHT_ANSWERS);
  await finish.click();
  // Exact, because the text with the 25 points begins with the same words and would match as well.
  await expect(page.getByText('All 5 correct!', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Retake Quiz' }).click();
  await page.getByRole('link', { name: 'Sales Academy' }).click();
  // The quiz was started again but nothing is chosen yet, so the link leads out without a
  // question.
  await expect(page.getByText('2 / 4 complete · 50%')).toBeVisible();
});

test.describe('on a tablet', () => {
  test.use({ hasTouch: true, isMobile: true });

  test('a begun quiz is left only after a question, by Back for its topics', async ({ page, signIn }) => {
    await signIn('sales-agent');
    await page.goto('/crm');
    await page.getByRole('button', { name: 'Sales & CRM' }).click();
    await page.getByRole('link', { name: 'Sales Academy' }).click();
    const topic = page.getByRole('button', { name: 'Discover the need' });
    const begin = async () => {
      await topic.click();
      await page.getByRole('button', { name: 'Start Quiz →' }).click();
    };
    // Goes back from inside the page, because `page.goBack` waits for a navigation, and here the
    // app may keep the user where they are.
    const back = () => page.evaluate(() => window.history.back());
    await begin();
    // Nothing has been answered, so this leaves at once. That the topic can be pressed again right
    // after shows that no question stood in the way.
    await back();
    await begin();
    await page.locator('section button').nth(1).click();
    const question = page.getByRole('alertdialog', { name: 'Leave without saving?' });
    // Kept as functions, so each way out is tried in its turn. After each refusal the answer
    // already given must still be on screen.
    for (const leave of [
      back,
      () => page.getByRole('button', { name: '← All Topics' }).click(),
      () => page.getByRole('link', { name: 'Sales Academy' }).click(),
      () => page.getByRole('link', { name: 'Orders' }).first().click(),
    ]) {
      await leave();
      await question.getByRole('button', { name: 'Keep editing' }).click();
      await expect(page.getByText('Correct! ✓')).toBeVisible();
    }
    // Back was refused once in the loop and has to work a second time, which it couldn't if the
    // first had used up the quiz's history entry.
    await back();
    await question.getByRole('button', { name: 'Leave quiz' }).click();
    await expect(topic).toBeFocused();
    // Leaving the quiz returns to the topics on the same address, not to the page visited before.
    await expect(page).toHaveURL('/sales-learning');
  });
});

test('a scored call is shown although it could not be saved, and a failed transcription leaves the text', async ({
  page,
  signIn,
  loseAnswer,
}) => {
  await signIn('sales-agent');
  await page.goto('/call-analysis');
  await page
    .locator('input[type=file]')
    .setInputFiles({ name: 'call.mp3', mimeType: 'audio/mpeg', buffer: Buffer.from('sound') });
  const transcript = page.getByRole('textbox', { name: 'Transcript' });
  await transcript.pressSequentially('Agent: Hello');
  // Without a status the answer counts as 200, so the page must tell the failure from the body.
  await page.route('**/transcribe', (route) => route.fulfill({ json: { message: 'x' }, headers: ANY_ORIGIN }));
  await page.getByRole('button', { name: 'AI Transcribe' }).click();
  const message = page.getByRole('alertdialog');
  await expect(message).toContainText('Transcription failed: x');
  await page.keyboard.press('Enter');
  await page.unroute('**/transcribe');
  await page.getByRole('button', { name: 'AI Transcribe' }).click();
  // Transcribing would now succeed, but there is typed text to lose, so the page asks first.
  // Cancel must leave that text alone.
  await expect(message).toContainText('Replace the transcript?');
  await message.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByTitle('Press to edit')).toContainText('Hello');

  await page.getByLabel('Customer').fill('Aarti');
  // The page and the service share the path "/call-analysis", and the port alone tells them apart.
  const refuse = (url: URL) => url.pathname === '/call-analysis' && url.port !== new URL(page.url()).port;
  await page.route(refuse, (route) =>
    route.request().method() === 'POST'
      ? route.fulfill({ status: 500, json: { message: 'The disk is full.' }, headers: ANY_ORIGIN })
      : route.fallback(),
  );
  await page.getByRole('button', { name: 'Analyse & Save' }).click();
  const score = page.getByRole('region', { name: 'Score' });
  await expect(score.getByRole('alert')).toContainText("This call wasn't saved. The disk is full.");
  await page.unroute(refuse);
  await score.getByRole('button', { name: 'Save again' }).click();
  await expect(score.getByRole('alert')).toBeHidden();

  // It arrives, though no answer comes: the saved calls tell.
  await page.getByLabel('Customer').fill('Jaya');
  await page.route(refuse, loseAnswer);
  await page.getByRole('button', { name: 'Analyse & Save' }).click();
  // The button becomes usable again when the run is over. Looking for the alert before that would
  // prove nothing.
  await expect(page.getByRole('button', { name: 'Analyse & Save' })).toBeEnabled();
  await expect(score.getByRole('alert')).toBeHidden();
  await page.unroute(refuse);

  // While those can't be read nobody can tell, and the same call isn't scored and saved once more.
  await page.getByLabel('Customer').fill('Meera');
  let isDown = false;
  // Reads pass until the call is sent. The flag is set before the answer is lost, so the read that
  // could tell whether the call was saved already fails.
  await page.route(refuse, (route) => {
    if (route.request().method() === 'GET') return isDown ? route.abort() : route.fallback();
    isDown = true;
    return loseAnswer(route);
  });
  await page.getByRole('button', { name: 'Analyse & Save' }).click();
  const doubt = score.getByText('this call may have been saved or not');
  await expect(doubt).toBeVisible();
  await page.unroute(refuse);
  await page.getByRole('button', { name: 'Analyse & Save' }).click();
  await expect(doubt).toBeHidden();
  await page.getByRole('link', { name: 'History' }).click();
  await expect(page.getByRole('row').filter({ hasText: 'Aarti' }).first()).toContainText('Ritu Sharma');
  // Analyse was pressed twice for this customer, the first time with an unknown outcome, and one
  // row is all there may be.
  await expect(page.getByRole('row').filter({ hasText: 'Meera' })).toHaveCount(1);
});

test('a statement goes to its agent by a press alone, and typed tags outlive it', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/call-compliance');
  await page.getByRole('tab', { name: 'Agent Tag Mapping' }).click();
  // Typed but not saved. Assigning the statement on the other tab must not wipe it.
  await page.getByLabel('AiSensy tag of Ritu Sharma').fill('Ritu S');
  await page.getByRole('tab', { name: 'Call Log Imports' }).click();

  const row = page.getByRole('row').filter({ hasText: 'unknown-sim.pdf' });
  // Moving through the list with the keyboard isn't a choice yet: after Escape the statement must
  // still have no agent.
  await row.getByRole('combobox').press('ArrowDown');
  await page.keyboard.press('Escape');
  await expect(row.getByRole('combobox')).toHaveValue('');
  await row.getByRole('combobox').selectOption('Ritu Sharma');
  await expect(page.getByText('Assigned to Ritu Sharma — 0 calls imported. 42 were already present')).toBeVisible();
  await expect(row).toContainText('Ritu Sharma');
  await page.getByRole('tab', { name: 'Agent Tag Mapping' }).click();
  await expect(page.getByLabel('AiSensy tag of Ritu Sharma')).toHaveValue('Ritu S');
});

test('a tag and a statement that a colleague has changed meanwhile are left as they are', async ({
  page,
  browser,
  signIn,
}) => {
  await signIn('admin');
  await page.goto('/call-compliance');
  const statement = page.getByRole('row').filter({ hasText: 'unknown-sim.pdf' });
  // The page must have read the statement without an agent before the colleague assigns one.
  await expect(statement).toBeVisible();
  // A context of its own keeps the colleague's session apart from the first page, while both work
  // on the same records.
  const context = await browser.newContext();
  await signIn('admin', context);
  const other = await context.newPage();
  await other.goto('/call-compliance');
  await other.getByRole('row').filter({ hasText: 'unknown-sim.pdf' }).getByRole('combobox').selectOption('Ritu Sharma');
  await expect(other.getByText('Assigned to Ritu Sharma')).toBeVisible();
  await other.getByRole('tab', { name: 'Agent Tag Mapping' }).click();
  await other.getByLabel('AiSensy tag of Ritu Sharma').fill('Ritu S');
  await other.keyboard.press('Enter');
  // Closing the context earlier could break off the saving of the tag.
  await expect(other.getByRole('button', { name: 'Saving…' })).toHaveCount(0);
  await context.close();

  await page.clock.setFixedTime(Date.now() + 20_000);
  await statement.getByRole('combobox').selectOption('Soreli Varnay');
  // The page compares the agent it last saw with the one stored now, and refuses the change when
  // they differ.
  await expect(page.getByRole('alertdialog')).toContainText('agent was empty, is Ritu Sharma now');
  await page.keyboard.press('Enter');
  await expect(statement).toContainText('Ritu Sharma');

  // Nothing is typed, so "Save" puts nothing back.
  await page.getByRole('tab', { name: 'Agent Tag Mapping' }).click();
  const tag = page.getByLabel('AiSensy tag of Ritu Sharma');
  await page.getByRole('row').filter({ has: tag }).getByRole('button', { name: 'Save' }).click();
  // The field was left untouched, so the press must not write the old empty tag over the
  // colleague's, and the stored one shows up.
  await expect(tag).toHaveValue('Ritu S');
});

test("an agent's tag takes the place of a colleague's only after a question", async ({ page, signIn, sandbox }) => {
  await signIn('admin');
  await page.goto('/call-compliance');
  await page.getByRole('tab', { name: 'Agent Tag Mapping' }).click();
  const tag = page.getByLabel('AiSensy tag of Ritu Sharma');
  // Waits until the empty tag has been read. If the record were changed before that, the page
  // would know the new value and have no reason to ask.
  await expect(tag).toHaveValue('');
  const { tags } = sandbox.use(sampleImports);
  const { id } = sampleUser('ritu');
  // Written straight into the service's records, so the open page hears nothing of it.
  tags.set(id, 'Ritu S');
  const question = page.getByRole('alertdialog', { name: 'Changed meanwhile' });
  await tag.fill('Sharma');
  await tag.press('Enter');
  await expect(question).toContainText('Somebody has set the tag of Ritu Sharma to "Ritu S" since you saw it.');
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(tag).toHaveValue('Ritu S');
  expect(tags.get(id)).toBe('Ritu S');

  // What stands there has been seen by now.
  await tag.fill('Sharma');
  await tag.press('Enter');
  // Saving runs on after the key press, hence the poll. No question comes this time, because
  // Cancel had brought the stored tag into view.
  await expect.poll(() => tags.get(id)).toBe('Sharma');
  await expect(question).toBeHidden();
});

test('only the chosen day is shown, and a failed refresh leaves it', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/app-usage#not-set-up');
  await expect(page.getByRole('heading', { name: /Not set up yet/ })).toBeInViewport();
  const row = page.getByRole('row').filter({ hasText: 'Gurpreet Singh' });
  await expect(row).toContainText('1h 22m');
  await row.getByRole('switch').click();
  await expect(row.getByRole('switch')).not.toBeChecked();
  // The switch sits in a row that can be opened, and pressing it must not open the row as well.
  await expect(row.getByRole('button')).toHaveAttribute('aria-expanded', 'false');

  // The trailing stars take in the query string, so the report is caught whichever day it asks
  // for.
  await page.route('**/app-usage/report**', (route) => route.fulfill({ status: 500, json: {}, headers: ANY_ORIGIN }));
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect(page.getByRole('alert').filter({ hasText: "Couldn't load this right now." })).toBeVisible();
  // The figures of the last good load stay beside the error and aren't cleared.
  await expect(row).toContainText('1h 22m');
});
