/*
 * Runs one and the same test over a table of forms: the line first loses reads and answers, the
 * form is sent repeatedly, and in the end exactly one more record may stand in the sandbox. Each
 * entry of `WRITES` tells who opens which page, how the form is filled, which service paths read
 * and write, and how the records are counted. The loop at the end puts two route handlers before
 * the page, which share the `line` object; changing its flags mends or breaks the connection in
 * mid-test.
 */
import type { Locator, Page, Route } from '@playwright/test';
import { sampleBusinessRules } from '#sandbox/admin/business-rules.ts';
import { sampleOfferCodes } from '#sandbox/admin/offer-codes.ts';
import { sampleVendorRules } from '#sandbox/billing/bank-rules.ts';
import { sampleEstimates } from '#sandbox/billing/estimates.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { sampleQuestions } from '#sandbox/frame/support.ts';
import { sampleCertificates } from '#sandbox/marketing/certificates.ts';
import { complaintRecords } from '#sandbox/marketing/complaints.ts';
import { sampleOffers } from '#sandbox/marketing/offers.ts';
import { sampleBroadcasts } from '#sandbox/marketing/samples-of-broadcasts.ts';
import { sampleGreetings } from '#sandbox/marketing/samples-of-greetings.ts';
import { sampleAttendance } from '#sandbox/people/attendance-book.ts';
import { sampleTasks } from '#sandbox/people/tasks.ts';
import { sampleReadings } from '#sandbox/production/machine-readings.ts';
import { sampleMovements } from '#sandbox/production/sticker-stock.ts';
import type { Sandbox } from '#sandbox/sandbox.ts';
import { expect, test } from './fixtures.ts';

/**
 * Whatever a person makes is made once, also on a line that loses reads and answers: another row is all that the next form
 * needs.
 */
type Write = {
  /** Who signs in, and the address of the page. */
  user: string;
  at: string;
  /** Opens a form that stands only where its list has been read. The others are opened while that fails. */
  open?: (page: Page) => Promise<unknown>;
  /** Fills the form in. Gives one of its boxes, which tells whether it still holds what was typed. */
  fill: (page: Page) => Promise<Locator>;
  /**
   * A text is the button's exact name. A function finds it where a name alone isn't used, such as
   * the submit button of a dialog.
   */
  button: string | ((page: Page) => Locator);
  /** The service's paths: of what shows the records, and of what makes one. */
  read: string;
  /**
   * May be the same path as `read`: the handlers below tell the two apart by the method.
   */
  write: string;
  /**
   * Counts in the sandbox's own data and not on the page, where reads may fail. Called before and
   * after, it must differ by one.
   */
  count: (sandbox: Sandbox) => number;
};

const business = (sandbox: Sandbox) => sandbox.use(sampleBusiness);
const rowOf = (page: Page, text: string) => page.getByRole('row').filter({ hasText: text });
/**
 * Hands the box back, so that a `fill` can end with it and name it as the one to watch.
 */
const type = async (box: Locator, text: string) => {
  await box.fill(text);
  return box;
};
const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();

/**
 * The key becomes part of the test's title. An entry without `open` has to stand up to failed
 * reads from the very start; one with `open` gets working reads until its form is there.
 */
