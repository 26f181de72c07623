import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

export type TestAction = 'earn' | 'redeem' | 'reverse' | 'clear';

/** What is typed for trying out the rules; numbers are texts. */
export type TestValues = {
  phone: string;
  subtotal: string;
  discount: string;
  grossProfit: string;
  hasMissingCost: boolean;
  billValue: string;
  requestedPoints: string;
};

export const FIRST_VALUES: TestValues = {
  phone: '',
  subtotal: '10000',
  discount: '0',
  grossProfit: '3000',
  hasMissingCost: false,
  billValue: '10000',
  requestedPoints: '',
};

/** What each action sends. */
export function testBody(action: TestAction, values: TestValues): object {
  const phone = values.phone.trim();
  const { hasMissingCost, requestedPoints } = values;
  if (action === 'earn') {
    return {
      phone,
      subtotal: readNumber(values.subtotal) ?? 0,
      discount: readNumber(values.discount) ?? 0,
      hasMissingCost,
      // An order without its costs has none.
      ...(!hasMissingCost && { grossProfit: readNumber(values.grossProfit) ?? 0 }),
    };
  }
  if (action === 'redeem') {
    return {
      phone,
      billValue: readNumber(values.billValue) ?? 0,
      // Without a number the service redeems the most allowed.
      ...(requestedPoints.trim() && { requestedPoints: readNumber(requestedPoints) ?? 0 }),
    };
  }
  return { phone };
}
