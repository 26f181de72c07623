/*
 * Lists the money of a shop order and below it the payment, discount codes, customer note,
 * attributes, tags and source. Amounts go through `Amount` and the payment through `paymentLabel`.
 * Apart from the payment, a text that is empty leaves out its whole row.
 */
import type { ReactNode } from 'react';
import { formatMoney } from '#app/foundation/text/money.ts';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import type { ShopifyInboxOrder } from './records.ts';
import { paymentLabel } from './shop-texts.ts';

/** What was paid in the shop, how, and what else it says of the order. */
export function TotalsCard({ order }: { order: ShopifyInboxOrder }) {
  const { gateway, financialStatus, gatewayNames, discountCodes, noteAttributes, note, tags, sourceName } = order;
  // The lists are made into texts first, and a row is shown on `length > 0`: a bare `length` would
  // make React print the 0 of an empty list.
  const codes = discountCodes.map(({ code, amount }) => `${code} (${formatMoney(amount, 'up-to-two')})`);
  // A pair such as Size and A4 becomes "Size: A4". Pairs are joined by semicolons, which keeps
  // them apart where a value has a comma.
  const attributes = noteAttributes.map(({ name, value }) => `${name}: ${value}`);
  return (
    <FormSection title="Totals">
      <dl className="grid grid-cols-[1fr_auto] gap-x-4 gap-y-1">
        <Amount name="Items (GST incl.)">{order.itemsTotal}</Amount>
        <Amount name="Shipping (not taxed, goes to courier charge)">{order.shippingCharge}</Amount>
        <Amount name="Shopify total">{order.totalPrice}</Amount>
      </dl>
      <div className="flex flex-col gap-1 break-words text-slate-700">
        <p>
          Payment: <strong className="font-semibold text-slate-900">{paymentLabel(gateway, financialStatus)}</strong> (
          {gatewayNames.join(', ') || 'unknown gateway'})
        </p>
        {codes.length > 0 && <p>Discount codes: {codes.join(', ')}</p>}
        {note && <p className="whitespace-pre-line">Customer note: {note}</p>}
        {attributes.length > 0 && <p>Attributes: {attributes.join('; ')}</p>}
        {tags && <p>Tags: {tags}</p>}
        {sourceName && <p>Source: {sourceName}</p>}
      </div>
      <p className="text-slate-500 text-xs">
        GST is worked out on the invoice from each ERP product's rate; CGST+SGST or IGST from the shipping state.
      </p>
    </FormSection>
  );
}

/**
 * Returns a fragment, because name and amount must be direct children of the grid to fall into its
 * two columns. `children` has to be a single number, as it goes straight to `formatMoney`.
 */
function Amount({ name, children }: { name: ReactNode; children: number }) {
  return (
    <>
      <dt className="text-slate-600">{name}</dt>
      <dd className="text-right font-semibold tabular-nums">{formatMoney(children, 'up-to-two')}</dd>
    </>
  );
}
