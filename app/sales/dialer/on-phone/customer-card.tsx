/*
 * Shows the customer being called and scrolls the card into view whenever another one comes up.
 * Details that are empty are left out, while the number and the status are shown in any case.
 */
import { useEffect, useRef } from 'react';
import { CustomerTags } from '#app/business/calls/customer-tags.tsx';
import { type DialerQueueItem, sourceLabel } from '#app/business/calls/dialer.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';

/** Whom the phone is calling. */
export function CustomerCard({ item }: { item: DialerQueueItem }) {
  const { name, businessName, phone, source, productInterest, lastNote, tags, status } = item;
  const card = useRef<HTMLElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each customer comes into sight once.
  useEffect(() => {
    // "nearest" scrolls no further than needed, and not at all if the card is already in view. The
    // effect depends on the item object, so a rerender with the same object leaves the agent's
    // scroll position alone, while a new object brings the card back.
    card.current?.scrollIntoView({ block: 'nearest' });
  }, [item]);
  return (
    <section
      ref={card}
      aria-label="Customer"
      // Clear of the dialer's own box, which sticks to the bottom.
      className="flex scroll-mt-(--page-top) scroll-mb-[calc(var(--page-bottom)+9.5rem)] flex-col items-start gap-1 break-words rounded-xl border border-slate-200 bg-white p-4 phone:p-3"
    >
      <h2 className="font-semibold text-lg">{name || 'Unnamed'}</h2>
      {businessName && <p>{businessName}</p>}
      <p className="font-medium tabular-nums">{phone}</p>
      {source && <Badge tone="blue">{sourceLabel(source)}</Badge>}
      {productInterest && <p>Interested in: {productInterest}</p>}
      {lastNote && <p>Last note: {lastNote}</p>}
      <CustomerTags tags={tags} />
      <p className="text-slate-600">Status: {status}</p>
    </section>
  );
}
