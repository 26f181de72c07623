import { useState } from 'react';
import { isChanged, useLeaveGuard } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { approveBody, firstChoice, firstCustomer, type LineChoice, NEW_CUSTOMER } from './line-choice.ts';
import type { ShopifyInboxOrder, ShopLine } from './records.ts';

export type Decisions = ReturnType<typeof useDecisions>;

/**
 * All that is chosen and typed for an order. What nobody has chosen is as the service suggests it, also when that has
 * changed; a choice survives every reload of the order.
 */
export function useDecisions(order: ShopifyInboxOrder) {
  const [chosenCustomer, setCustomerId] = useState('');
  const [chosenLines, setChosenLines] = useState<Record<string, LineChoice>>({});
  const [salesAgentId, setSalesAgentId] = useState('');
  const [note, setNote] = useState('');
  const [reason, setReason] = useState('');

  const isOffered = chosenCustomer === NEW_CUSTOMER || order.suggestedCustomers.some(({ id }) => id === chosenCustomer);
  const customerId = isOffered ? chosenCustomer : firstCustomer(order);
  const lines = order.lines.map((line, index) => chosenLines[keyOf(line, index)] ?? firstChoice(line));
  const suggested = { customerId: firstCustomer(order), lines: order.lines.map(firstChoice), texts: ['', '', ''] };
  const isDecided = order.status === 'APPROVED' || order.status === 'REJECTED';
  useLeaveGuard(
    !isDecided && isChanged(suggested, { customerId, lines, texts: [salesAgentId, note, reason] }),
    "What you have entered for this shop order hasn't been sent yet.",
  );
  return {
    customerId,
    setCustomerId,
    lines,
    changeLine: (index: number, change: Partial<LineChoice>) => {
      const line = order.lines[index];
      if (!line) return;
      const key = keyOf(line, index);
      setChosenLines((before) => ({ ...before, [key]: { ...(before[key] ?? firstChoice(line)), ...change } }));
    },
    salesAgentId,
    setSalesAgentId,
    note,
    setNote,
    /** Why it is rejected. */
    reason,
    setReason,
    approval: () => approveBody({ customerId, lines, salesAgentId, note }),
  };
}

/** Another product of the shop in the same place is another line. */
function keyOf({ title, variantTitle }: ShopLine, index: number): string {
  return [index, title, variantTitle].join(' ');
}
