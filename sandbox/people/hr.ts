/*
 * Serves the personnel records: employees with their photos, duties and leaves, the owner's
 * approval for payroll, salaries, terms, incentive plans and the signing of agreements. The
 * handlers work directly on the stored objects, so a change made through one route is seen by the
 * next, and by the salary that monthPay works out. Agreements tie a token to an employee and to
 * the terms as they stood when the link was made: sending creates the entry, and accepting
 * completes it and copies the result to the employee. Uploaded files go through keep, which hands
 * back the address under which they are served again.
 */
import { randomUUID } from 'node:crypto';
import { indiaToday } from '#app/foundation/text/dates.ts';
import type { TermsVersion } from '#app/people/employees/records.ts';
import { ACCOUNTS_STAFF } from '#sandbox/accounts/order-approvals.ts';
import { sum } from '#sandbox/business/amounts.ts';
import { employee, type StoredEmployee, sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { SANDBOX_SETTINGS } from '#sandbox/settings.ts';
import { OWNER_EMAIL } from '#sandbox/users.ts';
import { readMonth } from './attendance.ts';
import { samplePlans } from './incentives.ts';
import { monthPay } from './month-pay.ts';

/**
 * The newest version comes first and one is active; the route that adds terms keeps both rules.
 */
const sampleTerms = (): TermsVersion[] => [
  {
    id: 'terms-2',
    version: 2,
    title: 'Employee Agreement',
    content: 'Working hours are 9:30 to 18:00.\n\nDesigns and prices of our customers stay in this house.',
    isActive: true,
  },
  { id: 'terms-1', version: 1, title: 'Employee Agreement', content: 'Working hours are 10 to 19.', isActive: false },
];

/** The links that were sent, by their token. */
export const sampleAgreements = (): Map<string, { employeeId: string; terms: TermsVersion; acceptedAt?: string }> =>
  new Map([['sample-agreement', { employeeId: 'employee-2', terms: sampleTerms()[0] as TermsVersion }]]);

const uploadedFiles = (): Map<string, File> => new Map();

/** A change of these takes the owner's approval away. */
const PAY_FIELDS = [
  'baseSalary',
  'workingHoursPerDay',
  'paidLeavePerMonth',
  'annualPaidLeaveQuota',
  'automaticPaidLeaveHours',
  'overtimeAllowed',
  'incentivePlanId',
  'petrolAllowance',
  'simAllowance',
] as const;

/**
 * In bytes: 5,242,880. A file of exactly this size is still accepted.
 */
const LARGEST_PROOF = 5 * 1024 * 1024;

export const hr: Family = (on, store) => {
  const employees = store.use(sampleEmployees);
  const terms = store.use(sampleTerms);
  const plans = store.use(samplePlans);
  const agreements = store.use(sampleAgreements);
  const files = store.use(uploadedFiles);
  const payOf = monthPay(store);

  // Returns the stored record, not a copy, so assigning to the result changes the store.
  const find = (id: string | undefined): StoredEmployee => {
    const found = employees.find((one) => one.id === id);
    if (!found) throw new Refusal(404, 'This employee is gone.');
    return found;
  };
  // Refuses a missing or empty file, stores the rest under a random name and returns the address
  // that the files route below answers.
  const keep = (file: unknown): string => {
    if (!(file instanceof File) || file.size === 0) throw new Refusal(400, 'Choose a file.');
    const name = randomUUID();
    files.set(name, file);
    return `${SANDBOX_SETTINGS.API_BASE_URL}/hr/files/${name}`;
  };
  // Shared by adding and saving. When saving, id is the record's own, so that its unchanged code
  // does not count as taken; when adding there is no id and any match refuses.
  const check = (body: Call['body'], id?: string) => {
    const { employeeCode, fullName, designation, baseSalary } = body ?? {};
    if (![employeeCode, fullName, designation].every((text) => String(text ?? '').trim()) || !(baseSalary >= 0)) {
      throw new Refusal(400, 'Employee code, name, designation and base salary are required.');
    }
    if (employees.some((other) => other.employeeCode === employeeCode && other.id !== id)) {
      throw new Refusal(409, `Employee code ${employeeCode} is taken.`);
    }
  };

  on(
    'GET',
    '/hr/employees',
    ({ query }) => employees.filter(({ status }) => !query.get('status') || status === query.get('status')),
    ACCOUNTS_STAFF,
  );
  on(
    'GET',
    '/hr/employees/next-code',
    () => ({ code: `E-${String(employees.length + 1).padStart(2, '0')}` }),
    ACCOUNTS_STAFF,
  );
  on(
    'POST',
    '/hr/employees',
    ({ body }) => {
      check(body);
      // The approval fields stand after the spread, so a new record starts unapproved whatever the
      // body says.
      const added = employee(randomUUID(), { ...body, masterDataApproved: false, approvedAt: null });
      employees.push(added);
      return added;
    },
    ACCOUNTS_STAFF,
  );
  // The user id is tested before the search, so others get the same 403 whether or not a record
  // exists. A user without a record gets null, not a 404.
  on('GET', '/hr/employees/by-user/:userId', ({ params, user }) => {
    refuseOthers(user, params.userId);
    return employees.find(({ userId }) => userId === params.userId) ?? null;
  });
  on('GET', '/hr/employees/:id', ({ params }) => find(params.id), ACCOUNTS_STAFF);
  on(
    'PUT',
    '/hr/employees/:id',
    ({ params, body }) => {
      const stored = find(params.id);
      check(body, stored.id);
      // Compared strictly and before the assignment, as afterwards both sides would be equal. A
      // pay field left out of the body counts as changed if the record has a value for it.
      const isPayChanged = PAY_FIELDS.some((name) => stored[name] !== body[name]);
      // Later sources win, so the reset overrides what the body says about approval. When no pay
      // field changed, the last argument is false, which Object.assign ignores.
      Object.assign(stored, body, isPayChanged && { masterDataApproved: false, approvedAt: null });
      return stored;
    },
    ACCOUNTS_STAFF,
  );
  on(
    'DELETE',
    '/hr/employees/:id',
    ({ params }) => {
      // find throws for an unknown id, so indexOf cannot give -1 here, with which splice would
      // remove the last employee.
      employees.splice(employees.indexOf(find(params.id)), 1);
      return { deleted: true };
    },
    ACCOUNTS_STAFF,
  );
  on(
    'GET',
    '/hr/employees/:id/leave-balance',
    ({ params }) => {
      const { annualPaidLeaveQuota, paidLeavePerMonth, leaveEntries } = find(params.id);
      // An annual quota wins, even one of 0; otherwise twelve months at 2 days make 24. With 3.5
      // days taken this year the balance is 20.5, and it turns negative once more is taken than
      // granted.
      const quota = annualPaidLeaveQuota ?? 12 * (paidLeavePerMonth ?? 2);
      const year = indiaToday().slice(0, 4);
      const takenTotal = sum(leaveEntries.filter(({ date }) => date.startsWith(year)).map(({ days }) => days));
      return { quota, takenTotal, balance: quota - takenTotal };
    },
    ACCOUNTS_STAFF,
  );
  on(
    'POST',
    '/hr/employees/:id/photo',
    ({ params, form }) => {
      const file = form?.get('file');
      // Tests the type only if there is a file; a missing one is refused by keep.
      if (file instanceof File && !file.type.startsWith('image/')) throw new Refusal(400, 'This is no picture.');
      // The left side is evaluated first, so an unknown employee is refused before the file is
      // stored.
      find(params.id).photoUrl = keep(file);
    },
    ACCOUNTS_STAFF,
  );
  on(
    'GET',
    '/hr/files/:name',
    ({ params }) => {
      const file = files.get(params.name ?? '');
      if (!file) throw new Refusal(404, 'This file is gone.');
      return new Response(file, { headers: { 'Content-Type': file.type } });
    },
    { open: true },
  );

  for (const [action, isApproved] of [
    ['approve', true],
    ['unapprove', false],
  ] as const) {
    on('PUT', `/hr/employees/:id/${action}`, ({ params, user }) => {
      // Tied to the owner's email and not to a role, so the accounts staff cannot approve pay they
      // have entered themselves.
      if (user.email !== OWNER_EMAIL) throw new Refusal(403, 'Only the owner approves records for payroll.');
      const approvedAt = isApproved ? new Date().toISOString() : null;
      // Flag and time change together: withdrawing the approval also clears its time. salaryOf
      // reports approvalRequired from this flag.
      return Object.assign(find(params.id), { masterDataApproved: isApproved, approvedAt });
    });
  }

  on(
    'POST',
    '/hr/employees/:id/kras',
    ({ params, body }) => {
      if (!body?.title?.trim()) throw new Refusal(400, 'A title is missing.');
      const kra = { id: randomUUID(), type: body.type, title: body.title, description: body.description ?? '' };
      find(params.id).kras.push(kra);
      return kra;
    },
    ACCOUNTS_STAFF,
  );
  on(
    'POST',
    '/hr/employees/:id/leaves',
    ({ params, body, user }) => {
      // Half days pass, since any number above 0 will do; undefined fails the comparison and is
      // refused.
      if (!body?.date || !(body.days > 0)) throw new Refusal(400, 'A leave needs its date and its days.');
      const { date, type, days, reason } = body;
      const leave = { id: randomUUID(), date, type, days, reason, recordedBy: { fullName: user.fullName } };
      // The entry recorded last comes first, whatever its date. The leave balance and salaryOf
      // both add up this list.
      find(params.id).leaveEntries.unshift(leave);
      return leave;
    },
    ACCOUNTS_STAFF,
  );
  for (const [path, list] of [
    ['/hr/kras/:id', 'kras'],
    ['/hr/leaves/:id', 'leaveEntries'],
  ] as const) {
    on(
      'DELETE',
      path,
      ({ params }) => {
        // The path carries no employee, so the owner is found by searching everybody's list for
        // the entry.
        const owner = employees.find((one) => one[list].some(({ id }) => id === params.id));
        if (!owner) throw new Refusal(404, 'This entry is gone.');
        Object.assign(owner, { [list]: owner[list].filter(({ id }) => id !== params.id) });
        return { deleted: true };
      },
      ACCOUNTS_STAFF,
    );
  }

  on('GET', '/hr/employees/:id/salary', ({ params, query, user }) => {
    const found = find(params.id);
    // The record has to be found first, because it tells whose salary this is. If it has no user,
    // only the accounts staff gets past this line.
    refuseOthers(user, found.userId);
    const pay = payOf(found, readMonth(query));
    if (!pay) throw new Refusal(404, 'No attendance recorded for this month.');
    return pay;
  });

  on('GET', '/hr/terms', () => terms, ACCOUNTS_STAFF);
  on(
    'POST',
    '/hr/terms',
    ({ body }) => {
      const { title, content } = body ?? {};
      if (!title?.trim() || !content?.trim()) throw new Refusal(400, 'Title and text are required.');
      // All versions are switched off before the new one is added, so exactly one is active and
      // send-agreement finds the right one.
      for (const version of terms) version.isActive = false;
      // Numbers run on from the count: after two versions comes 3. No route here removes terms.
      const next = { id: randomUUID(), version: terms.length + 1, title, content, isActive: true };
      terms.unshift(next);
      return next;
    },
    ACCOUNTS_STAFF,
  );

  on('GET', '/hr/incentive-plans', () => plans, ACCOUNTS_STAFF);
  on(
    'POST',
    '/hr/incentive-plans',
    ({ body }) => {
      const { label, monthlyTarget, incentivePct } = body ?? {};
      // The percentage test is negated so that a missing value is refused along with one above
      // 100.
      if (!label?.trim() || !(incentivePct <= 100)) throw new Refusal(400, 'A plan needs its name and a percentage.');
      const plan = { id: randomUUID(), label, monthlyTarget, incentivePct };
      plans.push(plan);
      return plan;
    },
    ACCOUNTS_STAFF,
  );
  on(
    'DELETE',
    '/hr/incentive-plans/:id',
    ({ params }) => {
      const place = plans.findIndex(({ id }) => id === params.id);
      if (place < 0) throw new Refusal(404, 'This plan is gone.');
      plans.splice(place, 1);
      // Employees on this plan are released from it, so that no record points to a plan that is
      // gone.
      for (const one of employees) if (one.incentivePlanId === params.id) one.incentivePlanId = null;
      return { deleted: true };
    },
    ACCOUNTS_STAFF,
  );

  on(
    'POST',
    '/hr/employees/:id/send-agreement',
    ({ params }) => {
      const found = find(params.id);
      const current = terms.find(({ isActive }) => isActive);
      if (!found.email) throw new Refusal(400, 'This employee has no email.');
      if (!current) throw new Refusal(400, 'There are no terms yet.');
      const token = randomUUID();
      // Keeps the version that is active now. Terms added later do not change what this link shows
      // or what is signed through it; sending again makes a further token and leaves the old one
      // in place.
      agreements.set(token, { employeeId: found.id, terms: current });
      found.agreementSentAt = new Date().toISOString();
      // The service sends this by mail.
      console.log(`sandbox: the agreement of ${found.fullName} is at /hr-agreement/${token}`);
      return { sent: true };
    },
    ACCOUNTS_STAFF,
  );
  const findAgreement = (token: string | undefined) => {
    const agreement = agreements.get(token ?? '');
    if (!agreement) throw new Refusal(404, 'This link is invalid or has expired.');
    // find refuses as well if the employee has been deleted since the link was made.
    return { agreement, signer: find(agreement.employeeId) };
  };
  on(
    'GET',
    '/hr/agreement/:token',
    ({ params }) => {
      const { agreement, signer } = findAgreement(params.token);
      return {
        employeeName: signer.fullName,
        termsTitle: agreement.terms.title,
        termsContent: agreement.terms.content,
        alreadyAccepted: agreement.acceptedAt !== undefined,
        acceptedAt: agreement.acceptedAt ?? null,
      };
    },
    { open: true },
  );
  on(
    'POST',
    '/hr/agreement/:token/accept',
    ({ params, form }) => {
      const { agreement, signer } = findAgreement(params.token);
      // An agreement is signed once; a second attempt would replace the proof, the name and the
      // time.
      if (agreement.acceptedAt) throw new Refusal(409, 'This agreement is already accepted.');
      const [name, file] = [String(form?.get('signatureName') ?? ''), form?.get('file')];
      if (!name.trim()) throw new Refusal(400, 'Type your name to sign.');
      if (file instanceof File && file.size > LARGEST_PROOF) throw new Refusal(400, 'The file is larger than 5 MB.');
      // keep throws if no proof was sent, so this comes before acceptedAt is set: after a refusal
      // the agreement is still open and can be tried again.
      signer.idProofDocUrl = keep(file);
      agreement.acceptedAt = new Date().toISOString();
      // The same time is written to both: the agreement answers the link, the employee's record
      // shows it to the office.
      signer.agreementAcceptedAt = agreement.acceptedAt;
      signer.agreementSignatureName = name;
    },
    { open: true },
  );
};

/** People outside the office read only what is their own. */
function refuseOthers(user: Call['user'], userId: string | null | undefined): void {
  // One's own record passes whatever the role; a missing userId matches nobody and leaves the
  // decision to the role.
  if (user.id === userId || ACCOUNTS_STAFF.roles.includes(user.role)) return;
  throw new Refusal(403, 'You do not have permission to do this.');
}
