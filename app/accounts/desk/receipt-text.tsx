/*
 * Draws what the tables and cards of receipts have in common: the leading cells of a row, and the
 * head of a card. `RECEIPT_COLUMNS` names the five cells in their order, so the two have to be
 * changed together. The cells come without a row around them, which leaves the table free to add
 * its own behind them.
 */
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';

/** The columns of `ReceiptCells`. */
export const RECEIPT_COLUMNS = ['Date', 'Order', 'Customer', 'Agent', 'Method'];

/** What every table of receipts begins with. */
export function ReceiptCells({ receipt }: { receipt: ReceiptRow }) {
  // The phone number shares the customer's cell, and a missing agent becomes a dash, so there are
  // five cells whatever is missing.
  const { paymentDate, orderNo, customerName, customerPhone, salesAgentName, method } = receipt;
  return (
    <>
      <td className="whitespace-nowrap">{formatDate(paymentDate)}</td>
      <td className="whitespace-nowrap font-medium">{orderNo}</td>
      <td className="name">
        {customerName}
        {customerPhone && <div className="text-slate-500 text-xs">{customerPhone}</div>}
      </td>
      <td>{salesAgentName || '—'}</td>
      <td>{method}</td>
    </>
  );
}

/** The head of a receipt's card on phones. */
export function ReceiptHead({ receipt }: { receipt: ReceiptRow }) {
  const { paymentDate, orderNo, customerName, customerPhone, amount } = receipt;
  return (
    <div className="flex justify-between gap-3">
      <div className="min-w-0 break-words">
        <p className="font-semibold">{orderNo}</p>
        <p>{customerName}</p>
        {customerPhone && <p className="text-slate-500 text-xs">{customerPhone}</p>}
      </div>
      <div className="text-right tabular-nums">
        <p className="text-slate-500 text-xs">{formatDate(paymentDate)}</p>
        <p className="font-semibold">{formatMoney(amount)}</p>
      </div>
    </div>
  );
}
