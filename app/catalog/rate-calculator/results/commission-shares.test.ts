/*
 * Checks the split of an order above, at and below its cost, for both modes.
 */
import { expect, test } from 'vitest';
import type { CommissionMode } from '#app/catalog/rate-calculator/formulas.ts';
import { commissionShares } from './commission-shares.ts';

// In the first case 425 ÷ 4 = 106.25 goes to the agent, which leaves 318.75.
test.each<[orderValue: number, mode: CommissionMode, profit: number, commission: number, net: number, isLoss: boolean]>(
  [
    [1425, 'office', 425, 106.25, 318.75, false],
    [1500, 'wfh', 500, 155, 345, false],
    [1000, 'office', 0, 0, 0, false],
    [1000, 'wfh', 0, 20, -20, false],
    [900, 'office', -100, 0, -100, true],
    [900, 'wfh', -100, 18, -118, true],
  ],
)('an order of %d that costs 1000, %s', (orderValue, mode, profit, commission, net, isBelowCost) => {
  // `toMatchObject` passes over the two percentages, which aren't listed here.
  expect(commissionShares(orderValue, 1000, mode)).toMatchObject({ profit, commission, net, isBelowCost });
});
