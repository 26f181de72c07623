import type { ReactNode } from 'react';
import { TotalLine, type TotalText } from '#app/accounts/desk/total-line.tsx';
import type { ReceiptRow } from '#app/accounts/records/receipts.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Boundary } from '#app/foundation/ui/boundary.tsx';

export type ReceiptListProps = {
  receipts: readonly ReceiptRow[];
  total: TotalText;
  /** What can be typed and pressed for each receipt. */
  parts: Record<'reference' | 'actions', (receipt: ReceiptRow) => ReactNode>;
};

export function ReceiptCards({ receipts, total, parts }: ReceiptListProps) {
  return (
    <>
      <ul className="flex flex-col gap-2">
        {receipts.map((receipt) => (
          <Boundary key={receipt.id} what={receipt.orderNo} around={(note) => <li>{note}</li>}>
            <li className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3">
              <ReceiptText receipt={receipt} />
              {parts.reference(receipt)}
              {parts.actions(receipt)}
            </li>
          </Boundary>
        ))}
      </ul>
      <TotalLine total={total} />
    </>
  );
}

function ReceiptText({ receipt }: { receipt: ReceiptRow }) {
  const { orderNo, customerName, customerPhone, salesAgentName, method, paymentAccountName } = receipt;
  return (
    <>
      <div className="flex justify-between gap-3">
        <div className="min-w-0 break-words">
          <p className="font-semibold">{orderNo}</p>
          <p>{customerName}</p>
          {customerPhone && <p className="text-slate-500 text-xs">{customerPhone}</p>}
        </div>
        <div className="text-right tabular-nums">
          <p className="text-slate-500 text-xs">{formatDate(receipt.paymentDate)}</p>
          <p className="font-semibold">{formatMoney(receipt.amount)}</p>
        </div>
      </div>
      <p className="flex flex-wrap gap-x-2 text-slate-600">
        <span>{method}</span>
        <span className="min-w-0 break-words">{paymentAccountName}</span>
        {salesAgentName && <span>· {salesAgentName}</span>}
      </p>
    </>
  );
}
