/*
 * Checks the dialog that readies a new phone for the auto dialer: first the missing permissions,
 * then a guide shown once, and later only what is missing again. The tests set the sample phone's
 * permissions, brand and failures, then load the page or return to the app to have it check anew.
 */
import { expect, test } from '../phone.ts';

test.use({ viewport: { width: 390, height: 844 }, isNewPhone: true });

test('asks for what is missing, then once shows how to keep the dialer running', async ({ page, phone }) => {
  // Three gaps that are closed in three ways: the call log by a request, the overlay by a trip out
  // of the app, and the battery in the guide that follows.
  Object.assign(phone.permissions, { callLog: false, overlay: false, batteryUnrestricted: false });
  phone.brand = 'Redmi';
  await page.goto('/login');
  const setup = page.getByRole('dialog');
  const item = (name: string) => setup.getByRole('listitem').filter({ hasText: name });
  await expect(setup).toHaveAccessibleName('Permissions needed for the auto dialer');
  await expect(item('Call log')).toContainText('Missing');
  await expect(item('Make phone calls')).toContainText('Allowed');

  await setup.getByRole('button', { name: 'Allow permissions' }).click();
  await expect(item('Call log')).toContainText('Allowed');
  // The button goes although the overlay is still missing, because that one has a button of its
  // own.
  await expect(setup.getByRole('button', { name: 'Allow permissions' })).toBeHidden();

  await setup.getByRole('button', { name: 'Allow display over other apps' }).click();
  await phone.leaveApp();
  await phone.returnToApp();
  await expect(setup).toHaveAccessibleName('One-time setup: keep the dialer running');
  await expect(setup).toContainText('Autostart — Xiaomi / Redmi / POCO');
  await expect(setup).toContainText('Not yet');
  await setup.getByRole('button', { name: 'Allow background running' }).click();
  await phone.returnToApp();
  await expect(setup).not.toContainText('Not yet');
  await setup.getByRole('button', { name: 'Done' }).click();
  await expect(setup).toBeHidden();

  // The guide is over, but a permission that is taken back counts again, and "Not now" holds until the next start.
  phone.permissions.notifications = false;
  await page.reload();
  await setup.getByRole('button', { name: 'Not now' }).click();
  await phone.returnToApp();
  await expect(setup).toBeHidden();
  await page.reload();
  await expect(setup).toBeVisible();
});

test('a check or request that fails says why and can be tried again', async ({ page, phone }) => {
  phone.failing.set('checkPermissions', 'the phone is busy');
  await page.goto('/login');
  const setup = page.getByRole('dialog', { name: 'Auto dialer check failed' });
  await expect(setup.getByRole('alert')).toHaveText('Could not check dialer permissions: the phone is busy');

  phone.failing.clear();
  // With this taken away, the second check finds something to ask for; otherwise there would be no
  // button for the failing request below.
  phone.permissions.callPhone = false;
  await setup.getByRole('button', { name: 'Try again' }).click();
  phone.failing.set('requestPermissions', 'no answer');
  await page.getByRole('button', { name: 'Allow permissions' }).click();
  await expect(setup.getByRole('alert')).toHaveText('Permission request failed: no answer');
});

test('a check from before the permissions were allowed tells nothing any more', async ({ page, phone }) => {
  phone.permissions.callLog = false;
  await page.goto('/login');
  const allow = page.getByRole('button', { name: 'Allow permissions' });
  await expect(allow).toBeVisible();

  const { promise: isAllowed, resolve } = Promise.withResolvers<void>();
  // The replacement below still needs the phone's own method, bound so that it keeps working on
  // the phone.
  const answer = phone.answer.bind(phone);
  phone.answer = async (method, options) => {
    // The answer is worked out first and held back afterwards, so it still says that the call log
    // is missing when it is handed over. Waiting before asking would give a fresh answer and prove
    // nothing.
    const answered = await answer(method, options);
    if (method === 'checkPermissions') await isAllowed;
    return answered;
  };
  // Starts the check that gets stuck; the permission is granted while its answer is under way.
  await phone.returnToApp();
  await allow.click();
  await expect(allow).toBeHidden();
  resolve();
  // The button is hidden already, so looking at once would pass before the late answer had any
  // effect. The pause gives it time to do harm.
  await page.waitForTimeout(300);
  await expect(allow).toBeHidden();
});
