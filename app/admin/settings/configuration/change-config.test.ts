/*
 * Checks the changes of the configuration on one small example: deleting a stage or a tag,
 * granting a module to a role and switching modules. None of these functions alters the
 * configuration it is given, so all tests can share the example without resetting it.
 */
import { expect, test } from 'vitest';
import type { ErpConfig } from '#app/frame/navigation/erp-config.ts';
import { deleteStage, deleteTag, switchAccess, switchModule } from './change-config.ts';

/**
 * Made so that each deletion has something to leave behind: the move from "cut" to "pack" passes
 * by "fold", and card-2 carries a tag other than "urgent".
 */
const config: ErpConfig = {
  modules: [
    { key: 'dashboard', label: 'Dashboard', enabled: false, fixed: true },
    { key: 'orders', label: 'Orders', enabled: true, fixed: false },
  ],
  roleAccess: { SALES_AGENT: ['orders'] },
  roleAccessVersion: 2,
  orderFields: [],
  itemFields: [],
  productionStages: ['cut', 'fold', 'pack'].map((id) => ({ id, label: id, substages: [] })),
  productionFlow: [
    { from: 'cut', to: 'fold' },
    { from: 'fold', to: 'pack' },
    { from: 'cut', to: 'pack' },
  ],
  virtualCeoTags: [
    { id: 'urgent', label: 'Urgent', color: '#ef4444' },
    { id: 'later', label: 'Later', color: '#64748b' },
  ],
  virtualCeoCardTags: { 'card-1': 'urgent', 'card-2': 'later', 'card-3': 'urgent' },
};

test('a stage leaves with its moves, a tag with its marks', () => {
  expect(deleteStage(config, 'fold')).toMatchObject({
    productionStages: [{ id: 'cut' }, { id: 'pack' }],
    productionFlow: [{ from: 'cut', to: 'pack' }],
  });
  expect(deleteTag(config, 'urgent')).toMatchObject({ virtualCeoTags: [{ id: 'later' }] });
  // Compared with toEqual, because toMatchObject ignores extra keys and would let leftover marks
  // on card-1 and card-3 pass.
  expect(deleteTag(config, 'urgent').virtualCeoCardTags).toEqual({ 'card-2': 'later' });
});

// A press takes away what the role has and adds what it lacks. "database" and "order-pipe" are
// modules that these roles can't use, so nothing changes: the agent keeps ["orders"], and the
// designer, who has no entry, stays undefined.
test.each([
  ['SALES_AGENT', 'orders', []],
  ['SALES_AGENT', 'dialer', ['orders', 'dialer']],
  ['SALES_AGENT', 'database', ['orders']],
  ['DESIGNER', 'orders', ['orders']],
  ['DESIGNER', 'order-pipe', undefined],
])('a press on %s and %s grants %j', (role, key, granted) => {
  expect(switchAccess(config, role, key).roleAccess[role]).toEqual(granted);
});

test('a module that is off keeps who may use it, and a fixed one stays on', () => {
  // The dashboard starts as off here although it is fixed, so the press turns it on, while
  // "orders" goes from on to off.
  const hidden = switchModule(switchModule(config, 'orders'), 'dashboard');
  expect(hidden.modules.map(({ enabled }) => enabled)).toEqual([true, false]);
  expect(hidden.roleAccess).toEqual(config.roleAccess);
});