const WRITES: Record<string, Write> = {
  "a customer's payment": {
    user: 'accounts',
    at: '/orders',
    fill: async (page) => {
      await rowOf(page, 'QV-2149').getByRole('button', { name: 'Add Payment' }).click();
      await page.getByLabel('Payment Method').selectOption('CASH');
      return type(page.getByLabel('Amount'), '250');
    },
    button: 'Save Payment',
    read: '/orders/:id/payments',
    write: '/orders/:id/payments',
    // Payments lie inside their orders, so those of each order are put into one list to be
    // counted.
    count: (sandbox) => business(sandbox).orders.flatMap(({ payments }) => payments).length,
  },
  'a payment to a vendor': {
    user: 'accounts',
    at: '/billing',
    fill: async (page) => {
      await openTab(page, 'Purchases');
      // The Purchases tab has a second form with Vendor and Amount, so the boxes are looked up
      // within this one.
      const payment = page.getByRole('form', { name: 'Vendor Payment Out' });
      await payment.getByLabel('Vendor').selectOption('Octavo Envelopes');
      await payment.getByLabel('Account').selectOption('Current Account');
      return type(payment.getByLabel('Amount'), '700');
    },
    button: 'Record Payment',
    read: '/billing/creditors',
    write: '/accounts/vendor-payments',
    count: (sandbox) => business(sandbox).vendorPayments.length,
  },
  "a vendor's bill": {
    user: 'accounts',
    at: '/billing',
    fill: async (page) => {
      await openTab(page, 'Purchases');
      const bill = page.getByRole('form', { name: 'Add Purchase Bill' });
      await bill.getByLabel('Vendor').selectOption('Octavo Envelopes');
      await bill.getByLabel('Bill number').fill('B-7');
      return type(bill.getByLabel('Amount'), '500');
    },
    button: 'Add Bill',
    read: '/accounts/purchase-bills',
    write: '/accounts/purchase-bills',
    count: (sandbox) => business(sandbox).purchaseBills.length,
  },
  'a credit note': {
    user: 'accounts',
    at: '/accounts?tab=accounting',
    // The form comes with what has been read, so it is waited for before the reads begin to fail.
    open: (page) => page.getByRole('form', { name: 'Credit / Debit Note' }).waitFor(),
    fill: async (page) => {
      await page.getByLabel('Reason').fill('Torn sheets');
      return type(page.getByRole('form', { name: 'Credit / Debit Note' }).getByLabel('Taxable amount'), '100');
    },
    button: 'Issue Note',
    read: '/accounts/notes',
    write: '/accounts/notes',
    count: (sandbox) => business(sandbox).notes.length,
  },
  'a payment account': {
    user: 'admin',
    at: '/settings',
    fill: async (page) => {
      await page.getByRole('button', { name: 'Add Account' }).click();
      return type(page.getByLabel('Account Name'), 'Second till');
    },
    // Found by its type within the dialog, not by its words.
    button: (page) => page.getByRole('dialog').locator('[type=submit]'),
    read: '/accounts/payment-accounts',
    write: '/accounts/payment-accounts',
    count: (sandbox) => business(sandbox).paymentAccounts.length,
  },
  'an item offer code': {
    user: 'admin',
    at: '/settings',
    // The label is matched from its start, up to the star.
    fill: (page) => type(page.getByLabel(/^Code \*/), 'JUNE25'),
    button: 'Create Offer',
    read: '/erp-config/offer-codes',
    write: '/erp-config/offer-codes',
    count: (sandbox) => sandbox.use(sampleOfferCodes).length,
  },
  'a payment keyword': {
    user: 'accounts',
    at: '/bank-statement',
    fill: async (page) => {
      await openTab(page, 'Vendor Map');
      await page.getByLabel('Select vendor…').selectOption('Octavo Envelopes');
      return type(page.getByRole('form', { name: 'Add Keyword → Vendor Rule' }).getByLabel('Keyword'), 'Octavo');
    },
    button: 'Add Rule',
    read: '/bank-statement/vendor-keywords',
    write: '/bank-statement/vendor-keywords',
    count: (sandbox) => sandbox.use(sampleVendorRules).length,
  },
  'an estimate': {
    user: 'sales-agent',
    at: '/billing',
    fill: async (page) => {
      await page.getByRole('button', { name: 'Create Estimate' }).click();
      await page.getByRole('combobox', { name: 'Party Name' }).fill('Zaika Two');
      await page.getByPlaceholder('Search product / SKU…').fill('letter');
      await page.getByLabel('Product *').selectOption({ index: 1 });
      await page.getByLabel('Quantity').fill('1000');
      return type(page.getByLabel('Rate'), '1.25');
    },
    button: 'Save Estimate',
    read: '/billing/estimates',
    write: '/billing/estimates',
    count: (sandbox) => sandbox.use(sampleEstimates).length,
  },
  'a product': {
    user: 'accounts',
    at: '/cost-table',
    fill: async (page) => {
      await page.getByRole('button', { name: 'Add Product', exact: true }).click();
      await page.getByLabel('Product Category').selectOption('Letterheads');
      await page.getByLabel('Product Name').fill('Letterhead A5');
      await page.getByLabel('Size').fill('5.8x8.3');
      return type(page.getByRole('dialog').getByLabel('GSM'), '100');
    },
    button: 'Create Product',
    read: '/products',
    write: '/cost-table/products',
    count: (sandbox) => sandbox.use(sampleProducts).length,
  },
  'an employee': {
    user: 'accounts',
    at: '/hr',
    fill: async (page) => {
      await page.getByRole('button', { name: 'New Employee' }).click();
      await page.getByLabel('Full Name').fill('Asmita More');
      await page.getByLabel('Designation').selectOption('SELLER');
      // The record that follows writes it without the comma.
      return type(page.getByLabel('Base Salary (monthly)'), '18,000');
    },
    button: 'Save',
    read: '/hr/employees',
    write: '/hr/employees',
    count: (sandbox) => sandbox.use(sampleEmployees).length,
  },
  'a leave': {
    user: 'accounts',
    at: '/hr',
    // Two steps lead to this form: the employee is opened, and then the date box is waited for, as
    // it depends on the read of that one employee.
    open: async (page) => {
      await page.getByText('Gurpreet Singh').click();
      await page.getByLabel('Date', { exact: true }).waitFor();
    },
    fill: (page) => type(page.getByLabel('Date', { exact: true }), '04012027'),
    // Where sections lie inside one another, the outer one has the heading's text too. The last
    // match in the document's order is then the inner one, whose Add button is meant.
    button: (page) => page.locator('section', { hasText: 'Leave Ledger' }).last().getByRole('button', { name: 'Add' }),
    read: '/hr/employees/:id',
    write: '/hr/employees/:id/leaves',
    // An employee may have no list of entries at all, and then counts as none.
    count: (sandbox) => sandbox.use(sampleEmployees).flatMap(({ leaveEntries }) => leaveEntries ?? []).length,
  },
  'a holiday': {
    user: 'accounts',
    at: '/attendance',
    fill: async (page) => {
      await page.getByRole('tab', { name: /Holidays/ }).click();
      await page.getByLabel('Date', { exact: true }).fill('04032027');
      return type(page.getByLabel('Label', { exact: true }), 'Holi');
    },
    button: 'Add',
    read: '/attendance/holidays',
    write: '/attendance/holidays',
    count: (sandbox) => sandbox.use(sampleAttendance).holidays.length,
  },
  'a task': {
    user: 'admin',
    at: '/tasks',
    fill: (page) => type(page.getByPlaceholder('Task title'), 'Buy brown tape'),
    button: 'Create task',
    read: '/tasks',
    write: '/tasks',
    count: (sandbox) => sandbox.use(sampleTasks).length,
  },
  'a lead': {
    user: 'sales-agent',
    at: '/crm',
    // What is lost here is the check for duplicates and not the read of a list.
    fill: async (page) => {
      await page.getByRole('button', { name: 'Add Lead' }).click();
      await page.getByLabel('Name *').fill('Nobody twice');
      return type(page.getByLabel('Phone *'), '9700018888');
    },
    button: 'Add lead',
    read: '/crm/leads/duplicate-check',
    write: '/crm/leads',
    count: (sandbox) => business(sandbox).leads.length,
  },
  "a lead's note": {
    user: 'sales-agent',
    at: '/crm',
    // The lead is opened by its phone number in the row, and the note's box is waited for while
    // reads still work.
    open: async (page) => {
      await rowOf(page, 'Suresh Pillai').getByText('9700010005').click();
      await page.getByLabel('Add note').waitFor();
    },
    fill: (page) => type(page.getByLabel('Add note'), 'Wants a sample'),
    button: 'Add',
    read: '/crm/leads/:id',
    write: '/crm/leads/:id/note',
    count: (sandbox) => business(sandbox).leads.flatMap(({ activities }) => activities).length,
  },
  'a call to somebody who is no lead': {
    user: 'admin',
    at: '/crm/not-contacted',
    // The contact is searched for first, and its Log button opens the form.
    open: async (page) => {
      await page.getByRole('searchbox', { name: 'Search contacts' }).fill('QADIR');
      await page.keyboard.press('Enter');
      await rowOf(page, '9900000008').getByRole('button', { name: 'Log' }).click();
    },
    // No plain save button is pressed for this one: the outcome of the call, Busy, is what sends
    // the form.
    fill: (page) => type(page.getByLabel('Call notes'), 'Back at six'),
    button: 'Busy',
    read: '/call-compliance/not-contacted',
    write: '/call-compliance/contacts/:id/call',
    count: (sandbox) => business(sandbox).salesCalls.length,
  },
  'a ticket': {
    user: 'sales-agent',
    at: '/complaints/new',
    fill: async (page) => {
      await page.getByLabel('Customer', { exact: true }).fill('Nobody Prints');
      await page.getByRole('button', { name: "Can't find them? Add as a new customer" }).click();
      await page.getByLabel('Subject').fill('Late');
      return type(page.getByLabel('Description'), 'The cards, two days.');
    },
    button: 'Create Ticket',
    read: '/complaints',
    write: '/complaints',
    // `tickets` can be missing, which counts as 0, so the first one made still raises the count by
    // one.
    count: (sandbox) => sandbox.use(complaintRecords).tickets?.length ?? 0,
  },
  'a reply to a ticket': {
    user: 'sales-agent',
    at: '/complaints/complaint-5',
    open: (page) => page.getByLabel('Note or reply').waitFor(),
    fill: (page) => type(page.getByLabel('Note or reply'), 'We print it again.'),
    button: 'Send',
    read: '/complaints/:id',
    write: '/complaints/:id/comments',
    count: (sandbox) => sandbox.use(complaintRecords).tickets?.flatMap(({ comments }) => comments).length ?? 0,
  },
  'a campaign': {
    user: 'admin',
    at: '/marketing',
    open: (page) => page.getByLabel('Campaign name').waitFor(),
    fill: (page) => type(page.getByLabel('Campaign name'), 'New shops'),
    button: 'Save Campaign',
    read: '/marketing/campaigns',
    write: '/marketing/campaigns',
    count: (sandbox) => sandbox.use(sampleBroadcasts).campaigns.length,
  },
  'an offer': {
    user: 'admin',
    at: '/offers',
    fill: async (page) => {
      await page.getByLabel('Products').selectOption({ label: 'Visiting Card (VC3.5X2-300GSM-SS)' });
      await page.getByLabel('Discount ₹').fill('50');
      await page.getByLabel('Offer Code').fill('may50');
      return type(page.getByLabel('Offer Text'), '₹50 off cards');
    },
    button: 'Create Offer',
    read: '/offers',
    write: '/offers',
    count: (sandbox) => sandbox.use(sampleOffers).length,
  },
  'a festival': {
    user: 'admin',
    at: '/events',
    fill: async (page) => {
      await openTab(page, 'Festivals');
      await page.getByRole('button', { name: 'Add festival' }).click();
      await page.getByLabel('Festival name').fill('Holi');
      return type(page.getByLabel('Date', { exact: true }), '04032027');
    },
    // The form has the same name as the button that opened it, so the submit button is looked up
    // inside the form.
    button: (page) => page.getByRole('form', { name: 'Add festival' }).locator('[type=submit]'),
    read: '/events/festivals',
    write: '/events/festivals',
    count: (sandbox) => sandbox.use(sampleGreetings).festivals.length,
  },
  'a certificate template': {
    user: 'admin',
    at: '/certificate-generator',
    fill: async (page) => {
      await page.getByRole('button', { name: 'New Certificate Template' }).click();
      await page.getByRole('button', { name: 'Add field' }).click();
      // The wait for the chooser starts before the click that opens it.
      const chooser = page.waitForEvent('filechooser');
      await page.getByRole('button', { name: 'Choose template image' }).click();
      await (await chooser).setFiles('public/quenvale-icon.png');
      return type(page.getByLabel('Template name'), 'Medal');
    },
    button: 'Save & Continue',
    read: '/certificate-generator/templates',
    write: '/certificate-generator/templates',
    count: (sandbox) => sandbox.use(sampleCertificates).templates.length,
  },
  'a print sheet': {
    user: 'production',
    at: '/production?tab=sheets',
    fill: async (page) => {
      await page.getByRole('button', { name: '+ New Sheet' }).click();
      await page.getByLabel('GSM').fill('300');
      await page.getByLabel('Quantity').fill('600');
      return type(page.getByLabel('Size (WxH inches)'), '7x4');
    },
    button: 'Create Sheet',
    read: '/production/sheets',
    write: '/production/sheets',
    count: (sandbox) => business(sandbox).sheets.length,
  },
  'job work': {
    user: 'production',
    at: '/production?tab=clubbing',
    // Narrowed by order number and by product, so that a single row is left.
    open: (page) =>
      rowOf(page, 'QV-2127').filter({ hasText: 'Visiting Card' }).getByRole('button', { name: 'Send →' }).click(),
    fill: async (page) => {
      await page.getByLabel('Vendor *').selectOption('Om Offset');
      return type(page.getByLabel('Description'), 'Gold foil');
    },
    // The button in the row has the same name, so this one is taken from the dialog.
    button: (page) => page.getByRole('dialog').getByRole('button', { name: 'Send →' }),
    read: '/production/clubbing/orders',
    write: '/production/clubbing/jobworks',
    // Job work lies two levels down, in the items of the orders.
    count: (sandbox) =>
      business(sandbox).orders.flatMap(({ items }) => items.flatMap(({ jobWorks }) => jobWorks)).length,
  },
  'a machine reading': {
    user: 'accounts',
    at: '/machine-readings',
    fill: (page) => type(page.getByLabel('Meter Reading'), '180000'),
    button: 'Add Reading',
    read: '/machine-readings',
    write: '/machine-readings',
    count: (sandbox) => sandbox.use(sampleReadings).length,
  },
  'a movement of the sticker stock': {
    user: 'production',
    at: '/paper-inventory',
    fill: async (page) => {
      await openTab(page, 'In-House Stock');
      return type(page.getByLabel('Sheets to Add'), '40');
    },
    button: 'Add to Stock',
    read: '/paper-inventory/inhouse-sticker/transactions',
    write: '/paper-inventory/inhouse-sticker/add',
    count: (sandbox) => sandbox.use(sampleMovements).length,
  },
  'a parcel': {
    user: 'sales-agent',
    at: '/parcel-booking',
    fill: async (page) => {
      await page.getByLabel('Full Name *', { exact: true }).fill('sharma');
      await page.getByRole('option', { name: '9820012345 • 4, Station Road • Mumbai' }).click();
      await page.getByLabel('Product', { exact: true }).fill('kit');
      await page.keyboard.press('Enter');
      return type(page.getByLabel('Notes'), 'Mind the corners');
    },
    button: 'Book Parcel',
    read: '/orders',
    write: '/orders',
    // A parcel is written to `/orders` and is counted as one order more.
    count: (sandbox) => business(sandbox).orders.length,
  },
  'a record of the database': {
    user: 'admin',
    at: '/admin/database',
    // Reads have to work for these two presses: the table is chosen first, and the dialog for a
    // new record opens from it.
    open: async (page) => {
      await page.getByRole('button', { name: /^Vendors/ }).click();
      await page.getByRole('button', { name: 'Add Record' }).click();
    },
    fill: (page) => type(page.getByRole('dialog').getByLabel('name', { exact: true }), 'Om Offset'),
    button: 'Save Record',
    read: '/admin/db/table/vendor',
    write: '/admin/db/table/vendor',
    count: (sandbox) => business(sandbox).vendors.length,
  },
  'a business rule': {
    user: 'admin',
    at: '/business-rules',
    // Four boxes are filled, and the last of them stands for the form when the test looks whether
    // the text is kept.
    fill: async (page) => {
      await page.getByRole('button', { name: 'Add Rule' }).click();
      await page.getByLabel('Rule Code').fill('DISPATCH-016');
      await page.getByLabel('Rule Title').fill('One parcel, one label');
      await page.getByLabel(/^Description/).fill('No parcel leaves without its own label.');
      return type(page.getByLabel(/^Example/), 'Two boxes, two labels.');
    },
    button: (page) => page.getByRole('dialog').locator('[type=submit]'),
    read: '/business-rules',
    write: '/business-rules',
    count: (sandbox) => sandbox.use(sampleBusinessRules).length,
  },
  'a question to the platform': {
    user: 'accounts',
    at: '/help?new=1',
    // The address already asks for a new question, so no button is pressed to open the form.
    fill: async (page) => {
      await page.getByLabel('Subject').fill('Where is the GST report?');
      return type(page.getByLabel('Details'), 'For April.');
    },
    button: 'Send question',
    read: '/support/tickets',
    write: '/support/tickets',
    count: (sandbox) => sandbox.use(sampleQuestions).length,
  },
};

