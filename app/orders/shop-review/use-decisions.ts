import { useState } from 'react';
import { approveBody, firstChoice, firstCustomer, type LineChoice } from './line-choice.ts';
import type { ShopifyInboxOrder } from './records.ts';

export type Decisions = ReturnType<typeof useDecisions>;

/** All that is chosen and typed for an order. It begins with what the service suggests, also when that has changed. */
export function useDecisions(order: ShopifyInboxOrder) {
  const [suggestedBy, setSuggestedBy] = useState(order);
  const [customerId, setCustomerId] = useState(() => firstCustomer(order));
  const [lines, setLines] = useState(() => order.lines.map(firstChoice));
  const [salesAgentId, setSalesAgentId] = useState('');
  const [note, setNote] = useState('');
  const [reason, setReason] = useState('');
  if (order !== suggestedBy) {
    setSuggestedBy(order);
    setCustomerId(firstCustomer(order));
    setLines(order.lines.map(firstChoice));
  }
  return {
    customerId,
    setCustomerId,
    lines,
    changeLine: (changed: number, change: Partial<LineChoice>) =>
      setLines((before) => before.map((line, index) => (index === changed ? { ...line, ...change } : line))),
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
