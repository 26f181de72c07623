/*
 * Draws the badge of an offer, with sign and colour chosen by the type of the offer.
 */
import { formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import type { LineOffer } from './records.ts';

const COMBO = { sign: '🎯', tone: 'amber' } as const;

const KINDS = {
  COMBO_DISCOUNT: COMBO,
  COMBO,
  DISCOUNT: { sign: '🏷', tone: 'green' },
} as const;

const FREE = { sign: '🎁', tone: 'purple' } as const;

/** The offer that made a line cheaper or free. */
export function OfferBadge({ offer: { code, description, offerType, discountAmount } }: { offer: LineOffer }) {
  // A type that isn't in KINDS, or none at all, is shown as FREE; the cast only lets such a type
  // be looked up.
  const { sign, tone } = KINDS[offerType as keyof typeof KINDS] ?? FREE;
  // Without Boolean, a discount of 0 would be printed as a bare "0".
  return (
    <Badge tone={tone}>
      <span className="whitespace-normal break-words">
        {`${sign} ${code}`}
        {description && ` — ${description}`}
        {Boolean(discountAmount) && ` −₹${formatNumber(discountAmount)} combo`}
      </span>
    </Badge>
  );
}
