/*
 * Shows one offer code as a card, with its kind and discount as badges and its notes and products
 * underneath.
 */
import { OfferCard } from '#app/business/orders/offer-card.tsx';
import type { OfferCode } from '#app/business/orders/offers.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';

type OfferCodeCardProps = {
  code: OfferCode;
  nameOf: (productId: string) => string;
  isBusy: boolean;
  onSwitch: () => void;
  onDelete: () => void;
};

/**
 * The rest object gathers isBusy, onSwitch and onDelete and goes to OfferCard as it is, so a new
 * action prop reaches it without a change here.
 */
export function OfferCodeCard({ code, nameOf, ...actions }: OfferCodeCardProps) {
  const { isActive, discountAmount, notes, productIds } = code;
  const isCombo = code.offerType === 'COMBO_DISCOUNT';
  // A discount of "0.00", null or an empty text becomes 0 and a missing one NaN, and both hide the
  // badge. Without Boolean(), React would print that 0 or NaN.
  const marks = (
    <>
      <Badge tone={isCombo ? 'amber' : 'purple'}>{isCombo ? 'Combo Discount' : 'Free Item'}</Badge>
      {Boolean(Number(discountAmount)) && <Badge tone="orange">−₹{formatNumber(discountAmount)}</Badge>}
    </>
  );
  return (
    <OfferCard offer={code} marks={marks} switchText={isActive ? 'Disable' : 'Enable'} {...actions}>
      {notes && <p className="break-words text-slate-500">📋 {notes}</p>}
      <div className="flex flex-wrap gap-1">
        {productIds?.length ? (
          productIds.map((id) => <Badge key={id}>{nameOf(id)}</Badge>)
        ) : (
          <Badge>All products</Badge>
        )}
      </div>
    </OfferCard>
  );
}
