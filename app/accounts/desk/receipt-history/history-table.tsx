import type { TotalText } from '#app/accounts/desk/total-line.tsx';
import type { ReceiptRow } from '#app/accounts/records/receipts.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Boundary } from '#app/foundation/ui/boundary.tsx';
import { VerificationBadge } from './verification-badge.tsx';

const COLUMNS = ['Date', 'Order', 'Customer', 'Agent', 'Method', 'Status', 'Verified By', 'Verified At', 'Account'];

/** Keeps its width on phones too, and scrolls sideways there. */
export function HistoryTable({ receipts, total }: { receipts: readonly ReceiptRow[]; total: TotalText }) {
  return (
    <div className="overflow-x-auto rounded-xl border border-slate-200 bg-white">
      <table className="data-table min-w-5xl">
        <thead>
          <tr>
            {COLUMNS.map((column) => (
              <th key={column}>{column}</th>
            ))}
            <th>UTR / Ref No</th>
            <th className="amount">Amount</th>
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
              <HistoryRow receipt={receipt} />
            </Boundary>
          ))}
        </tbody>
        <tfoot>
          <tr className="bg-slate-50 font-semibold">
            <td colSpan={8}>{total.label}</td>
            <td />
            <td />
            <td className="amount">{total.amount}</td>
          </tr>
        </tfoot>
      </table>
    </div>
  );
}

function HistoryRow({ receipt }: { receipt: ReceiptRow }) {
  return (
    <tr>
      <td className="whitespace-nowrap">{formatDate(receipt.paymentDate)}</td>
      <td className="whitespace-nowrap font-medium">{receipt.orderNo}</td>
      <td>
        {receipt.customerName}
        {receipt.customerPhone && <div className="text-slate-500 text-xs">{receipt.customerPhone}</div>}
      </td>
      <td>{receipt.salesAgentName || '—'}</td>
      <td>{receipt.method}</td>
      <td>
        <VerificationBadge receipt={receipt} />
      </td>
      <td>{receipt.verifiedByName || '—'}</td>
      <td className="whitespace-nowrap">{formatDate(receipt.verifiedAt, 'day month time') || '—'}</td>
      <td>{receipt.paymentAccountName}</td>
      <td className="min-w-28 break-all font-mono text-xs">{receipt.referenceNumber || '—'}</td>
      <td className="amount font-medium">{formatMoney(receipt.amount)}</td>
    </tr>
  );
}
