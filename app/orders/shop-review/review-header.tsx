/*
 * Heads the review with the way back to the inbox, the shop's name for the order, a badge for test
 * orders, the order's date and a link to the order in Shopify.
 */
import { ExternalLink } from 'lucide-react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { isWebAddress } from '#app/foundation/text/web-address.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { buttonLook } from '#app/foundation/ui/button.tsx';
import { InboxButton } from './inbox-button.tsx';
import type { ShopifyInboxOrder } from './records.ts';

/**
 * The link is left out unless the URL passes isWebAddress, so an order without one, read as an
 * empty text, gets no dead button.
 */
export function ReviewHeader({ order }: { order: ShopifyInboxOrder }) {
  return (
    <header className="flex flex-wrap items-center gap-x-3 gap-y-2">
      <InboxButton />
      <h1 className="min-w-0 break-words font-semibold text-xl">Shopify {order.shopifyName}</h1>
      {order.isTest && <Badge tone="purple">TEST</Badge>}
      <span className="text-slate-500">{formatDate(order.orderDate, 'date time')}</span>
      {isWebAddress(order.shopifyUrl) && (
        <a href={order.shopifyUrl} target="_blank" rel="noreferrer" className={`${buttonLook()} desk:ml-auto`}>
          Open in Shopify <ExternalLink className="size-4" aria-hidden />
        </a>
      )}
    </header>
  );
}
