/*
 * Lets someone put one offer on the whole order, change it or take it off. A choice first strips
 * the former offer from the lines, then has the new one priced, and hands lines and offer to the
 * caller together, so that the two don't drift apart. While the pricing runs, the caller is told
 * through `onPricing`.
 */
import { LoaderCircle } from 'lucide-react';
import { useState } from 'react';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { OrderEntry } from '#app/orders/create/order-entry.ts';
import type { EntryLoads } from '#app/orders/create/use-entry-loads.ts';
import { withOffer, withoutOffer } from './apply-offer.ts';
import { offerText } from './offer-codes.ts';
import { priceOffer } from './price-offer.ts';

type OfferSectionProps = {
  order: OrderEntry;
  loads: EntryLoads;
  onChange: (part: Pick<OrderEntry, 'lines' | 'offer'>) => void;
  onPricing: (isPricing: boolean) => void;
};

/** The choice of an offer for the whole order. */
export function OfferSection({ order, loads: { offers, catalogue }, onChange, onPricing }: OfferSectionProps) {
  const { lines, offer: chosen } = order;
  /** The id of the offer that is being priced. */
  const [pricing, setPricing] = useState<string | null>(null);
  // This return has to stay below `useState`: React needs the same hooks in each render.
  if (offers.length === 0) return null;

  const choose = async (offerId: string) => {
    // The former offer comes off first, or its added lines would be priced again as the person's
    // own. `withOffer` counts each `sourceIndex` through these lines, so the same array must go to
    // it and to `priceOffer`.
    const own = withoutOffer(lines, chosen);
    if (!offerId) return onChange({ lines: own, offer: null });
    const offer = offers.find(({ id }) => id === offerId);
    if (!offer) return;
    // The select shows this id at once, although the order gets the offer only after the prices
    // are there.
    setPricing(offerId);
    onPricing(true);
    const prices = await priceOffer(offerId, own);
    setPricing(null);
    onPricing(false);
    // A text instead of prices is the message of a failure. The order then keeps its lines and its
    // former offer, and the select falls back to that one because `pricing` is null again.
    if (typeof prices === 'string') showMessage(prices);
    else onChange({ lines: withOffer(own, offer, prices, catalogue.products), offer });
  };

  return (
    <FormSection title="Offer" className={classNames(chosen && 'border-violet-300! bg-violet-50!')}>
      <div className="flex items-center gap-3">
        <MobileSelect
          ariaLabel="Offer"
          placeholder="Offer"
          sendsAtOnce
          className="field-box max-w-xl"
          options={[
            { value: '', label: '— No offer —' },
            ...offers.map((offer) => ({ value: offer.id, label: offerText(offer) })),
          ]}
          value={pricing ?? chosen?.id ?? ''}
          onChange={choose}
        />
        {pricing && <LoaderCircle role="img" aria-label="Pricing the offer" className="size-5 animate-spin" />}
      </div>
      {chosen && (
        <p className="text-violet-900">
          {chosen.offerType === 'DISCOUNT'
            ? 'Discount applied to the matching lines — their product, quantity and price are locked. Lines added afterwards are not discounted: to include them, choose “No offer”, then the offer again.'
            : 'Offer items loaded with locked product, quantity and price. Choose “No offer” to remove them.'}{' '}
          This order will need Admin/Accounts approval as usual.
        </p>
      )}
    </FormSection>
  );
}
