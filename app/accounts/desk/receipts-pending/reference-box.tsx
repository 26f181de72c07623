import { useState } from 'react';
import type { ReceiptRow } from '#app/business/money/receipts.ts';

/** What was typed into the boxes, by receipt. It outlives them, since cards give way to a table and back. */
export type TypedReferences = Map<string, string>;

/** The reference that a receipt is verified with by hand: what was typed, even nothing, else the agent's. */
export function referenceOf({ id, referenceNumber }: ReceiptRow, typed: TypedReferences): string {
  return typed.get(id) ?? referenceNumber ?? '';
}

/** Keeps its text to itself while one types, so that a long list isn't drawn anew with each key. */
export function ReferenceBox({ receipt, typed }: { receipt: ReceiptRow; typed: TypedReferences }) {
  const [, redraw] = useState('');
  return (
    <input
      className="field-box font-mono"
      aria-label={`UTR / Ref No of ${receipt.orderNo}`}
      placeholder="UTR / Ref No"
      value={referenceOf(receipt, typed)}
      onChange={({ target }) => {
        typed.set(receipt.id, target.value);
        redraw(target.value);
      }}
    />
  );
}
