/*
 * Keeps the list of business rules, which starts as a set of defaults and can then be read,
 * extended, edited and cut down. The handlers share one stored array and change it in place.
 * Seeding brings back defaults whose code is no longer in the list and leaves the other rules
 * alone. Changes are registered for admins, while reading names no role.
 */
import { randomUUID } from 'node:crypto';
import type { BusinessRule } from '#app/admin/business-rules/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/**
 * The order matters: toRule unpacks the tuple by position, and since all five parts are strings,
 * the compiler wouldn't notice two that were swapped.
 */
type Sample = [ruleCode: string, severity: string, title: string, description: string, example: string];

/** The rules that the service brings along. */
const DEFAULTS: Sample[] = [
  [
    'ORDERS-001',
    'CRITICAL',
    'An order needs an item',
    'No order is stored without at least one item.',
    'An empty order is refused.',
  ],
  [
    'ORDERS-002',
    'HIGH',
    'Every item has a quantity and a rate',
    'Quantities are above 0, rates never below.',
    'A quantity of 0 is refused.',
  ],
  [
    'ORDERS-003',
    'MEDIUM',
    'Tell where the customer came from',
    'Each order names its lead source.',
    'An order without a source is refused.',
  ],
  [
    'ACCOUNTS-001',
    'CRITICAL',
    'Accounts approves before the press starts',
    'New orders wait at accounts.',
    'A new order is not on the production board.',
  ],
  [
    'ACCOUNTS-002',
    'HIGH',
    'Advance of 40%',
    'Orders below 40% advance need the owner.',
    'Accounts can not approve ₹100 of ₹1,000.',
  ],
  [
    'ACCOUNTS-003',
    'HIGH',
    'A verified payment stays',
    'Only the owner deletes a verified payment.',
    'The bin is missing for everybody else.',
  ],
  [
    'PRODUCTION-001',
    'CRITICAL',
    'Only approved items are printed',
    'The board shows approved orders.',
    'An unapproved item can not be moved.',
  ],
  [
    'PRODUCTION-002',
    'HIGH',
    'A sheet never goes back',
    'Sheet states only move forward.',
    'A printed sheet can not be set up again.',
  ],
  [
    'PRODUCTION-003',
    'MEDIUM',
    'Items fit on their sheet',
    'Placements stay within the free places.',
    'Too many pieces are refused.',
  ],
  [
    'DISPATCH-001',
    'CRITICAL',
    'Nothing leaves without approval',
    'Accounts approves each dispatch.',
    'Agent tries to dispatch without approval → system blocks it.',
  ],
  [
    'DISPATCH-002',
    'HIGH',
    'Only what is ready leaves',
    'Items are sent once they are ready.',
    'An item in printing can not be ticked.',
  ],
  [
    'DISPATCH-003',
    'HIGH',
    'COD is the open balance',
    'Couriers collect what is still to be paid.',
    'A paid order asks for no money.',
  ],
  [
    'SYSTEM-001',
    'CRITICAL',
    'Everybody signs in',
    'The service answers nobody without a token.',
    'Calls without a session are refused.',
  ],
  ['SYSTEM-002', 'MEDIUM', 'Roles see their screens', 'Access follows the settings.', 'A designer sees no accounts.'],
];

/** Which tests prove a module's rules. */
const TESTED_BY: Readonly<Record<string, string>> = {
  ORDERS: 'order-entry.spec.ts',
  ACCOUNTS: 'order-approval.spec.ts',
  DISPATCH: 'queue.spec.ts',
};

/**
 * Derives the rest of a rule from its code: ORDERS-001 gets the id rule-ORDERS-001, the module
 * ORDERS and the test order-entry.spec.ts. A module without an entry in TESTED_BY, such as
 * PRODUCTION, gets null.
 */
const toRule = ([ruleCode, severity, title, description, example]: Sample): BusinessRule => {
  // Splitting always yields a first part, so the fallback is there for the type alone.
  const [module = 'SYSTEM'] = ruleCode.split('-');
  return {
    id: `rule-${ruleCode}`,
    ruleCode,
    module,
    title,
    description,
    example,
    severity,
    testedBy: TESTED_BY[module] ?? null,
    active: true,
  };
};

/**
 * Builds new objects on each call, so editing a stored rule never alters the defaults that seeding
 * compares with.
 */
export const sampleBusinessRules = (): BusinessRule[] => DEFAULTS.map(toRule);

const ADMINS_ONLY = { roles: ['ADMIN'] };

export const businessRules: Family = (on, store) => {
  const rules = store.use(sampleBusinessRules);
  // Returns the stored object, not a copy, which is what lets an edit last and a deletion find its
  // place.
  const find = (id: string | undefined) => {
    const rule = rules.find((candidate) => candidate.id === id);
    if (!rule) throw new Refusal(404, 'This rule no longer exists.');
    return rule;
  };

  on('GET', '/business-rules', () => rules);
  on(
    'POST',
    '/business-rules',
    ({ body }) => {
      if (rules.some(({ ruleCode }) => ruleCode === body?.ruleCode)) {
        throw new Refusal(409, `There is already a rule ${body.ruleCode}.`);
      }
      // The id comes last so that it wins over one sent in the body.
      rules.push({ ...body, id: randomUUID() });
      return rules.at(-1);
    },
    ADMINS_ONLY,
  );
  on('PATCH', '/business-rules/:id', ({ params, body }) => Object.assign(find(params.id), body), ADMINS_ONLY);
  on(
    'DELETE',
    '/business-rules/:id',
    ({ params }) => {
      // An unknown id throws in find before splice runs. Otherwise indexOf would give -1, and
      // splice would remove the last rule.
      rules.splice(rules.indexOf(find(params.id)), 1);
      return null;
    },
    ADMINS_ONLY,
  );
  on(
    'POST',
    '/business-rules/seed',
    () => {
      // Compares codes and not ids, because a rule added by hand has a random id. With two of the
      // 14 defaults deleted, this creates 2 and skips 12; an edited rule that kept its code stays
      // as edited.
      const missing = sampleBusinessRules().filter(({ ruleCode }) => !rules.some((rule) => rule.ruleCode === ruleCode));
      rules.push(...missing);
      return { created: missing.length, skipped: DEFAULTS.length - missing.length };
    },
    ADMINS_ONLY,
  );
};
