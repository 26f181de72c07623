/*
 * Keeps what is typed, sends it to the service on request and holds the answer until the next
 * edit. The input is kept twice: as state for drawing, and in a ref that is current at once, so
 * that a late answer can be held against the newest input.
 */
import { useRef, useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { MarginCheckResult } from './records.ts';

/** Both figures as they were typed. */
export type MarginCheckInput = { productId: string; quantity: string; salePrice: string };

/** What is typed into the checker, and what the service makes of it. */
export function useMarginCheck() {
  const { run, isBusy } = useBusy();
  const [input, setInput] = useState<MarginCheckInput>({ productId: '', quantity: '', salePrice: '' });
  const [result, setResult] = useState<MarginCheckResult | null>(null);
  const newestInput = useRef(input);

  // Null means that the text gives no number. isComplete tests for null and not for truth, so a 0
  // counts as filled in.
  const quantity = readNumber(input.quantity);
  const salePricePerUnit = readNumber(input.salePrice);
  return {
    input,
    change: (part: Partial<MarginCheckInput>) => {
      // Builds on the ref and not on input, so that two changes before the next render both
      // survive. The fresh object also marks the edit, as check compares by identity.
      newestInput.current = { ...newestInput.current, ...part };
      setInput(newestInput.current);
      setResult(null);
    },
    isComplete: Boolean(input.productId) && quantity !== null && salePricePerUnit !== null,
    isChecking: isBusy(),
    check: () =>
      run('check', async () => {
        const answer = await request<MarginCheckResult>('/cost-table/check-margin', {
          json: { productId: input.productId, quantity, salePricePerUnit },
          isForAnswer: true,
        });
        // If 500 becomes 5000 while the request runs, the ref holds another object than the one
        // sent, and the answer for 500 is dropped, its failure message included.
        if (newestInput.current !== input) return;
        if (answer.ok) setResult(answer.body);
        else
          showMessage(answer.message || 'The margin could not be checked. Please try again.', {
            title: 'Margin Checker',
          });
      }),
    /** Of exactly this input. */
    result,
  };
}
