import { useEffect, useState } from 'react';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { lastingTexts } from '#app/foundation/ui/unsaved/lasting-texts.ts';

/**
 * What was typed into the boxes, by receipt, while that waits. It outlives the page: who looks for the receipt's line in
 * the bank statement comes back to it.
 */
const typed = lastingTexts('references', "A reference that you typed in Receipts Pending hasn't been used yet.");

/** The reference that a receipt is verified with by hand: what was typed, even nothing, else the agent's. */
export function referenceOf({ id, referenceNumber }: ReceiptRow): string {
  return typed.get()[id] ?? referenceNumber ?? '';
}

/** Forgets what was typed for a receipt that waits no more. */
export function useTypedReferences(waiting: readonly ReceiptRow[] | undefined): void {
  useEffect(() => {
    if (!waiting) return;
    const ids = new Set(waiting.map(({ id }) => id));
    for (const id of Object.keys(typed.get())) if (!ids.has(id)) typed.write(id);
  }, [waiting]);
}

/** Keeps its text to itself while one types, so that a long list isn't drawn anew with each key. */
export function ReferenceBox({ receipt }: { receipt: ReceiptRow }) {
  const [, redraw] = useState('');
  return (
    <input
      className="field-box font-mono"
      aria-label={`UTR / Ref No of ${receipt.orderNo}`}
      placeholder="UTR / Ref No"
      value={referenceOf(receipt)}
      onChange={({ target }) => {
        // What was typed and taken back is no change.
        typed.write(receipt.id, target.value === (receipt.referenceNumber ?? '') ? undefined : target.value);
        redraw(target.value);
      }}
    />
  );
}
