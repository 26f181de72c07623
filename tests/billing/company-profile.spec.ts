/*
 * Takes the company profile through filling in, a logo upload, a refused save and a save that
 * succeeds. The sandbox's stored profile is changed behind the page's back, so the final
 * comparison shows that typed fields win while untouched ones keep their newest stored value.
 */
import { sampleCompanyProfile } from '#sandbox/billing/company-profile.ts';
import { expect, test } from '../fixtures.ts';

/**
 * The type given here comes back at the end, where the stored logo must contain "data:image/png".
 */
const PICTURE = {
  name: 'logo.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
};

test('the profile is saved as typed, and a new logo changes nothing else', async ({ page, signIn, sandbox }) => {
  // An empty address is what brings up the reminder, so it is set before the page loads.
  sandbox.use(sampleCompanyProfile).companyAddress = '';
  await signIn('accounts');
  await page.goto('/billing');
  const reminder = page.getByText("Company Profile isn't filled in yet");
  await reminder.getByRole('button', { name: 'Company Profile' }).click();
  await page.getByLabel('Address').fill('12, Press Lane');
  await expect(reminder).toBeHidden();
  await page.getByLabel('IFSC Code').fill('hdfc0001');

  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Upload logo' }).click();
  await (await chooser).setFiles(PICTURE);
  await expect(page.getByRole('img', { name: 'Logo', exact: true })).toBeVisible();
  // The upload must neither drop unsaved text nor undo its capitals: "hdfc0001" was typed.
  await expect(page.getByLabel('IFSC Code')).toHaveValue('HDFC0001');

  const save = page.getByRole('button', { name: 'Save Company Profile' });
  await page.route('**/billing/company-profile', (route) => route.fulfill({ status: 400, json: { message: 'No' } }));
  await save.click();
  await expect(page.getByText('Could not save Company Profile')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.unroute('**/billing/company-profile');
  // Saved on another desk since this page was opened.
  sandbox.use(sampleCompanyProfile).bankAccountNumber = '900012345';
  // Begun after the refused save, so it can catch only the second one.
  const sent = page.waitForRequest((request) => request.method() === 'PUT');
  await save.click();
  await expect(page.getByRole('button', { name: 'Saved' })).toBeVisible();
  await expect(save).toBeVisible();

  // Keys that the page doesn't show come back too; the pictures never do.
  const { logoUrl: _, signatureUrl: __, ...texts } = sampleCompanyProfile();
  const written = {
    ...texts,
    companyAddress: '12, Press Lane',
    bankIfsc: 'HDFC0001',
    bankAccountNumber: '900012345',
  };
  // The whole body is compared, so a picture sent along would fail, and so would the account
  // number from before the other desk's change.
  expect((await sent).postDataJSON()).toEqual(written);
  expect(sandbox.use(sampleCompanyProfile)).toMatchObject({
    ...written,
    logoUrl: expect.stringContaining('data:image/png'),
  });
});
