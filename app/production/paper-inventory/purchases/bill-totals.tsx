/*
 * Sums up the purchase being typed, from the same text fields that the lines hold, so it follows
 * each change.
 */
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { totalBill } from './bill.ts';
import type { PurchaseEntry } from './purchase-entry.ts';

/** What the purchase comes to so far. */
export function BillTotals({ entry: { lines, transportCharges } }: { entry: PurchaseEntry }) {
  // With 10 reams at 2000 and a transport of 500, sheets is 5000, paper 20000 and bill 20500.
  // While bill is 0, the line with the money is left out.
  const { sheets, paper, transport, bill } = totalBill(lines, transportCharges);
  const money = (amount: number) => formatMoney(amount, 'up-to-three');
  return (
    <div className="mr-auto min-w-0 self-center text-slate-600">
      <p>
        {itemCount(lines.length)}
        {'\u00a0·\u00a0'}Total: <b className="font-semibold text-slate-900">{formatNumber(sheets)} sheets</b>
      </p>
      {bill !== 0 && (
        <p>
          Paper: {money(paper)}
          {transport > 0 && ` + Transport: ${money(transport)}`}
          {' · '}Bill Total: <b className="font-semibold text-slate-900">{money(bill)}</b>
        </p>
      )}
    </div>
  );
}

/**
 * Only 1 takes the singular, so none reads "0 items".
 */
export function itemCount(count: number): string {
  return `${count} ${count === 1 ? 'item' : 'items'}`;
}
