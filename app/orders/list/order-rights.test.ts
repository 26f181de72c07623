/*
 * Checks orderRights with a table of people, each row naming the rights that they must get. The
 * settings are passed in, so the outcome doesn't hang on those of the app.
 */
import { expect, test } from 'vitest';
import { type OrderRights, orderRights } from './order-rights.ts';

const OWN_BRAND = {
  OWNER_EMAIL: 'owner@quenvale.test',
  DESIGNATED_EMPLOYEE_EMAIL: 'neha@quenvale.test',
  IS_CUSTOM_BRAND: false,
};
/**
 * Only the flag differs, so both rules for editsItems can be tried: admins here, the designated
 * employee under OWN_BRAND.
 */
const OTHER_BRAND = { ...OWN_BRAND, IS_CUSTOM_BRAND: true };

test.each<[who: string, rights: OrderRights, has: (keyof OrderRights)[]]>([
  [
    'the owner, in other letters',
    orderRights({ email: 'Owner@Quenvale.test', role: 'ACCOUNTS' }, false, OWN_BRAND),
    ['seesMargins', 'seesCommissions', 'ownerRights', 'editsItems'],
  ],
  [
    "who holds the owner's powers",
    orderRights({ email: 'joseph@quenvale.test', role: 'ACCOUNTS' }, true, OWN_BRAND),
    ['ownerRights', 'editsItems'],
  ],
  ['an admin', orderRights({ role: 'ADMIN' }, false, OWN_BRAND), ['isAdmin', 'seesCommissions']],
  [
    'an admin of another business',
    orderRights({ role: 'ADMIN' }, false, OTHER_BRAND),
    ['isAdmin', 'seesCommissions', 'editsItems'],
  ],
  [
    'the designated employee',
    orderRights({ email: 'neha@quenvale.test', role: 'SALES_AGENT' }, false, OWN_BRAND),
    ['seesCommissions', 'editsItems'],
  ],
  [
    'the designated employee of another business',
    orderRights({ email: 'neha@quenvale.test', role: 'DISPATCH' }, false, OTHER_BRAND),
    [],
  ],
  ['nobody, where no owner is set', orderRights({ email: '' }, false, { ...OWN_BRAND, OWNER_EMAIL: '' }), []],
])('%s', (_, rights, has) => {
  // Whole lists are compared, so a right given too many fails just like a missing one. Sorting
  // both sides lets a row name its rights in any order.
  expect(
    Object.entries(rights)
      .flatMap(([right, isGiven]) => (isGiven ? right : []))
      .sort(),
  ).toEqual(has.sort());
});
