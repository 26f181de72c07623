/*
 * Draws one customer as a list item whose head is a single button. The closed card tells name,
 * contact, place, total and the latest purchase; opening it adds the full address and the
 * purchases. Whether it is open, and which purchases are known, comes from usePurchases, so the
 * cards open independently of each other. HistoryState gets the same history and stands below the
 * purchases.
 */
import { ChevronDown, ChevronUp } from 'lucide-react';
import { memo } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { locationText, orderCountText, productsText } from './customer-texts.ts';
import { HistoryState } from './history-state.tsx';
import type { ListedCustomer, Purchase } from './records.ts';
import { usePurchases } from './use-purchases.ts';

/** A customer on a phone. The whole head opens the card. */
export const CustomerCard = memo(function CustomerCard({ customer }: { customer: ListedCustomer }) {
  // Through memo the card is drawn again only when it gets another customer object or its own
  // history changes, so loading more customers needn't redraw the cards whose objects stay the
  // same.
  const { businessName, phone, email, address, lastSalesAgentName, totalRevenue } = customer;
  const history = usePurchases(customer);
  const { isOpen, purchases } = history;
  // The first purchase is shown as the last one made, so the purchases must come newest first. It
  // is undefined for a customer without any, and the "Last:" lines are then left out.
  const [last] = purchases;
  const location = locationText(customer);
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  // The head is built of spans, some made into blocks by their classes, because a button may hold
  // no paragraphs or divs. The opened part stands outside the button, so a tap on the address or a
  // purchase doesn't close the card.
  return (
    <li className="rounded-xl border border-slate-200 bg-white">
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={history.toggle}
        className="flex w-full flex-col gap-2 rounded-xl p-3 text-left"
      >
        <span className="flex w-full items-start gap-3">
          <span className="flex min-w-0 flex-1 flex-col break-words text-slate-600">
            <strong className="font-semibold text-base text-slate-900">{businessName || '-'}</strong>
            <span>{phone || '-'}</span>
            {email && <span>{email}</span>}
            {location && <span>{location}</span>}
          </span>
          <span className="shrink-0 text-right">
            <span className="block font-semibold text-slate-900 tabular-nums">{formatMoney(totalRevenue, 'none')}</span>
            <span className="text-slate-500 text-xs">{orderCountText(customer)}</span>
          </span>
        </span>
        {last && (
          <span className="text-slate-600 text-xs">
            <span className="block">
              {joinFacts(`Last: ${formatDate(last.orderDate) || '-'}`, invoiceText(last), lastSalesAgentName)}
            </span>
            <span className="line-clamp-2">{productsText(last)}</span>
          </span>
        )}
        <span className="flex items-center gap-1 font-medium text-brand text-xs">
          {isOpen ? 'Hide purchase history' : 'Purchase history & address'}
          <Chevron className="size-4" aria-hidden />
        </span>
      </button>
      {isOpen && (
        <div className="flex flex-col gap-2 border-slate-100 border-t p-3">
          <p className="break-words">Full address: {address || 'No address saved'}</p>
          {purchases.map((purchase) => (
            <PurchaseBox key={purchase.id} purchase={purchase} />
          ))}
          <HistoryState history={history} />
        </div>
      )}
    </li>
  );
});

/**
 * One purchase in the opened card. A missing date shows as a dash, while a missing invoice or
 * agent is left out together with its separator.
 */
function PurchaseBox({ purchase }: { purchase: Purchase }) {
  const { orderNo, orderDate, salesAgentName, total } = purchase;
  return (
    <div className="rounded-lg border border-slate-200 bg-slate-50 p-2 text-slate-600 text-xs">
      <p className="flex justify-between gap-3 font-semibold text-slate-900 text-sm">
        <span className="min-w-0 break-words">{joinFacts(orderNo, invoiceText(purchase))}</span>
        <span className="tabular-nums">{formatMoney(total, 'none')}</span>
      </p>
      <p>{joinFacts(formatDate(orderDate) || '-', salesAgentName)}</p>
      <p className="break-words">{productsText(purchase)}</p>
    </div>
  );
}

function invoiceText({ invoiceNumber }: Purchase): string {
  // An empty number gives an empty text instead of a bare "Inv", and joinFacts then drops it.
  return invoiceNumber && `Inv ${invoiceNumber}`;
}

function joinFacts(...facts: string[]): string {
  // Empty facts go before the joining, so no dot is left over: '17', '' and 'Inv 5' give "17 · Inv
  // 5".
  return facts.filter(Boolean).join(' · ');
}
