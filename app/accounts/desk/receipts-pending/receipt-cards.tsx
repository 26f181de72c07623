/*
 * Shows the pending receipts as cards, the compact counterpart of the table, whose props are the
 * same. The reference box and the buttons come ready from the parent through `parts`, so both
 * looks share them.
 */
import type { ReactNode } from 'react';
import { ReceiptHead } from '#app/accounts/desk/receipt-text.tsx';
import { TotalLine, type TotalText } from '#app/accounts/desk/total-line.tsx';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import type { ListEnd } from '#app/foundation/ui/lists/use-growing-list.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import type { RowMark } from '#app/foundation/ui/presses/use-decided-rows.ts';

export type ReceiptListProps = {
  /**
   * May still hold receipts that are decided already, so the total can't be counted from it.
   */
  receipts: readonly ReceiptRow[];
  /** One that is decided keeps its place for a moment. */
  markOf: (id: string) => RowMark;
  /**
   * Goes on an empty element behind the last receipt, by which the growing list knows its end.
   */
  end: ListEnd;
  total: TotalText;
  /** What can be typed and pressed for each receipt. */
  parts: Record<'reference' | 'actions', (receipt: ReceiptRow) => ReactNode>;
};

export function ReceiptCards({ receipts, markOf, end, total, parts }: ReceiptListProps) {
  // Each card has its own boundary, so one that fails to draw leaves the others standing. Its note
  // is put into an li, as a ul may hold nothing else.
  return (
    <>
      <ul className="flex flex-col gap-2">
        {receipts.map((receipt) => (
          <Boundary key={receipt.id} what={receipt.orderNo} around={(note) => <li>{note}</li>}>
            <li {...markOf(receipt.id)} className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3">
              <ReceiptHead receipt={receipt} />
              <ReceivedIn receipt={receipt} />
              {parts.reference(receipt)}
              {parts.actions(receipt)}
            </li>
          </Boundary>
        ))}
        <li ref={end} aria-hidden />
      </ul>
      <TotalLine total={total} />
    </>
  );
}

/**
 * The dot belongs to the agent's name and goes with it when there is none.
 */
function ReceivedIn({ receipt: { method, paymentAccountName, salesAgentName } }: { receipt: ReceiptRow }) {
  return (
    <p className="flex flex-wrap gap-x-2 text-slate-600">
      <span>{method}</span>
      <span className="min-w-0 break-words">{paymentAccountName}</span>
      {salesAgentName && <span>· {salesAgentName}</span>}
    </p>
  );
}
