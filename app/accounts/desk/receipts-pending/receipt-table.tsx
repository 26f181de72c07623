import type { ReceiptRow } from '#app/accounts/records/receipts.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Boundary } from '#app/foundation/ui/boundary.tsx';
import type { ReceiptListProps } from './receipt-cards.tsx';

const COLUMNS = ['Date', 'Order', 'Customer', 'Agent', 'Method', 'Account', 'Ref No'];

/** Keeps its width on phones too, and scrolls sideways there. */
export function ReceiptTable({ receipts, total, parts }: ReceiptListProps) {
  return (
    <div className="overflow-x-auto rounded-xl border border-slate-200 bg-white">
      <table className="data-table min-w-5xl [&_:is(td,th)]:px-2">
        <thead>
          <tr>
            {COLUMNS.map((column) => (
              <th key={column}>{column}</th>
            ))}
            <th className="amount">Amount</th>
            <th>Actions</th>
          </tr>
        </thead>
        <tbody>
          {receipts.map((receipt) => (
            <Boundary
              key={receipt.id}
              what={receipt.orderNo}
              around={(note) => (
                <tr>
                  <td colSpan={COLUMNS.length + 2}>{note}</td>
                </tr>
              )}
            >
              <tr>
                <ReceiptCells receipt={receipt} />
                <td className="min-w-36">{parts.reference(receipt)}</td>
                <td className="amount font-medium">{formatMoney(receipt.amount)}</td>
                <td>{parts.actions(receipt)}</td>
              </tr>
            </Boundary>
          ))}
        </tbody>
        <tfoot>
          <tr className="bg-slate-50 font-semibold">
            <td colSpan={COLUMNS.length}>{total.label}</td>
            <td className="amount">{total.amount}</td>
            <td />
          </tr>
        </tfoot>
      </table>
    </div>
  );
}

function ReceiptCells({ receipt }: { receipt: ReceiptRow }) {
  const { orderNo, customerName, customerPhone, salesAgentName, method, paymentAccountName } = receipt;
  return (
    <>
      <td className="whitespace-nowrap">{formatDate(receipt.paymentDate)}</td>
      <td className="whitespace-nowrap font-medium">{orderNo}</td>
      <td>
        {customerName}
        {customerPhone && <div className="text-slate-500 text-xs">{customerPhone}</div>}
      </td>
      <td>{salesAgentName || '—'}</td>
      <td>{method}</td>
      <td>{paymentAccountName}</td>
    </>
  );
}