/**
 * Parts of the address that aren't named, such as the port and the query, match anything. `:id`
 * stands for one step of the path, and `/orders` doesn't catch `/orders/7/payments`.
 */
const servicePath = (pathname: string) => new URLPattern({ hostname: '127.0.0.1', pathname });
/**
 * Anything but a GET counts as a write.
 */
const isRead = (route: Route) => route.request().method() === 'GET';

for (const [name, { user, at, open, fill, button, read, write, count }] of Object.entries(WRITES)) {
  test(`${name} is made once, whatever the line loses`, async ({ page, signIn, sandbox, loseAnswer }) => {
    // Both handlers look at this object on each request, so setting a flag takes effect at once.
    // Forms with an `open` start with working reads.
    const line = { losesReads: !open, losesAnswers: true };
    await page.route(servicePath(read), (route) =>
      isRead(route) && line.losesReads ? route.abort() : route.fallback(),
    );
    // Registered last, so Playwright asks it first where both patterns match. `fallback` hands the
    // request to the handler above, which is how a read on a shared path can still be aborted.
    await page.route(servicePath(write), (route) => {
      if (isRead(route) || !line.losesAnswers) return route.fallback();
      // From the first lost answer on, reads fail too, so the page can't find out by reading
      // whether its record was made.
      line.losesReads = true;
      return loseAnswer(route);
    });
    await signIn(user);
    await page.goto(at);
    await open?.(page);
    // The form is open by now. For an entry without `open` this changes nothing.
    line.losesReads = true;
    const box = await fill(page);
    // `evaluateAll` doesn't wait and gives an empty list once the box is gone. That way a form
    // that closes counts as changed, as does one that is emptied.
    const texts = () => box.evaluateAll((boxes) => boxes.map((one) => (one as HTMLInputElement).value));
    const typed = await texts();
    // Taken before the first press, as that one may already make the record.
    const before = count(sandbox);
    const message = page.getByRole('alertdialog');
    // `isVisible` answers at once, so this does nothing where no dialog is open.
    const closeMessage = async () => {
      // Where only the person can tell whose it is, it is the own one.
      if (await message.isVisible()) await message.getByRole('button', { name: /^(OK|Yes)$/ }).click();
    };
    const send = typeof button === 'string' ? page.getByRole('button', { name: button, exact: true }) : button(page);
    // One press that must not end well: the page tells why, keeps what was typed, and lets the
    // button be pressed again.
    const tryInVain = async (told: RegExp) => {
      // By a key: what a notice has just moved takes no click for a moment.
      await send.press('Enter');
      await expect(page.getByText(told).first()).toBeVisible();
      await closeMessage();
      expect(await texts()).toEqual(typed);
      // It may still be reading what stands there by now.
      await expect(send).toBeEnabled();
    };

    // Nothing is sent before it is known what stands there. A form that was opened with its list may know.
    await tryInVain(/nothing was sent|may have been saved all the same/i);
    // The count tells which of the two happened. If nothing was sent, the reads are mended, so
    // that the next press gets as far as writing; its answer is lost, and the handler stops the
    // reads again. If the first press already wrote the record, this step is left out.
    if (count(sandbox) === before) {
      line.losesReads = false;
      await tryInVain(/may have been saved all the same/);
    }
    // The record stands, though the page has only been able to say that it may.
    expect(count(sandbox)).toBe(before + 1);

    // With the line mended, the same form is sent once more. The page has to find the record it
    // made and must not add a second one.
    Object.assign(line, { losesReads: false, losesAnswers: false });
    await send.press('Enter');
    // A question can come up at any moment of this, so each round closes it before it looks
    // whether the box has changed or gone.
    await expect(async () => {
      await closeMessage();
      expect(await texts()).not.toEqual(typed);
    }).toPass({ timeout: 10_000 });
    // The same number as before the last press: with 5 records at the start it is 6 after the lost
    // answer and 6 now.
    expect(count(sandbox)).toBe(before + 1);
  });
}
